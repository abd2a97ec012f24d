using Server.Machines;

namespace Server.Features;

/// <summary>Something that has happened to the calling player, which other features may count or pay for.</summary>
internal interface IGameEvent;

/// <summary>A step of a machine has been played and booked. Its answer is made after the listeners have run.</summary>
/// <param name="Move">What was really played, whichever endpoint was called.</param>
internal sealed record StepSettled(string Game, Move Move) : IGameEvent
{
    /// <summary>The bet that the step was played at, also when it was free.</summary>
    public required long Bet { get; init; }

    /// <summary>What the step cost: 0 when it was free, more than the bet when a feature was bought.</summary>
    public required long Stake { get; init; }

    public required long Win { get; init; }

    /// <summary>The amount that <see cref="Rank"/> stands for, which may be the win of a whole run.</summary>
    public required long Celebrated { get; init; }

    public required WinType Rank { get; init; }

    /// <summary>How many runs of free spins and bonus games the step started.</summary>
    public required int FeaturesStarted { get; init; }

    public bool IsPaid => Stake > 0;
    public bool IsBigWin => Rank >= WinType.BIG_WIN;

    public static StepSettled Of(string game, Machine machine, Call played, Outcome outcome) => new(game, played.Move)
    {
        Bet = played.Bet,
        Stake = machine.StakeOf(played),
        Win = outcome.Win,
        Celebrated = outcome.Celebrated,
        Rank = machine.Rank(outcome),
        FeaturesStarted = outcome.FeaturesStarted,
    };
}

/// <summary>Raised once for each level, before the <see cref="StepSettled"/> of the step that gained it.</summary>
internal sealed record LevelGained(int Level) : IGameEvent;

/// <summary>The player has signed in, or linked an account. The record of the answer is made after the listeners have run.</summary>
/// <param name="PictureUrl">Of the account, if its provider names one.</param>
internal sealed record SignedIn(string? PictureUrl) : IGameEvent;

/// <summary>A Big or Mega chest has been opened.</summary>
internal sealed record ChestOpened : IGameEvent;

internal sealed record QuestCompleted : IGameEvent;

/// <summary>The player has collected the login reward of a new day.</summary>
internal sealed record LoginDayCollected : IGameEvent;
