using Slot.Machines.Snowglade;

namespace Tests.Machines.Snowglade;

public sealed class SnowgladeTests() : GiftMachineTests(SnowgladeScope.GameId)
{
    protected override string ScatterSound => SnowgladeSoundDefine.AudioClip.SCATTER_APPEAR;

    protected override char Stroke => '~';

    protected override int[] FirstToTease => [3];

    protected override string Heard => "Game_Start=1 Spin=1 Jackpot=MINI Spin=1 Free_Spin=1";
}
