using Protocol.Models;
using Slot.Kit;
using Slot.Machines.Snowglade;

namespace Slot.Tests.Machines.Snowglade;

public sealed class SnowgladeTests() : GiftMachineTests(SnowgladeScope.GameId)
{
    protected override string ScatterSound => SnowgladeSoundDefine.AudioClip.SCATTER_APPEAR;

    protected override char CounterSeparator => '~';

    protected override int[] FirstAnticipatingReels => [3];

    protected override string ExpectedAnalytics => "Game_Start=1 Spin=1 Jackpot=MINI Spin=1 Free_Spin=1";

    [Fact]
    public void PayTable_TellsWhatGiftsPayAndFreeSpinsBring()
    {
        Enter();
        var model = Machine.Model;
        int unit = model.Unit;
        var table = new Snowglade_GameRulesPopup(model with
        {
            Gifts = model.Gifts with { Value = new([3 * unit, 4 * unit], [1, 1]), ValueInRun = new([2 * unit, 7 * unit], [1, 1]) },
            FreeSpins = model.FreeSpins with { Spins = 17 },
            Strips = new() { [MachineModel.PaidStrips] = [[model.FreeSpins.Symbol], [], [], [model.FreeSpins.Symbol], []] },
        });
        string text = string.Join(' ', table.FindAll<Writing>().Select(writing => writing.Text));
        Assert.All(["Every gift pays 3 to 4 times your bet", "on reels 1 and 4 bring 17 free spins", "drawn at the start: 2 to 7 times your bet"],
            (string rule) => Assert.Contains(rule, text));
    }

    protected override string DrawnPicture(JackpotConfig tier) => SnowgladeArt.Jackpot.Sack(tier);
}
