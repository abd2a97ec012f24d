using System.Runtime.InteropServices;
using Protocol.Models;

namespace Server.Simulation;

/// <summary>Sums over rounds of play. A round is one paid spin with all that it sets off; amounts are in stakes.</summary>
public sealed class Tally
{
    private readonly Dictionary<string, (double Won, long Begun)> parts = [];
    private double won, squares;
    private long hits, betsReturned;

    public long Rounds { get; private set; }
    public double Largest { get; private set; }

    public double Return => won / Rounds;
    public double HitRate => (double)hits / Rounds;

    /// <summary>The share of rounds that win at least their bet.</summary>
    public double BetReturnedRate => (double)betsReturned / Rounds;

    /// <summary>The standard deviation of a round's win.</summary>
    public double Spread => Math.Sqrt(squares / Rounds - Return * Return);

    public Dictionary<string, PartFigures> Parts => parts.Keys.ToDictionary(part => part, part => new PartFigures(ReturnOf(part), 1 / RateOf(part)));

    public double ReturnOf(string part) => parts.GetValueOrDefault(part).Won / Rounds;

    /// <summary>How often the part begins in a round, on average.</summary>
    public double RateOf(string part) => (double)parts.GetValueOrDefault(part).Begun / Rounds;

    internal void AddRound(double win)
    {
        Rounds++;
        won += win;
        squares += win * win;
        hits += win > 0 ? 1 : 0;
        betsReturned += win >= 1 ? 1 : 0;
        Largest = Math.Max(Largest, win);
    }

    internal void Add(Tally other)
    {
        Rounds += other.Rounds;
        won += other.won;
        squares += other.squares;
        hits += other.hits;
        betsReturned += other.betsReturned;
        Largest = Math.Max(Largest, other.Largest);
        foreach (var (part, sums) in other.parts)
            AddToPart(part, sums.Won, sums.Begun);
    }

    internal void AddToPart(string part, double win, long begun)
    {
        ref var sums = ref CollectionsMarshal.GetValueRefOrAddDefault(parts, part, out _);
        sums = (sums.Won + win, sums.Begun + begun);
    }
}
