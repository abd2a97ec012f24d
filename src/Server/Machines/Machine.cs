using System.Text.Json;
using Protocol.Models;

namespace Server.Machines;

/// <summary>The rules of a machine. They use no clock, database or network, so that the simulator plays exactly as the server does.</summary>
public abstract class Machine(MachineModel model)
{
    public MachineModel Model { get; } =
        model.FindErrors().FirstOrDefault() is { } error ? throw new InvalidDataException($"{model.Name}: {error}") : model;

    /// <summary>The state of a player who has never played this machine.</summary>
    public abstract MachineState InitialState { get; }

    /// <summary>The styles of play to simulate. All must have the same return. The model's other figures are measured with the first one.</summary>
    public virtual PlayStyle[] Plays => [PlayStyle.Usual];

    /// <summary>Whether the client starts a run of free spins with start-bonus-game, and requests each spin with play-bonus-game.</summary>
    public virtual bool PlaysFreeSpinsAsBonus => false;

    /// <summary>More data for the response to start-game, by key. It is sent beside "machineData". Null if there is none.</summary>
    public virtual Dictionary<string, object>? BesideEntry => null;

    /// <summary>Returns what the player can choose for the next move, or an empty array if there is nothing to choose.</summary>
    public abstract int[] Choices(MachineState state);

    /// <summary>Reads the player's choice from a request. The caller refuses any number that is not one of the <see cref="Choices"/>.</summary>
    public virtual int ReadChoice(Move move, JsonElement body) =>
        throw new NotSupportedException($"{Model.Name} offers choices, but does not override {nameof(ReadChoice)}.");

    /// <summary>Returns what a paid spin costs, in coins: its bet, or more if it buys a feature.</summary>
    protected virtual long PriceOf(Call spin) => spin.Bet;

    public long StakeOf(Call call) => call.Move == Move.Spin ? PriceOf(call) : 0;

    /// <summary>Plays a move. The caller must make sure that it is due, and take the stake.</summary>
    public abstract Outcome Step(MachineState state, Call call, IChance draw);

    /// <summary>Returns the "machineData" of start-game, with which the game can continue exactly where the player left off.</summary>
    public abstract object DescribeEntry(MachineState state);

    /// <summary>Returns the "machineData" for a start-bonus-game request that plays no move: the current state of the bonus game.</summary>
    public abstract object DescribeBonus(MachineState state);

    /// <summary>Reads a stored state. If its board no longer fits the model, the initial board replaces it.</summary>
    public MachineState ReadState(string json)
    {
        var state = (MachineState)JsonSerializer.Deserialize(json, InitialState.GetType(), Json.Options)!;
        bool fits = state.Board.Length == InitialState.Board.Length && !state.Board.Except(Model.Symbols.Select(symbol => symbol.Id)).Any();
        return fits ? state : state with { Board = InitialState.Board };
    }

    public WinType Rank(Outcome outcome) => Rank(outcome.Celebrated, outcome.Bet);

    public WinType Rank(long celebrated, long bet) =>
        celebrated == 0 ? WinType.NONE : (WinType)Model.WinTiers.Count(bets => celebrated >= bets * bet);
}
