using Slot.Kit;
using Slot.Machines.Quetzora;

namespace Slot.Tests.Machines.Quetzora;

public abstract class QuetzoraTest() : PlayedMachineTest<QuetzoraController>(QuetzoraScope.GameId)
{
    /// <summary>Presses the popup's button when its amount has been counted up, and returns that amount.</summary>
    protected string ConfirmCounted<T>() where T : AmountPopup
    {
        var popup = WaitFor<T>();
        Advance(3);
        string amount = popup.AmountText.Text;
        Headless.Tap(popup.Button);
        return amount;
    }
}
