using Slot.Reels;

namespace Slot.Kit;

/// <summary>
/// Shows how many free spins the winning symbols bring, and holds the wilds among them. Has to be a child of the win display, and needs a
/// <see cref="FreeSpinOverlay"/> in the board's pools.
/// </summary>
public sealed class FreeSpinSymbols : Node
{
    private readonly Dictionary<int, FreeSpinOverlay> shown = [], held = [];

    public FreeSpinSymbols() => Order = BoardOrder.HeldWilds;

    public bool IsHeld(int position) => held.ContainsKey(position);

    /// <summary>Shows how many free spins each symbol brings, one after the other.</summary>
    public async Flow ShowValues(IEnumerable<CellValue> symbols)
    {
        foreach (var (position, value) in symbols)
        {
            var overlay = shown[position] = Cover(position);
            await overlay.ShowValue(value);
        }
    }

    /// <summary>Turns the wilds among the symbols of <see cref="ShowValues"/> into held wilds. The other symbols look as usual again.</summary>
    public Flow HoldWilds()
    {
        var wilds = shown.Where(it => it.Value.SlotSymbol.Symbol.IsWildFreeSpin).ToArray();
        foreach (var (position, wild) in wilds)
        {
            shown.Remove(position);
            Hold(position, wild);
        }
        HideValues();
        return Flow.All([.. wilds.Select(wild => wild.Value.ChangeIntoWild())]);
    }

    /// <summary>Shows the held wilds of a run that was interrupted.</summary>
    public void RestoreWilds(IEnumerable<int> positions)
    {
        foreach (int position in positions)
            Hold(position, Cover(position)).ShowHeldWild();
    }

    /// <summary>Animates all held wilds, such as while the wins are shown.</summary>
    public void AnimateWilds()
    {
        foreach (var wild in held.Values)
            wild.ShowWinAsHeldWild();
    }

    public void HideValues() => Release(shown);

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
