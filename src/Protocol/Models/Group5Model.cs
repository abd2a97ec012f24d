namespace Protocol.Models;

/// <summary>A machine whose gift symbols pay wherever they land, whose scatters win free spins, and on which every spin can win a jackpot.</summary>
public sealed record Group5Model : MachineModel
{
    /// <summary>The key in <see cref="Figures.Parts"/> for what gifts pay in paid spins.</summary>
    public const string GiftsPart = "gifts";

    public required GiftRule Gifts { get; init; }
    public required ScatterRule FreeSpins { get; init; }

    public override IEnumerable<string> FindErrors()
    {
        foreach (string error in base.FindErrors())
            yield return error;

        if (!Gifts.Value.IsValid || !Gifts.ValueInRun.IsValid)
            yield return "odds need as many weights as values, all above 0";
        if (FreeSpins.Needed < 1 || FreeSpins.Spins < 1)
            yield return "free spins need at least one scatter, and at least one spin";
        if (!Jackpots.Select(jackpot => jackpot.Name).SequenceEqual(SlotGroup5.JackpotConstants.All) || Jackpots.Any(jackpot => jackpot.OneIn < 1))
            yield return "there must be four jackpots, MINI to GRAND, each with odds";
        if (!Strips.TryGetValue(FreeSpins.Strips, out var free))
            yield return $"the strips '{FreeSpins.Strips}' are missing";
        else if (free.Any(strip => strip.Contains(FreeSpins.Symbol)))
            yield return "free spins must not show a scatter, since it would start nothing";
    }
}

/// <param name="Value">What each gift can pay in a paid spin, in units.</param>
/// <param name="ValueInRun">What a gift can pay in free spins, in units. All gifts of one run of free spins pay the same.</param>
public sealed record GiftRule(int Symbol, Odds Value, Odds ValueInRun);

/// <param name="Symbol">The scatter. At least <paramref name="Needed"/> of it, anywhere on the board, win free spins.</param>
public sealed record ScatterRule(int Symbol, int Needed, int Spins, string Strips);
