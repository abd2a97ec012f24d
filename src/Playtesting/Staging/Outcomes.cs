namespace Playtesting;

/// <summary>Conditions that suit any machine. A machine's own stand in the folder Machines.</summary>
public static class Outcomes
{
    /// <summary>No win and no new feature. It may fill a meter a little.</summary>
    public static Predicate<Trial> Nothing { get; } = step => step is { BetsWon: 0, Outcome.FeaturesStarted: 0 };

    /// <summary>A win of so many bets, and no new feature.</summary>
    public static Predicate<Trial> Wins(double from, double below = double.MaxValue) =>
        step => step.Outcome.FeaturesStarted == 0 && step.BetsWon >= from && step.BetsWon < below;

    /// <summary>A win with this celebration, and no new feature.</summary>
    public static Predicate<Trial> Ranked(WinType rank) => step => step.Outcome.FeaturesStarted == 0 && step.Rank == rank;

    /// <inheritdoc cref="Trial.Begins"/>
    public static Predicate<Trial> Begins(string part) => step => step.Begins(part);
}
