using Protocol.Models;

namespace Server.Machines;

/// <summary>What one step did.</summary>
/// <param name="Win">What goes to the balance now. A feature may keep its wins back until its last step.</param>
/// <param name="Describe">Makes the answer's "machineData". The simulator never asks for it.</param>
/// <param name="Parts">What was won, by where it comes from. Over a paid spin and all that it sets off, they add up to the wins.</param>
public sealed record Outcome(MachineState State, long Win, Func<object> Describe, params PartWin[] Parts)
{
    /// <summary>The amount that the game celebrates after this step, which may be that of a whole run.</summary>
    public long Celebrated { get; init; } = Win;

    public int FeaturesStarted => Parts.Count(part => part.Kind == PartKind.FeatureStart);
}

public enum PartKind { Prize, FeatureStart, FeatureStep }

/// <summary>A step's share in one part of the machine's return.</summary>
/// <param name="Part">A name among the model's figures.</param>
public readonly record struct PartWin(string Part, long Win, PartKind Kind)
{
    /// <summary>This share counts for the part's "once in so many spins".</summary>
    public bool Begins => Kind != PartKind.FeatureStep;

    /// <summary>Something that is won at one stroke: a paid spin's lines, even if they pay nothing; gifts; a jackpot.</summary>
    public static PartWin Prize(string part, long win) => new(part, win, PartKind.Prize);

    /// <summary>The step awards a run of free spins or a bonus game. Quests count these.</summary>
    public static PartWin Starts(string part) => new(part, 0, PartKind.FeatureStart);

    /// <summary>The starts of the two usual features, if the step awards them.</summary>
    public static PartWin[] Awards(bool freeSpins = false, bool bonusGame = false) => (freeSpins, bonusGame) switch
    {
        (true, true) => [Starts(PartFigures.FreeSpins), Starts(PartFigures.BonusGame)],
        (true, false) => [Starts(PartFigures.FreeSpins)],
        (false, true) => [Starts(PartFigures.BonusGame)],
        _ => [],
    };

    /// <summary>What has begun earlier goes on: a free spin, a pick, a cascade.</summary>
    public static PartWin Step(string part, long win) => new(part, win, PartKind.FeatureStep);
}
