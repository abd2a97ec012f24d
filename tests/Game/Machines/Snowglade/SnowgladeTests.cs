using Slot.Kit;
using Slot.Machines.Snowglade;

namespace Slot.Tests.Machines.Snowglade;

public sealed class SnowgladeTests() : GiftMachineTests(SnowgladeScope.GameId)
{
    protected override string ScatterSound => SnowgladeSoundDefine.AudioClip.SCATTER_APPEAR;

    protected override char CounterSeparator => '~';

    protected override int[] FirstAnticipatingReels => [3];

    protected override string ExpectedAnalytics => "Game_Start=1 Spin=1 Jackpot=MINI Spin=1 Free_Spin=1";

    protected override string DrawnPicture(JackpotConfig tier) => SnowgladeArt.Jackpot.Sack(tier);
}
