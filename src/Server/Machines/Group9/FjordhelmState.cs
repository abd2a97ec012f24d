using System.Text.Json.Serialization;
using Protocol.Models;
using Server.Machines.Rules;

namespace Server.Machines.Group9;

public sealed record FjordhelmState : MachineState
{
    /// <summary>The series that the last spin belonged to, or that a paid spin has just won.</summary>
    public Series? Series { get; init; }

    /// <summary>The series that wait for their turn, the next one first.</summary>
    public Series[] Queue { get; init; } = [];

    /// <summary>The pick of eggs that is due, if any.</summary>
    public Clutch? Clutch { get; init; }

    [JsonIgnore] public bool HasFreeSpins => Series is { Run.GoesOn: true } || Queue.Length > 0;

    /// <summary>The eggs come before the next free spin.</summary>
    public override Move Due() => Clutch != null ? Move.PlayBonus : HasFreeSpins ? Move.FreeSpin : Move.Spin;
}

/// <param name="RepeatWin">What every wild pays in its spins.</param>
public sealed record Series(FreeRun Run, long RepeatWin);

/// <summary>The eggs of one pick. They are shuffled when it is won, and no answer tells what a closed one holds.</summary>
/// <param name="Hatchlings">Symbol ids, by position.</param>
/// <param name="Opened">Positions, the newest last.</param>
public sealed record Clutch(int[] Hatchlings, int[] Opened)
{
    /// <summary>The symbol id of the kind that has just been completed, if one has.</summary>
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
