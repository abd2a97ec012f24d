using System.Text.Json.Serialization;
using Protocol.Models;
using Server.Machines.Rules;

namespace Server.Machines.Group8;

public sealed record GlacemintState : MachineState
{
    /// <summary>One for each bet that has been played, in any order.</summary>
    public Cycle[] Cycles { get; init; } = [];

    /// <summary>Three bells have landed, and the player has yet to choose a run.</summary>
    public bool IsChoiceDue { get; init; }

    /// <summary>The run that the last spin belonged to.</summary>
    public FreeRun Run { get; init; } = FreeRun.None;

    /// <summary>The cycle at the last paid spin's bet.</summary>
    [JsonIgnore] public Cycle Cycle => CycleAt(Bet);

    public override Move Due() => IsChoiceDue ? Move.StartBonus : Run.GoesOn ? Move.FreeSpin : Move.Spin;

    public Cycle CycleAt(long bet) => Array.Find(Cycles, cycle => cycle.Bet == bet) ?? Cycle.Begin(bet);

    public GlacemintState With(Cycle cycle)
    {
        int index = Array.FindIndex(Cycles, other => other.Bet == cycle.Bet);
        if (index < 0)
            return this with { Cycles = [.. Cycles, cycle] };
        Cycle[] cycles = [.. Cycles];
        cycles[index] = cycle;
        return this with { Cycles = cycles };
    }
}

/// <summary>
/// The turns and glasses of one bet. Each bet has its own: if they shared one, a player would collect at the lowest bet and cash at
/// the highest.
/// </summary>
/// <param name="Turn">How many turns are over. The last one stays until the next spin.</param>
/// <param name="Cubes">In the glass under each reel.</param>
public sealed record Cycle(long Bet, int Turn, int[] Cubes)
{
    private const int Reels = 5;

    [JsonIgnore] public bool IsLastTurn => Turn == GlacemintModel.Turns;

    [JsonIgnore] public IEnumerable<int> FullReels => Enumerable.Range(0, Reels).Where(IsFull);

    public static Cycle Begin(long bet) => new(bet, Turn: 0, new int[Reels]);

    public bool IsFull(int reel) => Cubes[reel] == GlacemintModel.CubesInGlass;

    /// <summary>The next turn, which drops these cubes. What does not fit into a glass is lost.</summary>
    public Cycle Next(int[] cubePositions)
    {
        var last = IsLastTurn ? Begin(Bet) : this;
        int[] cubes = [.. last.Cubes];
        foreach (int position in cubePositions)
            cubes[position % Reels] = Math.Min(cubes[position % Reels] + 1, GlacemintModel.CubesInGlass);
        return new(Bet, last.Turn + 1, cubes);
    }
}
