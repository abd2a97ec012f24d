using System.Text.Json.Serialization;

namespace Server.Machines.Rules;

/// <summary>A run of free spins. It stays in the state until the next paid spin, so that its last response can contain the total win.</summary>
/// <param name="Total">How many spins the run has, including those that have been played.</param>
public sealed record FreeRun(int Total, int Left, long Won)
{
    /// <summary>No run. For most machines, the game expects these numbers when no free spins are being played.</summary>
    public static FreeRun None { get; } = new(Total: 0, Left: -1, Won: 0);

    /// <summary>The positions of the wilds that the next free spin keeps. On some machines, each wild moves to a random cell of its reel.</summary>
    public int[] Held { get; init; } = [];

    /// <summary>How many spins are left. Unlike <see cref="Left"/>, it is also 0 if there is no run.</summary>
    [JsonIgnore] public int SpinsLeft => Math.Max(Left, 0);

    [JsonIgnore] public int Played => Total - SpinsLeft;

    [JsonIgnore] public bool HasSpinsLeft => Left > 0;

    /// <summary>The total win of the run after its last spin, and 0 before. The game celebrates it, and some machines pay it only then.</summary>
    [JsonIgnore] public long WonAtEnd => Left == 0 ? Won : 0;

    /// <summary>The run to send with start-game: <see cref="None"/> if it has ended, so that the game does not resume it.</summary>
    [JsonIgnore] public FreeRun ToResume => HasSpinsLeft ? this : None;

    public static FreeRun Of(int spins) => new(spins, spins, Won: 0);

    /// <summary>Returns the run after one more spin, which may have won further spins.</summary>
    public FreeRun After(long win, int moreSpins = 0) => this with { Total = Total + moreSpins, Left = Left - 1 + moreSpins, Won = Won + win };
}
