using Slot.Reels;

namespace Slot.Kit;

/// <summary>
/// The symbols that award a run: each tells how many spins it brings, and the wilds among them then stay in their cells while
/// the reels turn. It stands in the win display, and takes a <see cref="FreeSpinOverlay"/> for each from the board's pools.
/// </summary>
public sealed class FreeSpinSymbols : Node
{
    private readonly Dictionary<int, FreeSpinOverlay> told = [], held = [];

    public FreeSpinSymbols() => Order = BoardOrder.HeldWilds;

    public bool IsHeld(int position) => held.ContainsKey(position);

    /// <summary>One symbol after the other.</summary>
    public async Flow TellValues(IEnumerable<CellValue> symbols)
    {
        foreach (var (position, value) in symbols)
        {
            var overlay = told[position] = Cover(position);
            await overlay.ShowValue(value);
        }
    }

    /// <summary>The wilds that have told their value change and are held; the other symbols are plain again.</summary>
    public Flow HoldWilds()
    {
        var wilds = told.Where(it => it.Value.SlotSymbol.Symbol.IsWildFreeSpin).ToArray();
        foreach (var (position, wild) in wilds)
        {
            told.Remove(position);
            Hold(position, wild);
        }
        HideValues();
        return Flow.All([.. wilds.Select(wild => wild.Value.ChangeIntoWild())]);
    }

    /// <summary>Puts back the wilds of a run that was left halfway.</summary>
    public void RestoreWilds(IEnumerable<int> positions)
    {
        foreach (int position in positions)
            Hold(position, Cover(position)).ShowHeldWild();
    }

    /// <summary>The held wilds join in a win.</summary>
    public void AnimateWilds()
    {
        foreach (var wild in held.Values)
            wild.ShowWinAsHeldWild();
    }

    public void HideValues() => Release(told);

    public void ReleaseWilds() => Release(held);

    private static void Release(Dictionary<int, FreeSpinOverlay> overlays)
    {
        foreach (var overlay in overlays.Values)
            overlay.Release();
        overlays.Clear();
    }

    private FreeSpinOverlay Cover(int position) => Get<Board>().GetSlotSymbolByPosition(position).SpawnEffect<FreeSpinOverlay>();

    private FreeSpinOverlay Hold(int position, FreeSpinOverlay wild)
    {
        Add(wild);
        wild.WorldPosition = wild.SlotSymbol.RestingPlace;
        wild.Order = 0;
        return held[position] = wild;
    }
}
