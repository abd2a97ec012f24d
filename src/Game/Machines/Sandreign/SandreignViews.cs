using Protocol.Models;
using Slot.Kit;
using static Protocol.SlotGroup2.Sandreign_Constants;
using static Slot.Machines.Sandreign.SandreignArt;

namespace Slot.Machines.Sandreign;

public sealed class Sandreign_GameModeLoadingUI() : GameModeLoadingUI(
    "Three keys open the tomb: fill its niches for the grand",
    new SandreignBackdrop(),
    new Image(Loading.Cast) { Position = ScreenPlace.At(960, 650) },
    new Image(Loading.Logo) { Position = ScreenPlace.At(960, 230) });

public sealed class Sandreign_PayTable(SandreignModel model) : GameRulesPopup(PayTable.Look, Pages(new(PayTable.Look), model))
{
    private static (string, Node)[] Pages(PayPages pages, SandreignModel model)
    {
        var parts = model.Figures.Parts;
        var tomb = model.Tomb;
        string keyReels = PayWords.ReelsWith(model, SpecialSymbolID);
        double urnShare = 1 - (double)tomb.Prizes.Where(prize => prize.Symbol == NormalSymbolID).Sum(prize => prize.Weight)
            / tomb.Prizes.Sum(prize => prize.Weight);
        return
        [
            .. pages.Symbols(model, Symbols.Face),
            .. pages.Features(
                "Respins have reels of their own, without keys and discs. If you leave a feature, it waits for you.",
                new("WILD", $"Stands for every symbol that pays, on reels {PayWords.ReelsWith(model, WildSymbolID)}.", Face(WildSymbolID)),
                new("RESPINS",
                    $"{model.DiscsNeeded} or more sun discs show ×{PayWords.Listed(model.Discs.Values, "or")} each, and add up. "
                    + "The reels respin until a line wins, and every miss adds 1. That win is multiplied.", Face(MultiplierSymbolID)),
                new("THE TOMB", $"Keys on reels {keyReels} open the tomb, which always pays. The jar sells it for {model.Price} bets. "
                    + "Most tombs pay less, a few much more.",
                    Face(SpecialSymbolID))),
            .. pages.Rules("THE TOMB", "Won or bought, it is the same game, at the bet of the spin that opened it.",
                $"It begins with {model.FirstCoins} coins and {tomb.Respins} spins. Whatever lands stays, and sets the spins back to {tomb.Respins}.",
                $"On each spin, each empty niche fills with a chance of {tomb.LandsPerMille / 10m:0.#}%. {urnShare * 100:0}% of what lands are urns.",
                $"Coins and urns land with {tomb.Prizes.Min(prize => prize.Value) / (decimal)model.Unit:0.#} to "
                + $"{tomb.Prizes.Max(prize => prize.Value) / (decimal)model.Unit:0.#} bets. At the end, all values are paid.",
                $"All {tomb.Board.Positions} niches filled win the grand as well: "
                + $"1 in {parts[GRAND].OneIn / parts[PartFigures.BonusGame].OneIn:0} tombs."),
            .. pages.Features(
                "New urns act row by row, and the repeaters after them.",
                Urn("booster", "Adds its value to every other coin and urn."),
                Urn("gatherer", "Adds the values of all the others to its own. They keep theirs."),
                Urn("doubler", $"Doubles {model.Doubled} of the others, chosen by chance."),
                Urn("reviver", "Lifts the smallest of the others to the largest value in the tomb."),
                Urn("repeater", "Adds its value to one of the others, chosen by chance, on this spin and on every spin after it."),
                new(GRAND, $"A full tomb pays {model.Jackpot(GRAND).Bets:N0} bets and your pool, {OddsRow.OneIn(parts[GRAND])}. "
                    + $"{model.PoolPerMille / 10m:0.#}% of every bet and every purchase goes into the pool.", TombSymbols.Face("coin"))),
            .. pages.Lines(model),
            pages.Odds(
                model,
                new("Any prize", OddsRow.InHundred(model.Figures.HitRate), Symbols.Face("falcon")),
                new("Your bet or more", OddsRow.InHundred(model.Figures.BetReturnedRate), Symbols.Face("queen")),
                new("Respins", OddsRow.OneIn(parts[SandreignModel.Respins]), Face(MultiplierSymbolID)),
                new("The tomb", OddsRow.OneIn(parts[PartFigures.BonusGame]), Face(SpecialSymbolID))),
        ];

        string Face(int id) => Symbols.Face(model.Symbol(id).Name);
    }

    private static FeatureRow Urn(string name, string rule) => new(name.ToUpperInvariant(), rule, TombSymbols.Face(name));
}
