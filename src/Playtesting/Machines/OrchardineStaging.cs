using Slot.Kit;

namespace Playtesting;

public static class OrchardineStaging
{
    /// <summary>Waits until the wheel can be turned, and turns it.</summary>
    public static async Flow TurnWheel(this Staging staging)
    {
        var popup = await staging.Popup<LuckySpinPopup>();
        await staging.RealSeconds(2);
        popup.SpinButton.Button.Click();
    }
}
