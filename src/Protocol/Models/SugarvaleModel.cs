using static Protocol.SlotGroup12.FeatureConstants;
using static Protocol.SlotGroup12.SlotConstants;

namespace Protocol.Models;

/// <summary>A machine without lines, on which each sweet pays its own amount. The higher the bet, the more reels are open.</summary>
public sealed record SugarvaleModel : MachineModel
{
    /// <summary>The key in <see cref="Figures.Parts"/> for what sweets pay in paid spins.</summary>
    public const string PrizePart = "prizes";

    public const string RespinStrips = "respins";

    /// <summary>The symbol ids of the board that a new player sees before the first spin.</summary>
    public required int[] ShopWindow { get; init; }

    /// <summary>The tiers of bets, the lowest first. The first tier opens one reel, and each further tier one more.</summary>
    public required ReelTier[] Tiers { get; init; }

    public required SweetPrize[] Prizes { get; init; }
    public required WhiskRule Whisk { get; init; }
    public required PickRule Pick { get; init; }

    /// <summary>Returns the index of a bet's tier: the last one that starts at this bet or below, or the first if there is none.</summary>
    public int TierAt(long bet)
    {
        int tier = Tiers.Length - 1;
        while (tier > 0 && bet < Tiers[tier].Bet)
            tier--;
        return tier;
    }

    public override IEnumerable<string> FindErrors()
    {
        foreach (string error in base.FindErrors())
            yield return error;

        if (Tiers.Length != Reels || Tiers[^1].Strips != PaidStrips || Tiers.Zip(Tiers.Skip(1)).Any(pair => pair.First.Bet >= pair.Second.Bet))
            yield return $"there must be a tier for each reel, with rising bets, and the last must use the strips '{PaidStrips}'";
        if (!Tiers.SelectMany(tier => new[] { tier.Strips, tier.FreeStrips }).Append(RespinStrips).All(Strips.ContainsKey))
            yield return "the strips of a tier or of the respins are missing";
        else if (Strips.Where(strips => strips.Key != PaidStrips).Any(strips => strips.Value.Any(strip => strip.Contains(CHERRY_SYMBOL_ID))))
            yield return $"only the strips '{PaidStrips}' can contain cherries";
        if (ShopWindow.Length != Positions || ShopWindow.Except(Symbols.Select(symbol => symbol.Id)).Any())
            yield return "the shop window, a new player's first board, must have a known symbol in each cell";
        if (Prizes.Any(prize => !prize.Odds.IsValid) || !Whisk.Spins.IsValid)
            yield return "prizes and the whisk need as many weights as values, all above 0";
        if (new[] { Whisk.OneIn, Whisk.OneInFree, Pick.JackpotOneIn }.Min() < 1 || Pick.Cherries <= Positions)
            yield return "odds must be above 0, and the meter must need more cherries than one board can show";
        var shown = SlotGroup12.FeatureConstants.Tiers.Zip(JACKPOT_SYMBOL_IDS);
        if (!Jackpots.Select(jackpot => (jackpot.Name, jackpot.Symbol ?? 0)).SequenceEqual(shown))
            yield return $"there must be five jackpots, {FEATURE_TYPE_MINI} to {FEATURE_TYPE_SUPER}, each with its lollipop";
    }
}

/// <param name="Bet">The lowest bet of the tier.</param>
/// <param name="Strips">The name of the strips for paid spins. On closed reels, they contain only sugar, which pays nothing.</param>
/// <param name="FreeStrips">The name of the strips for free spins.</param>
public sealed record ReelTier(long Bet, string Strips, string FreeStrips);

/// <param name="Odds">What the sweet can pay, in units.</param>
public sealed record SweetPrize(int Symbol, Odds Odds);

/// <param name="OneIn">On average, one in this many paid spins lands a whisk, on one of the open reels.</param>
/// <param name="OneInFree">On average, one in this many free spins lands a whisk.</param>
/// <param name="Spins">How many free spins a whisk can bring.</param>
public sealed record WhiskRule(int OneIn, int OneInFree, Odds Spins);

/// <param name="Cherries">How many cherries fill the meter.</param>
/// <param name="JackpotOneIn">On average, one in this many respins lands the jackpot that the player has picked.</param>
public sealed record PickRule(int Cherries, int JackpotOneIn);
