using Slot.Kit;
using static Slot.Machines.Ghoulmarch.GhoulSoundDefine.AudioClip;
using On = Slot.Machines.Ghoulmarch.StateMachineParameter;

namespace Slot.Machines.Ghoulmarch;

/// <summary>Tells how many free spins have been won, and waits for its button.</summary>
/// <param name="popup">Its id.</param>
public sealed class FreeSpinPopupState(string popup) : State
{
    public override async Flow OnEnter(StateMachineBase machine)
    {
        var shown = await Scene.Popups.ShowPopup(popup, Controller.DetaFreeSpin);
        Play(SHOW_POPUP_NORMAL);
        shown.ScriptAs<PopupFreeSpin>().WaitForPress(() => machine.SetTrigger(On.FreeSpin_Start));
    }

    public override async Flow OnExit(StateMachineBase machine)
    {
        await Scene.Popups.HidePopup(popup);
        Scene.Events.OnFreeSpinAddSpin.Raise();
    }
}

/// <summary>The army marches for free spins.</summary>
public sealed class FreeSpinShowProgressState : State
{
    public override async Flow OnEnter(StateMachineBase machine)
    {
        var shown = await Scene.Popups.ShowPopup(Popup.POPUP_PROGRESS_FREE_SPIN, Controller.DetaFreeSpin);
        await shown.ScriptAs<PopupProgress>().Marched();
        Scene.Events.OnFreeSpinAddSpin.Raise();
    }

    public override Flow OnExit(StateMachineBase machine) => Scene.Popups.HidePopup(Popup.POPUP_PROGRESS_FREE_SPIN);
}

/// <summary>Tells what the run has won, and waits for its button.</summary>
public sealed class FreeSpinPopupResult : State
{
    public override async Flow OnEnter(StateMachineBase machine)
    {
        var last = Controller.LastResult;
        var shown = await Scene.Popups.ShowPopup(
            Popup.POPUP_FREE_SPIN_RESULT, new FreeSpinResultParam(last.TotalFreeSpins, last.FreeSpinAmount));
        Play(SHOW_POPUP_NORMAL);
        shown.ScriptAs<PopupFreeSpinResult>().WaitForPress(() => machine.SetTrigger(On.FreeSpin_End));
    }

    public override Flow OnExit(StateMachineBase machine) => Scene.Popups.HidePopup(Popup.POPUP_FREE_SPIN_RESULT);
}
