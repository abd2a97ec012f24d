using Slot.Kit;

namespace Slot.Store;

/// <summary>The tab of what costs nothing. It is there without a store, too.</summary>
public sealed partial class ShopUI
{
    /// <summary>Each is 496 x 272, and looks after itself.</summary>
    private static IEnumerable<Node> FreeTiles() => [];

    private static Node FreePage() => new GridLayout(columns: 3, new(Gap)) { Padding = new(0, 8, 0, 8), Children = [.. FreeTiles()] };
}
