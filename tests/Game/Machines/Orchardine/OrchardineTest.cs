using Slot.Kit;
using Slot.Machines.Orchardine;

namespace Tests.Machines.Orchardine;

public abstract class OrchardineTest() : PlayedMachineTest<OrchardineController>(OrchardineScope.GameId)
{
    protected static BonusMeter Meter => Machine.Board.Wins.Meter;

    protected IEnumerable<string> Loops => LoopsOf(typeof(OrchardineSoundDefine.SoundSO));

    protected LuckySpinPopup TurnWheel()
    {
        var wheel = Await<LuckySpinPopup>();
        Pass(2);
        Staging.Next(OrchardineOutcomes.TimesSeven);
        Headless.Tap(wheel.SpinButton);
        return wheel;
    }

    protected override LargeNumber AssertIdle()
    {
        var balance = base.AssertIdle();
        Assert.False(Machine.IsFreeSpin || Machine.IsBonusGame);
        return balance;
    }
}
