using Protocol.Models;
using Protocol.SlotGroup8;
using Server.Machines.Group8;
using Server.Machines.Rules;
using static Protocol.SlotGroup8.SlotConstants;

namespace Playtesting;

/// <summary>What can be staged on Glacemint. Each outcome brings nothing but what its name says.</summary>
public static class GlacemintOutcomes
{
    private const int Columns = 5;

    /// <summary>Two lines or more win, one of them with the tall seller, and the win is not celebrated.</summary>
    public static Predicate<Trial> SellerWins { get; } = step => step is { BetsWon: > 3 and < 10, Outcome.FeaturesStarted: 0 }
        && ResultOf(step) is { Features: [], WinLines: [_, _, ..] lines }
        && lines.Any(line => line.Icons.All(cell => step.Outcome.State.Board[cell] == EXTEND_SYMBOL_ID));

    /// <summary>Three bells, without a win.</summary>
    public static Predicate<Trial> Bells { get; } = step => step is { BetsWon: 0, Outcome.FeaturesStarted: 1 };

    /// <summary>A paid spin without a win that drops cubes into just these glasses, counted from 0.</summary>
    public static Predicate<Trial> CubesOn(params int[] reels) => step => step is { BetsWon: 0, Outcome.FeaturesStarted: 0 }
        && step.Outcome.State.Board.PositionsOf(DICE_SYMBOL_ID).Select(position => position % Columns).Order().SequenceEqual(reels);

    /// <summary>A free spin whose soft serve covers just these reels.</summary>
    public static Predicate<Trial> WildReels(params int[] reels) => step =>
        step.Outcome.State.Board.PositionsOf(WILD_SYMBOL_ID).Select(position => position % Columns).Distinct().Order().SequenceEqual(reels);

    /// <summary>For <c>Place</c>: so many turns are over at this bet, and so many cubes are in the glasses.</summary>
    public static Func<GlacemintState, GlacemintState> Cycle(int turn, int[] cubes, long bet = 10_000) =>
        state => state.With(new Cycle(bet, turn, cubes)) with { Bet = bet };

    /// <summary>For <c>Place</c>: the run is won, and its size still open.</summary>
    public static GlacemintState ChoiceDue(GlacemintState state) => state with { Bet = 10_000, IsChoiceDue = true };

    /// <summary>For <c>Place</c>.</summary>
    public static Func<GlacemintState, GlacemintState> RunWith(int total, int left, long won = 0) =>
        state => state with { Bet = 10_000, Run = new(total, left, won) };

    public static SpinResult ResultOf(Trial step) => step.Data<SlotGroup8_MachineDataSpin>().SpinResult;
}
