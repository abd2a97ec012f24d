using Gallery.Basics;
using Slot.Kit;
using LottoBonusConfig = Slot.MiniGames.LottoBonusConfig;

namespace Gallery.MiniGames;

public sealed class LottoPacksPage() : Sheet("Lotto Bonus", "Drafts packs of balls in a file. Commas part the balls, semicolons the lists.")
{
    private readonly LottoBonusConfig tool = new();
    private readonly Label packs = new(Small.At(34)), timer = new(Small.At(34));
    private SkinField id = null!, lists = null!;
    private string packFile = "", timerFile = "";

    private static long Now => (long)Stage.RealTime.Now;

    public override void Pose(Film film)
    {
        film.Headless.PressWhenOffered("ADD");
        film.Headless.PressWhenOffered("SAVE");
        film.Headless.PressWhenOffered("SHUFFLE");
        film.Take(after: 2);
    }

    protected override Flow Prepare(string dataFolder)
    {
        Directory.CreateDirectory(dataFolder);
        packFile = Path.Combine(dataFolder, "LottoBonusConfig.json");
        timerFile = Path.Combine(dataFolder, "LottoGameDataStruct.json");
        return base.Prepare(dataFolder);
    }

    protected override void Build()
    {
        id = new(400) { Placeholder = "Pack", Text = "basic" };
        lists = new(1000) { Placeholder = "Balls", Text = "x2,x2,x3;x5,x25" };
        var keys = new RowLayout(gap: 16)
        {
            Y = -60,
            Children =
            [
                Key("ADD", tool.AddPack), Key("UPDATE", tool.UpdatePack), Key("DELETE", tool.DeletePack),
                Key("SAVE", () => tool.Save(packFile)), Key("LOAD", Load), Key("SHUFFLE", () => tool.Shuffle(timerFile, Now)),
            ],
        };
        packs.Y = 40;
        timer.Y = -110;
        AddCards(1,
        [
            Card("The pack in hand", new(1700, 400), new RowLayout(gap: 16) { Y = 60, Children = [id, lists] }, keys),
            Card("All packs, and the wait", new(1700, 400), packs, timer),
        ]);
    }

    protected override void OnUpdate()
    {
        packs.Text = string.Join('\n', tool.lottoBonusPacks.Select(pack => $"{pack.PackId}: {TextOf(pack.BallGameList)}"));
        timer.Text = $"Next shuffle in {tool.TimeCountDown(Now)}";
    }

    private static string TextOf(List<Slot.MiniGames.StringArray> ballLists) => string.Join(';', ballLists.Select(list => string.Join(',', list.array)));

    private TextButton Key(string words, Action use) => new(Look.Info, words, new(240, 84), new Button(() =>
    {
        tool.packId = id.Text;
        tool.BallGameList = [.. lists.Text.Split(';').Select(list => new Slot.MiniGames.StringArray(list.Split(',', StringSplitOptions.TrimEntries)))];
        use();
        id.Text = tool.packId;
        lists.Text = TextOf(tool.BallGameList);
    }));

    private void Load()
    {
        if (File.Exists(packFile))
            tool.Load(packFile);
    }
}
