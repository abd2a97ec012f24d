namespace Protocol;

/// <summary>A coin that stays on its cell in a game of respins.</summary>
public interface IStickyData
{
    int Position { get; }

    int Id { get; }

    /// <summary>The held symbol's value, as a multiple of the game's base.</summary>
    LargeNumber Multiply { get; }
}
