namespace Server.Machines.Rules;

public readonly record struct Pick(int Position, int Item);

/// <summary>
/// Hidden items that are opened one by one. Each pick draws among those that are left, which is as fair as a shuffle and stores no
/// outcome ahead. What an item stands for is the game's business: a prize, a tier, an index into a list.
/// </summary>
/// <param name="Made">The newest last.</param>
public sealed record Picks(int[] Hidden, Pick[] Made)
{
    /// <summary>One position for each item, counted from 0.</summary>
    public static Picks Of(IEnumerable<int> items) => new([.. items], []);

    /// <summary>The positions that can still be picked.</summary>
    public int[] Closed() => [.. Enumerable.Range(0, Hidden.Length + Made.Length).Except(Made.Select(pick => pick.Position))];

    /// <param name="position">One of <see cref="Closed"/>. Without it, for a game that does not tell where it has picked, the first.</param>
    public Picks Open(IChance draw, int? position = null)
    {
        int[] closed = Closed();
        int opened = position ?? closed[0];
        if (!closed.Contains(opened))
            throw new ArgumentOutOfRangeException(nameof(position), position, "It is open already, or no position at all.");

        int index = draw.Below(Hidden.Length);
        return new([.. Hidden[..index], .. Hidden[(index + 1)..]], [.. Made, new(opened, Hidden[index])]);
    }
}
