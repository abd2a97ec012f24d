using Slot.Kit;
using On = Slot.Machines.Ghoulmarch.StateMachineParameter;

namespace Slot.Machines.Ghoulmarch;

/// <summary>The ghouls that have won the spins come to life, and stay so through the popup that follows.</summary>
public sealed class FreeSpinAnimSymbolState : SymbolShowState
{
    private const int Needed = 3, NeededDuringRun = 2;

    protected override StateMachineState[] Popups { get; } =
        [StateMachineState.FreeSpin_PopupFreeSpin, StateMachineState.FreeSpin_PopupFreeSpinStart];

    public override Flow OnEnter(StateMachineBase machine) =>
        ShowAll(static symbol => symbol.IsWildFreeSpin, Controller.IsFreeSpin ? NeededDuringRun : Needed);
}

/// <summary>Asks for the next free spin, as soon as the machine has been set up and the last spin is over.</summary>
public sealed class FreeSpinStartSpin : State
{
    public override async Flow OnEnter(StateMachineBase machine)
    {
        await Until(() => Controller is { IsInitialized: true, IsSpinOver: true });
        Controller.FreeSpin();
    }
}

public sealed class FreeSpinSpinState : SpinState
{
    public override Flow OnEnter(StateMachineBase machine)
    {
        Scene.Events.OnFreeSpinSpin.Raise();
        return base.OnEnter(machine);
    }
}

/// <summary>A free spin's win is celebrated only with the whole run.</summary>
public sealed class FreeSpinSymbolBehaviorState : SymbolBehaviorState
{
    public override async Flow OnEnter(StateMachineBase machine)
    {
        await base.OnEnter(machine);
        Controller.SpinResultCompleteShowWing();
    }
}

/// <summary>Goes on by itself a frame later, so that everything the last spin has won comes first.</summary>
public sealed class FreeSpin_WaittingState : WaittingState
{
    private Flow? continuing;

    public override Flow OnEnter(StateMachineBase machine)
    {
        Restart(ref continuing, Continue);
        return base.OnEnter(machine);

        async Flow Continue()
        {
            await NextFrame;
            machine.SetTrigger(On.FreeSpin_ContinueSpin);
        }
    }

    public override Flow OnExit(StateMachineBase machine)
    {
        continuing?.Cancel();
        machine.DeleteTrigger(On.FreeSpin_ContinueSpin);
        return base.OnExit(machine);
    }
}

/// <summary>Celebrates the whole run.</summary>
public sealed class FreeSpinShowWin : State
{
    public override Flow OnEnter(StateMachineBase machine) => Controller.ShowWinPopup(Controller.RunRank, Controller.FeatureWinAmount);
}
