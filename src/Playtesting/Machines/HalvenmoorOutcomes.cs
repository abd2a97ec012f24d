using Protocol.Models;
using Server.Machines;
using Server.Machines.Group7;

namespace Playtesting;

public static class HalvenmoorOutcomes
{
    /// <summary>A series, without a tower or a celebration.</summary>
    public static Predicate<Trial> Seals { get; } = step =>
        step.Begins(PartFigures.FreeSpins) && step is { Outcome.FeaturesStarted: 1, Rank: WinType.NONE };

    /// <summary>The tower, and nothing else. The step after it only opens the tower.</summary>
    public static Predicate<Trial> Coins { get; } = step =>
        step.Begins(PartFigures.BonusGame) && step is { Outcome.FeaturesStarted: 1, BetsWon: 0 };

    public static Predicate<Trial> OpensTower { get; } = step => step.Call.Move == Move.StartBonus;

    /// <summary>A spin with more free ones, in a series that began with ten.</summary>
    public static Predicate<Trial> ExtraSpins { get; } = step => step.State<HalvenmoorState>() is { Run.Total: > 10, Tower: null };

    /// <summary>A flip after which the tower goes on, with so many coins on the floor that was played.</summary>
    public static Predicate<Trial> Stay(int coins) => step => step.State<HalvenmoorState>().Tower?.Stayed[^1] == coins;

    /// <summary>The flip that ends the tower with this prize.</summary>
    public static Predicate<Trial> PaysTower(int bets) => step => step.Outcome.Win == bets * step.Call.Bet;

    /// <summary>The player has left a series of ten.</summary>
    public static Func<HalvenmoorState, HalvenmoorState> InSeries(int left, long won = 0) => state => state with { Run = new(Total: 10, left, won) };

    /// <summary>The player has left a tower with so many coins in play, and so many on the floors below them.</summary>
    public static Func<HalvenmoorState, HalvenmoorState> InTower(int climbing, params int[] stayed) =>
        state => state with { Tower = Tower.Of(climbing) with { Stayed = stayed, IsEntered = true } };
}
