using Protocol.Models;
using Protocol.SlotGroup15;
using Server.Machines.Group15;
using Server.Machines.Rules;
using static Protocol.SlotGroup15.Herdrush_Constants;

namespace Playtesting;

/// <summary>What can be staged on Herdrush. Each outcome brings nothing but what its name says.</summary>
public static class HerdrushOutcomes
{
    private const int Columns = 6;

    /// <summary>Two symbols win, one of them over five reels or more, and the win is not celebrated.</summary>
    public static Predicate<Trial> TwoWins { get; } = step => step is { BetsWon: > 3 and < 10, Outcome.FeaturesStarted: 0 }
        && ResultOf(step).WinLines is [{ Icons.Length: >= 5 }, _];

    public static Predicate<Trial> Bells { get; } = step => IsOnly(step, PartFigures.FreeSpins);

    public static Predicate<Trial> Rosettes { get; } = step => IsOnly(step, PartFigures.BonusGame);

    /// <summary>A free spin that brings more of them.</summary>
    public static Predicate<Trial> ExtraSpins { get; } = step => step.Outcome.State.Board.CountOf(FREE_SPIN_SYMBOL_ID) >= 3;

    /// <summary>A spin without a win that shows rosettes on just these reels, counted from 0.</summary>
    public static Predicate<Trial> RosettesOn(params int[] reels) => step => Outcomes.Nothing(step)
        && step.Outcome.State.Board.PositionsOf(SCATTER_SYMBOL_ID).Select(position => position % Columns).Order().SequenceEqual(reels);

    /// <summary>A free spin without bells, after which wilds stand at just these positions.</summary>
    public static Predicate<Trial> Wilds(params int[] positions) => step =>
        step.State<HerdrushState>().Run.Held.SequenceEqual(positions.Order()) && step.Outcome.State.Board.CountOf(FREE_SPIN_SYMBOL_ID) == 0;

    /// <summary>A race that ends at this place.</summary>
    public static Predicate<Trial> Finish(int rank, string? jackpot = null) => step =>
        step.Data<Herdrush_MachinePlayMiniGameData>() is var race
        && race.FeatureStates.BonusRank == rank && race.Features.SingleOrDefault()?.TriggerType == jackpot;

    /// <summary>For <c>Place</c>.</summary>
    public static Func<HerdrushState, HerdrushState> RaceDue(long bet = 10_000) => state => state with { IsRaceDue = true, Bet = bet };

    /// <summary>For <c>Place</c>: a run of eight in which nothing is held.</summary>
    public static Func<HerdrushState, HerdrushState> RunWith(int left, long won = 0) => state => state with
    {
        Run = new(Total: 8, left, won),
        Board = [.. state.Board.Select(id => id == WILD_SYMBOL_ID ? FREE_SPIN_SYMBOL_ID : id)],
    };

    public static SpinResult ResultOf(Trial step) => step.Data<SlotGroup15_MachineDataSpin>().SpinResult;

    private static bool IsOnly(Trial step, string feature) => step is { BetsWon: 0, Outcome.FeaturesStarted: 1 } && step.Begins(feature);
}
