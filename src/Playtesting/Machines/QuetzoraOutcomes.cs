using Protocol.Models;
using Protocol.SlotGroup6;
using Server.Machines.Group6;
using Server.Machines.Rules;
using static Protocol.SlotGroup6.SlotConstants;

namespace Playtesting;

/// <summary>What can be staged on Quetzora.</summary>
public static class QuetzoraOutcomes
{
    /// <summary>No win, no ball and no feature.</summary>
    public static Predicate<Trial> Blank { get; } = step => Outcomes.Nothing(step) && BallsOf(step) == 0;

    /// <summary>A ball of this kind, and nothing else.</summary>
    public static Predicate<Trial> Ball(int symbol) => step => Outcomes.Nothing(step) && step.Outcome.State.Board.Contains(symbol);

    /// <summary>A pyramid on each of these reels, counted from 0, and on no other.</summary>
    public static Predicate<Trial> PyramidsOn(params int[] columns) => step => step.Outcome.State.Board.PositionsOf(SLOT_SYMBOL_SCATTER_ID)
        .Select(position => position % step.Machine.Model.Reels).Order().SequenceEqual(columns);

    /// <summary>Free spins, and nothing else.</summary>
    public static Predicate<Trial> WinsFreeSpins { get; } = step =>
        step is { BetsWon: 0, Outcome.FeaturesStarted: 1 } && step.Begins(PartFigures.FreeSpins) && BallsOf(step) == 0;

    /// <summary>The ball that completes a line, and no other win.</summary>
    public static Predicate<Trial> WinsBingo { get; } = step =>
        step.Begins(QuetzoraModel.Bingo) && step.Outcome.FeaturesStarted == 0 && !HasLines(step);

    /// <summary>All at once: a bingo, free spins and a treasure.</summary>
    public static Predicate<Trial> WinsAll { get; } = step => step.Outcome.FeaturesStarted == 2 && step.Begins(QuetzoraModel.Bingo);

    /// <summary>Of a free spin: so many reels are full of wilds.</summary>
    public static Predicate<Trial> Serpents(int reels) => step => step.Outcome.State.Board.CountOf(SLOT_SYMBOL_WILD_ID) == 4 * reels;

    /// <summary>Of a pick: gold for so many bets, and this jackpot or none.</summary>
    public static Predicate<Trial> Holds(int bets, string? jackpot = null) => step =>
        step.Outcome.Parts[0].Win == bets * step.Call.Bet && (jackpot == null ? step.Outcome.Parts.Length == 1 : step.Begins(jackpot));

    /// <summary>For <c>Place</c>: balls have come to these cells, all at the present bet.</summary>
    public static Func<QuetzoraState, QuetzoraState> WithBalls(params int[] cells) => state =>
        state with { Card = cells.Aggregate(state.Card, (card, cell) => card.Mark(cell, points: 1, state.Bet)) };

    /// <summary>For <c>Place</c>: so many steps are lit, after as many bets as on average.</summary>
    public static Func<QuetzoraState, QuetzoraState> OnStair(int steps) => state => state with { Steps = steps, Stakes = 40 * steps * state.Bet };

    /// <summary>For <c>Place</c>.</summary>
    public static Func<QuetzoraState, QuetzoraState> InRun(int left, long won = 0) => state => state with { Run = new(Total: 8, left, won) };

    /// <summary>For <c>Place</c>: the last spin has filled these reels, counted from 0, with serpents.</summary>
    public static Func<QuetzoraState, QuetzoraState> WithSerpentsOn(params int[] columns) => state =>
        state with { Board = [.. state.Board.Select((symbol, position) => columns.Contains(position % 5) ? SLOT_SYMBOL_WILD_ID : symbol)] };

    /// <summary>For <c>Place</c>: a treasure is due, from which this has been taken. Its totems hold 1 % to 8 % of 200 bets.</summary>
    public static Func<QuetzoraState, QuetzoraState> AtAltar(params Find[] finds) => state => OnStair(QuetzoraModel.TreasureSteps)(state) with
    {
        Treasure = new(
            new([.. Enumerable.Range(1, 8 - finds.Length).Select(share => 10 * share)], [.. finds.Select((_, i) => new Pick(i, 10))]), finds),
    };

    private static int BallsOf(Trial step) =>
        step.Outcome.State.Board.CountOf(SLOT_SYMBOL_BALL_ID, SLOT_SYMBOL_SPECIAL_BALL_ID, SLOT_SYMBOL_TREASURE_BALL_ID);

    private static bool HasLines(Trial step) => step.Data<SlotGroup6_MachineDataSpin>().SpinResult.WinLines.Length > 0;
}
