using Protocol.Models;

namespace Server.Machines;

/// <summary>The result of one step of a machine.</summary>
/// <param name="Win">The coins that are paid now. A feature may keep its wins back until its last step.</param>
/// <param name="Describe">Creates the "machineData" of the response. The simulator never calls it.</param>
/// <param name="Parts">What the step has won, by its sources. Over a paid spin and all that it triggers, this adds up to the coins paid.</param>
public sealed record Outcome(MachineState State, long Win, Func<object> Describe, params PartWin[] Parts)
{
    /// <summary>The amount that the game celebrates after this step. It may be the total of a run of free spins.</summary>
    public long Celebrated { get; init; } = Win;

    /// <summary>The bet by which the celebrated amount is ranked. It is that of the last paid spin, unless a feature is played at another one.</summary>
    public long Bet { get; init; } = State.Bet;

    public int FeaturesStarted => Parts.Count(part => part.Kind == PartKind.FeatureStart);
}

public enum PartKind { Prize, FeatureStart, FeatureStep }

/// <summary>What a step adds to one part of the machine's return, such as the lines or the free spins.</summary>
/// <param name="Part">The name of the part in the model's figures.</param>
public readonly record struct PartWin(string Part, long Win, PartKind Kind)
{
    /// <summary>Whether this is a prize or the start of a feature, not a later step of the feature.</summary>
    public bool Begins => Kind != PartKind.FeatureStep;

    /// <summary>Creates the entry for a prize that is won in one step, such as a jackpot, or the lines of a paid spin even if they pay 0.</summary>
    public static PartWin Prize(string part, long win) => new(part, win, PartKind.Prize);

    /// <summary>Creates the entry for a step that wins a run of free spins or a bonus game. Quests count these.</summary>
    public static PartWin Starts(string part) => new(part, 0, PartKind.FeatureStart);

    /// <summary>Creates the entries for a step that wins free spins, a bonus game, or both. Empty if it wins neither.</summary>
    public static PartWin[] Awards(bool freeSpins = false, bool bonusGame = false) => (freeSpins, bonusGame) switch
    {
        (true, true) => [Starts(PartFigures.FreeSpins), Starts(PartFigures.BonusGame)],
        (true, false) => [Starts(PartFigures.FreeSpins)],
        (false, true) => [Starts(PartFigures.BonusGame)],
        _ => [],
    };

    /// <summary>Creates the entry for a step that continues something, such as a free spin, a pick or a cascade.</summary>
    public static PartWin Step(string part, long win) => new(part, win, PartKind.FeatureStep);
}
