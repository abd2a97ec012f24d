using Slot.MiniGames;
using LottoBonusConfig = Slot.MiniGames.LottoBonusConfig;

namespace Slot.Tests.MiniGames;

public sealed class LottoToolTests : IDisposable
{
    private readonly string file = Path.GetTempFileName();

    public void Dispose() => File.Delete(file);

    [Fact]
    public void EditedPacks_SurviveSaveAndLoad()
    {
        var tool = new LottoBonusConfig();
        Edit("twice", tool.AddPack);
        Edit("twice", tool.AddPack);
        Edit("kept", tool.AddPack);
        tool.BallGameList = [new(["x2", "x25"])];
        Edit("kept", tool.UpdatePack);
        Edit("twice", tool.DeletePack);
        tool.Save(file);

        var next = new LottoBonusConfig { packId = "kept" };
        next.Load(file);
        Assert.True(next.Validate());
        Assert.Single(next.lottoBonusPacks);
        Assert.Equal(["x2", "x25"], Assert.Single(next.BallGameList).array);

        void Edit(string id, Action change)
        {
            tool.packId = id;
            change();
        }
    }

    [Fact]
    public void ShuffleDuringWait_DoesNotExtendIt()
    {
        var tool = new LottoBonusConfig();
        tool.Shuffle(file, unixSeconds: 1000);
        tool.Shuffle(file, unixSeconds: 2000);
        Assert.Contains("11800", File.ReadAllText(file));
        Assert.Equal(TimeUtils.GetStringTimeFormat(60), tool.TimeCountDown(11_740));
    }
}
