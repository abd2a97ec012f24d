using static Protocol.SlotGroup15.FeatureConstants;
using static Protocol.SlotGroup15.Herdrush_Constants;

namespace Protocol.Models;

/// <summary>A machine with ways, free spins whose wilds stay on their reels, and a race. A jackpot's odds are its chance in a race.</summary>
public sealed record HerdrushModel : MachineModel
{
    public const string FreeStrips = "free";
    public const int Runners = 6;

    /// <summary>How many rosettes start the race, and how many bells win free spins.</summary>
    public required int Needed { get; init; }

    public required int FreeSpins { get; init; }

    /// <summary>How many free spins are added if enough bells land again during free spins.</summary>
    public required int ExtraSpins { get; init; }

    /// <summary>What each place in the race pays, in bets, from the first place to the last. All places are equally likely.</summary>
    public required int[] Places { get; init; }

    public override IEnumerable<string> FindErrors()
    {
        foreach (string error in base.FindErrors())
            yield return error;

        if (Places.Length != Runners || Places.Any(bets => bets < 1))
            yield return $"each of the {Runners} places needs a prize";
        if (!Jackpots.Select(jackpot => jackpot.Name).SequenceEqual(JACKPOT_SPECIAL_SYMBOLS) || Jackpots.Any(jackpot => jackpot.OneIn < 1))
            yield return "there must be four jackpots, MINI to GRAND, each with odds";
        if (!Strips.TryGetValue(FreeStrips, out var free))
            yield return $"the strips '{FreeStrips}' are missing";
        else if (free.Any(strip => strip.Contains(SCATTER_SYMBOL_ID)))
            yield return "free spins must not start a race";
        else if (free.Any(strip => MaxShown(WILD_SYMBOL_ID, strip, Rows) > 1))
            yield return "in free spins a reel must not show two wilds";
    }
}
