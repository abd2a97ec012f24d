using System.Text.Json.Serialization;
using Protocol.Models;
using Server.Machines.Rules;

namespace Server.Machines.Group9;

public sealed record FjordhelmState : MachineState
{
    /// <summary>The current series of free spins, or null if there is none. After its last spin, it stays here until the next spin.</summary>
    public Series? Series { get; init; }

    /// <summary>Further series that are still to be played, the next one first.</summary>
    public Series[] Queue { get; init; } = [];

    /// <summary>The pick of eggs that is being played, or null if there is none.</summary>
    public Clutch? Clutch { get; init; }

    [JsonIgnore] public bool HasFreeSpins => Series is { Run.HasSpinsLeft: true } || Queue.Length > 0;

    /// <summary>Returns the next move. A pick of eggs comes before the next free spin.</summary>
    public override Move Due() => Clutch != null ? Move.PlayBonus : HasFreeSpins ? Move.FreeSpin : Move.Spin;
}

/// <param name="RepeatWin">The coins that every wild pays during the series.</param>
public sealed record Series(FreeRun Run, long RepeatWin);

/// <summary>The eggs of one pick. They are shuffled when the player wins it, and responses never contain what is in a closed egg.</summary>
/// <param name="Hatchlings">The hatchling in each egg, by position, as the id of a symbol that shows a jackpot.</param>
/// <param name="Opened">The positions of the opened eggs, the newest last.</param>
public sealed record Clutch(int[] Hatchlings, int[] Opened)
{
    /// <summary>The symbol id of the hatchling that has been found three times, which wins its jackpot. Null while the pick goes on.</summary>
    [JsonIgnore]
    public int? Winner =>
        Opened is [.., var last] && Opened.Count(egg => Hatchlings[egg] == Hatchlings[last]) >= FjordhelmModel.OfAKind ? Hatchlings[last] : null;

    public static Clutch Lay(FjordhelmModel model, IChance draw)
    {
        int[] eggs = [.. model.Jackpots.SelectMany((jackpot, tier) => Enumerable.Repeat(jackpot.Symbol!.Value, model.Hatchlings[tier]))];
        for (int last = eggs.Length - 1; last > 0; last--)
        {
            int other = draw.Below(last + 1);
            (eggs[last], eggs[other]) = (eggs[other], eggs[last]);
        }
        return new(eggs, Opened: []);
    }

    public int[] Closed() => [.. Enumerable.Range(0, Hatchlings.Length).Except(Opened)];

    public Clutch Open(int position) => this with { Opened = [.. Opened, position] };
}
