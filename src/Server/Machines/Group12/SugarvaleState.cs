using Server.Machines.Rules;

namespace Server.Machines.Group12;

public sealed record SugarvaleState : MachineState
{
    /// <summary>The cherries towards the next pick.</summary>
    public AverageBet Meter { get; init; }

    /// <summary>The run of free spins that the last spin belonged to or began.</summary>
    public FreeRun Run { get; init; } = FreeRun.None;

    /// <summary>From the spin that fills the meter until the picked jackpot has landed.</summary>
    public JackpotHunt? Hunt { get; init; }

    /// <summary>Where one spin has brought both, the free spins come before the pick.</summary>
    public override Move Due() => this switch
    {
        { Run.GoesOn: true } => Move.FreeSpin,
        { Hunt: null } => Move.Spin,
        { Hunt.Jackpot: null } => Move.StartBonus,
        _ => Move.PlayBonus,
    };
}

/// <summary>A pick among five jackpots, and then the respins that go on until that one lands.</summary>
/// <param name="Bet">The average bet of its cherries, at which all of it pays.</param>
/// <param name="Jackpot">Null until the player has picked.</param>
/// <param name="Won">By its respins so far.</param>
public sealed record JackpotHunt(long Bet, string? Jackpot = null, long Won = 0);
