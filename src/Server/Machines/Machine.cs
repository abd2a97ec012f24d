using System.Text.Json;
using Protocol.Models;

namespace Server.Machines;

public enum Move { Spin, FreeSpin, PlayBonus }

/// <summary>What the player asks of a machine.</summary>
public readonly record struct Call(Move Move, long Bet);

/// <summary>All that a machine remembers of one player. It is stored as JSON between calls, and never changed in place.</summary>
public abstract record MachineState
{
    /// <summary>The stake of the last paid spin, which the features that it set off play at. 0 before the first.</summary>
    public long Bet { get; init; }

    /// <summary>What has to be played next. Only <see cref="Move.Spin"/> costs anything.</summary>
    public abstract Move Due();
}

/// <summary>What one step did.</summary>
/// <param name="Part">Which part of the machine's return the win belongs to.</param>
/// <param name="Celebrated">The amount that the game celebrates after this step, which may be that of a whole run.</param>
public abstract record Outcome(MachineState State, string Part, long Win, long Celebrated)
{
    /// <summary>The answer's "machineData".</summary>
    public abstract object Describe();
}

/// <summary>The rules of one machine. They know no clock, database or network, so what is simulated is what is played.</summary>
public abstract class Machine(MachineModel model)
{
    public MachineModel Model { get; } =
        model.Faults().FirstOrDefault() is { } fault ? throw new InvalidDataException($"{model.Name}: {fault}") : model;

    /// <summary>The state of a player who has never played here.</summary>
    public abstract MachineState Fresh { get; }

    /// <summary>Plays the move that is due. Making sure that it is, and taking the stake, is the caller's business.</summary>
    public abstract Outcome Step(MachineState state, Call call, IChance draw);

    /// <summary>The "machineData" of start-game: enough to go on at the very step where the player left.</summary>
    public abstract object DescribeEntry(MachineState state);

    /// <summary>The "machineData" of start-bonus-game.</summary>
    public abstract object DescribeBonus(MachineState state);

    public MachineState ReadState(string json) => (MachineState)JsonSerializer.Deserialize(json, Fresh.GetType(), Json.Options)!;

    public WinType Rank(Outcome outcome) => (WinType)Model.WinTiers.Count(bets => outcome.Celebrated >= bets * outcome.State.Bet);
}
