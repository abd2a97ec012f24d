using Protocol.Models;
using Slot.Kit;
using Slot.Machines.Orchardine;

namespace Tests.Machines.Orchardine;

public abstract class OrchardineTest() : Group1Test<OrchardineController, OrchardineModel>(OrchardineScope.GameId)
{
    protected IEnumerable<string> Loops => LoopsOf(typeof(OrchardineSoundDefine.SoundSO));

    protected LuckySpinPopup TurnWheel()
    {
        var wheel = Await<LuckySpinPopup>();
        Pass(2);
        Staging.Next(OrchardineOutcomes.TimesSeven);
        Headless.Tap(wheel.SpinButton);
        return wheel;
    }
}
