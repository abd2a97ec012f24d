using Slot.Machines.Halvenmoor;

namespace Playtesting;

public static class HalvenmoorStaging
{
    /// <summary>Waits until the tower asks for a call.</summary>
    public static async Flow<SidePicker> TowerCall(this Staging staging)
    {
        var picker = (await staging.Popup<GUIHalvenmoorMiniGame>()).Picker;
        await staging.Until(() => picker.Lumar.Button.Interactable);
        return picker;
    }
}
