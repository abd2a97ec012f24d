using Slot.Reels;

namespace Slot.Kit;

/// <summary>
/// Shows how many free spins the winning symbols bring, and holds the wilds among them. Has to be a child of the win display, and needs a
/// <see cref="FreeSpinOverlay"/>, a <see cref="WinOutline"/> and the <see cref="SymbolGlory"/> in the board's pools.
/// </summary>
public sealed class FreeSpinSymbols : Node
{
    private readonly Dictionary<int, FreeSpinOverlay> shown = [], held = [];

    public FreeSpinSymbols() => Order = BoardOrder.HeldWilds;

    /// <summary>Raised for each symbol that begins to show how many free spins it brings.</summary>
    public Signal Counting { get; } = new();

    /// <summary>Raised when all symbols have shown how many free spins they bring, and celebrate together.</summary>
    public Signal Counted { get; } = new();

    /// <summary>Whether the symbol at a position is covered by a held wild, or by one that shows its free spins.</summary>
    public bool Covers(int position) => held.ContainsKey(position) || shown.ContainsKey(position);

    /// <summary>Lights up all symbols that bring free spins.</summary>
    public void LightUp(IEnumerable<CellValue> symbols)
    {
        foreach (var (position, _) in symbols)
            (shown[position] = Cover(position)).LightUp();
    }

    /// <summary>Hides what is below the lit symbols. Called when other wins have been removed, since all symbols of the board are then shown.</summary>
    public void CoverAgain()
    {
        foreach (var symbol in shown.Values)
            symbol.SlotSymbol.HideSymbol();
    }

    /// <summary>Shows how many free spins each symbol of <see cref="LightUp"/> brings, one after the other.</summary>
    public async Flow ShowValues(IReadOnlyList<CellValue> symbols)
    {
        foreach (var (index, symbol) in symbols.Index())
        {
            Counting.Raise();
            await shown[symbol.Position].ShowValue(symbol.Value, before: index);
        }
        Counted.Raise();
        UiSound.Play(MainSoundDefine.AudioClip.REWARD);
        foreach (var symbol in shown.Values)
            symbol.Rejoice();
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
