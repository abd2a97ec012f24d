using Slot.Kit;

namespace Slot.Machines.Ghoulmarch;

/// <summary>The symbols that have won a feature play on the main board, until the popup that tells of it has been left.</summary>
public abstract class SymbolShowState : State
{
    private const float ShowSeconds = 2;

    private readonly List<Ghoulmarch_WinAnimBehaviour> shown = [];

    /// <summary>The states whose end puts the symbols to rest.</summary>
    protected abstract StateMachineState[] Popups { get; }

    protected override void OnCreated() => Get<StateMachineBase>().OnExitStateFinish.Listen(this, left =>
    {
        if (!Popups.Contains(left))
            return;
        shown.ForEach(static effect => effect.Release());
        shown.Clear();
    });

    /// <summary>Is over at once if there are fewer than needed, as when the board is that of an earlier visit.</summary>
    protected async Flow ShowAll(Predicate<Ghoulmarch_Symbol> isMeant, int needed)
    {
        var cells = Scene.Board.GetListSymbol().FindAll(cell => isMeant((Ghoulmarch_Symbol)cell.Symbol));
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
