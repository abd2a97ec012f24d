using Slot.Kit;

namespace Slot.Machines.Ghoulmarch;

/// <summary>The base class of two-second states that animate a won feature's symbols. These stay animated until the next popup closes.</summary>
public abstract class SymbolShowState : State
{
    private const float ShowSeconds = 2;

    private readonly List<Ghoulmarch_WinAnimBehaviour> shown = [];

    /// <summary>The states of the popups that announce the feature. The animation ends when one of them has been left.</summary>
    protected abstract StateMachineState[] Popups { get; }

    protected override void OnCreated() => Get<StateMachineBase>().OnExitStateFinish.Listen(this, left =>
    {
        if (!Popups.Contains(left))
            return;
        shown.ForEach(static effect => effect.Release());
        shown.Clear();
    });

    /// <summary>Animates the symbols that match, and waits two seconds. Does nothing if fewer of them than needed are on the reels.</summary>
    protected async Flow ShowAll(Predicate<Ghoulmarch_Symbol> matches, int needed)
    {
        var cells = Scene.Board.GetListSymbol().FindAll(cell => matches((Ghoulmarch_Symbol)cell.Symbol));
        if (cells.Count < needed)
            return;
        foreach (var cell in cells)
        {
            var effect = cell.SpawnEffect<Ghoulmarch_WinAnimBehaviour>(Scene.Board.EffectsLayer);
            effect.Play(ClipNames.Win);
            shown.Add(effect);
        }
        await GameSeconds(ShowSeconds);
    }
}
