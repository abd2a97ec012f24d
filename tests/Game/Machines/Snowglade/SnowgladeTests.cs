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
    public void PayTable_TellsWhatGiftsPayInFreeSpins()
    {
        Enter();
        var (unit, gifts) = (Machine.Model.Unit, Machine.Model.Gifts);
        var table = new Snowglade_GameRulesPopup(Machine.Model with { Gifts = gifts with { ValueInRun = new([2 * unit, 7 * unit], [1, 1]) } });
        Assert.Contains(table.FindAll<Writing>(), rule => rule.Text.Contains("drawn at the start: 2 to 7 times your bet"));
    }

    protected override string DrawnPicture(JackpotConfig tier) => SnowgladeArt.Jackpot.Sack(tier);
}
