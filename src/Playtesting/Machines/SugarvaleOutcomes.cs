using Protocol.SlotGroup12;
using Server.Machines.Group12;
using Server.Machines.Rules;
using static Protocol.SlotGroup12.SlotConstants;

namespace Playtesting;

/// <summary>What can be staged on Sugarvale.</summary>
public static class SugarvaleOutcomes
{
    private const int Cherries = 50;

    /// <summary>No sweet, no whisk and so many cherries.</summary>
    public static Predicate<Trial> Blank(int cherries = 0) => step => step.BetsWon == 0 && step.Outcome.State.Board is var board
        && board.CountOf(CHERRY_SYMBOL_ID) == cherries && board.CountOf(WHISK_SYMBOL_ID) == 0;

    /// <summary>So many sweets or more, without a celebration, and nothing else.</summary>
    public static Predicate<Trial> Sweets(int least) => step => Outcomes.Wins(0.5, below: 10)(step)
        && step.Outcome.State.Board.CountOf(WHISK_SYMBOL_ID, CHERRY_SYMBOL_ID) == 0
        && step.Data<SlotGroup12_MachineDataSpin>().SpinResult.Features.Length >= least;

    /// <summary>Of a paid or a free spin: a whisk with so many spins, and no sweet.</summary>
    public static Predicate<Trial> Whisk(int spins) => step => step.BetsWon == 0 && step.Outcome.State.Board.CountOf(WHISK_SYMBOL_ID) == 1
        && step.Data<SlotGroup12_MachineDataSpin>().SpinResult.Features.Any(feature => feature.Value == spins);

    /// <summary>A pick that holds this jackpot.</summary>
    public static Predicate<Trial> Holds(string jackpot) => step => step.State<SugarvaleState>().Hunt?.Jackpot == jackpot;

    /// <summary>A respin that finds the jackpot, or none.</summary>
    public static Predicate<Trial> Finds(bool jackpot) => step => step.State<SugarvaleState>().Hunt == null == jackpot;

    /// <summary>For <c>Place</c>: so many cherries, all collected at this bet or at the present one.</summary>
    public static Func<SugarvaleState, SugarvaleState> WithCherries(int cherries, long? averageBet = null) =>
        state => state with { Meter = new(cherries, cherries * (averageBet ?? state.Bet)) };

    /// <summary>For <c>Place</c>: a run of ten free spins.</summary>
    public static Func<SugarvaleState, SugarvaleState> InRun(int left, long won = 0) =>
        state => state with { Run = new FreeRun(Total: 10, left, won) };

    /// <summary>For <c>Place</c>: a full candy cane, with the jackpot that has been picked.</summary>
    public static Func<SugarvaleState, SugarvaleState> InHunt(string? jackpot = null, long won = 0, long? averageBet = null) =>
        state => state with { Hunt = new(averageBet ?? state.Bet, jackpot, won) };

    /// <summary>One cherry is missing.</summary>
    public static SugarvaleState NearlyFull(SugarvaleState state) => WithCherries(Cherries - 1)(state);
}
