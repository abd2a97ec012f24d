namespace Slot.Kit;

public enum PickResult
{
    Continue,
    Last,

    /// <summary>The server has refused the pick. The item stays closed, and can be picked again.</summary>
    Refused,
}

/// <summary>Lets the player pick closed items, one at a time. During endless auto-spin, it picks by itself after a countdown.</summary>
/// <param name="items">The buttons of the items. An item's index is its place in this list.</param>
public sealed class PickGame(params Button[] items) : Behaviour
{
    private readonly HashSet<int> opened = [];
    private bool waitsLong;

    /// <summary>The countdown in seconds after which the first pick is made automatically.</summary>
    public float FirstAutoSeconds { get; init; } = 5;

    /// <summary>The countdown in seconds after which any later pick is made automatically.</summary>
    public float NextAutoSeconds { get; init; } = 3;

    /// <summary>Whether <see cref="FirstAutoSeconds"/> applies to each pick until one was automatic. If not, only to the first pick.</summary>
    public bool WaitsLongUntilAutoPick { get; init; }

    /// <summary>Whether an automatic pick takes a random closed item. If not, it takes the first one.</summary>
    public bool PicksAtRandom { get; init; } = true;

    public AutoPress AutoPress { get; init; } = new();

    /// <summary>The indices of the items that are still closed.</summary>
    public int[] Unpicked => [.. Enumerable.Range(0, items.Length).Where(index => !opened.Contains(index))];

    /// <summary>Lets the player pick until all items are open, or a pick returns <see cref="PickResult.Last"/>.</summary>
    /// <param name="pick">Called with the index of a picked item. Sends the pick to the server, and opens the item.</param>
    /// <param name="alreadyOpen">The indices of the items that are already open, in a game that was interrupted.</param>
    public async Flow Play(Func<int, Flow<PickResult>> pick, params IEnumerable<int> alreadyOpen)
    {
        opened.Clear();
        opened.UnionWith(alreadyOpen);
        var result = PickResult.Continue;
        waitsLong = true;
        while (result != PickResult.Last && opened.Count < items.Length)
        {
            int index = await NextPick(waitsLong ? FirstAutoSeconds : NextAutoSeconds);
            result = await pick(index);
            if (result != PickResult.Refused)
                opened.Add(index);
        }
    }

    /// <summary>Marks an item as open, so that it cannot be picked. Only call this within the callback of <see cref="Play"/>.</summary>
    public void MarkOpen(int index) => opened.Add(index);

    protected override void OnCreated()
    {
        Node.Add(AutoPress);
        LockItems();
    }

    private async Flow<int> NextPick(float timeout)
    {
        int[] closed = Unpicked;
        using var unlocked = new Scope(LockItems);
        foreach (int index in closed)
            items[index].Interactable = true;
        int first = await Flow.First([.. closed.Select(index => items[index].NextClick()), AutoPress.Countdown(timeout)]);
        bool isByHand = first < closed.Length;
        waitsLong &= isByHand && WaitsLongUntilAutoPick;
        return closed[isByHand ? first : PicksAtRandom ? Stage.Random.Next(closed.Length) : 0];
    }

    private void LockItems() => Array.ForEach(items, static item => item.Interactable = false);
}
