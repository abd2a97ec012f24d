namespace Server.Machines.Rules;

public readonly record struct Pick(int Position, int Item);

/// <summary>Hidden items that the player opens one by one. Each pick draws one of the rest, so that no outcome is stored in advance.</summary>
/// <param name="Made">The picks so far, the newest last.</param>
public sealed record Picks(int[] Hidden, Pick[] Made)
{
    /// <summary>Creates a game with one position for each item, counted from 0.</summary>
    public static Picks Of(IEnumerable<int> items) => new([.. items], []);

    /// <summary>Returns the positions that can still be picked.</summary>
    public int[] Closed() => [.. Enumerable.Range(0, Hidden.Length + Made.Length).Except(Made.Select(pick => pick.Position))];

    /// <param name="position">One of <see cref="Closed"/>. If null, the first of them is opened.</param>
    public Picks Open(IChance draw, int? position = null)
    {
        int[] closed = Closed();
        int opened = position ?? closed[0];
        if (!closed.Contains(opened))
            throw new ArgumentOutOfRangeException(nameof(position), position, "The position is already open, or does not exist.");

        int index = draw.Below(Hidden.Length);
        return new([.. Hidden[..index], .. Hidden[(index + 1)..]], [.. Made, new(opened, Hidden[index])]);
    }
}
