using Server.Machines.Rules;

namespace Server.Machines.Group12;

public sealed record SugarvaleState : MachineState
{
    /// <summary>The cherries that have been collected for the next pick of a jackpot, with their bets.</summary>
    public AverageBet Meter { get; init; }

    /// <summary>The run of free spins that the last spin belonged to or began.</summary>
    public FreeRun Run { get; init; } = FreeRun.None;

    /// <summary>The pick of a jackpot and its respins, from the spin that fills the meter until that jackpot lands. Otherwise null.</summary>
    public JackpotHunt? Hunt { get; init; }

    /// <summary>Returns the next move. If free spins and the pick of a jackpot are both due, the free spins come first.</summary>
    public override Move Due() => this switch
    {
        { Run.HasSpinsLeft: true } => Move.FreeSpin,
        { Hunt: null } => Move.Spin,
        { Hunt.Jackpot: null } => Move.StartBonus,
        _ => Move.PlayBonus,
    };
}

/// <summary>A pick among five jackpots, and the respins after it, which end when the picked jackpot lands.</summary>
/// <param name="Bet">The average bet at which the cherries were collected. The respins and the jackpot pay at that bet.</param>
/// <param name="Jackpot">The name of the picked jackpot, or null until the player has picked.</param>
/// <param name="Won">The coins that the respins have paid so far.</param>
public sealed record JackpotHunt(long Bet, string? Jackpot = null, long Won = 0);
