using System.Text.Json.Serialization;
using Protocol.Models;
using Server.Machines.Rules;

namespace Server.Machines.Group8;

public sealed record GlacemintState : MachineState
{
    /// <summary>The cycles of all bets that the player has played.</summary>
    public Cycle[] Cycles { get; init; } = [];

    /// <summary>Whether three bells have landed, and the player has not chosen a run of free spins yet.</summary>
    public bool IsChoiceDue { get; init; }

    /// <summary>The run of free spins that the last spin belonged to, or that the player has chosen since then.</summary>
    public FreeRun Run { get; init; } = FreeRun.None;

    /// <summary>The cycle for the bet of the last paid spin.</summary>
    [JsonIgnore] public Cycle Cycle => CycleAt(Bet);

    public override Move Due() => IsChoiceDue ? Move.StartBonus : Run.HasSpinsLeft ? Move.FreeSpin : Move.Spin;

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

/// <summary>The cycle of spins and glasses for one bet. Each bet has its own, so that cubes from low bets do not count at high ones.</summary>
/// <param name="Turn">How many spins of the cycle have been played. After the last one, the next spin starts a new cycle.</param>
/// <param name="Cubes">How many cubes are in the glass under each reel.</param>
public sealed record Cycle(long Bet, int Turn, int[] Cubes)
{
    private const int Reels = 5;

    [JsonIgnore] public bool IsLastTurn => Turn == GlacemintModel.Turns;

    [JsonIgnore] public IEnumerable<int> FullReels => Enumerable.Range(0, Reels).Where(IsFull);

    public static Cycle Begin(long bet) => new(bet, Turn: 0, new int[Reels]);

    public bool IsFull(int reel) => Cubes[reel] == GlacemintModel.CubesInGlass;

    /// <summary>Returns the cycle after one more spin, with these cubes added to the glasses. Cubes that do not fit into a glass are lost.</summary>
    public Cycle Next(int[] cubePositions)
    {
        var last = IsLastTurn ? Begin(Bet) : this;
        int[] cubes = [.. last.Cubes];
        foreach (int position in cubePositions)
            cubes[position % Reels] = Math.Min(cubes[position % Reels] + 1, GlacemintModel.CubesInGlass);
        return new(Bet, last.Turn + 1, cubes);
    }
}
