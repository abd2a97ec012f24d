using System.Text.Json.Serialization;

namespace Server.Machines.Rules;

/// <summary>A run of free spins. A state keeps it through its last spin, whose answer tells the total.</summary>
public sealed record FreeRun(int Total, int Left, long Won)
{
    /// <summary>The counters that most games expect outside a run.</summary>
    public static FreeRun None { get; } = new(Total: 0, Left: -1, Won: 0);

    /// <summary>The positions of the wilds that stay.</summary>
    public int[] Held { get; init; } = [];

    /// <summary>For a game that counts from 0, also outside a run.</summary>
    [JsonIgnore] public int SpinsLeft => Math.Max(Left, 0);

    [JsonIgnore] public int Played => Total - SpinsLeft;

    [JsonIgnore] public bool GoesOn => Left > 0;

    /// <summary>0 until the last spin. This is what a run celebrates, and the step's win on a machine that pays the run at its end.</summary>
    [JsonIgnore] public long WonAtEnd => Left == 0 ? Won : 0;

    /// <summary>For start-game: told of a run that has ended, a game would resume it with a spin that costs money.</summary>
    [JsonIgnore] public FreeRun ToResume => GoesOn ? this : None;

    public static FreeRun Of(int spins) => new(spins, spins, Won: 0);

    /// <summary>The run after one more spin, which may have won further spins.</summary>
    public FreeRun After(long win, int moreSpins = 0) => this with { Total = Total + moreSpins, Left = Left - 1 + moreSpins, Won = Won + win };
}
