using Protocol.Models;
using Slot.Kit;
using static Protocol.Models.FjordhelmModel;
using static Protocol.SlotGroup9.SlotConstants;
using static Slot.Kit.PayWords;
using static Slot.Machines.Fjordhelm.FjordhelmArt;

namespace Slot.Machines.Fjordhelm;

public sealed class Fjordhelm_GameModeLoadingUI() : GameModeLoadingUI(
    "Win through the burning shield, and every wild pays it again",
    new FjordhelmBackdrop(),
    new Image(Loading.Cast) { Y = -30 },
    new Image(Loading.Logo) { Y = 350 });

public sealed class Fjordhelm_PayTable(FjordhelmModel model) : GameRulesPopup(PayTable.Look, Pages(new(PayTable.Look), model))
{
    private static (string, Node)[] Pages(PayPages pages, FjordhelmModel model)
    {
        var figures = model.Figures;
        var pick = figures.Parts[PartFigures.BonusGame];
        var jackpotOdds = model.Jackpots.ToDictionary(tier => tier.Name, tier => pick with { OneIn = pick.OneIn / model.ChanceOf(tier) });
        string hatchlings = string.Join(", ", model.Jackpots.Zip(model.Hatchlings, (tier, eggs) => $"{eggs} {tier.Name}"));
        return
        [
            .. pages.Symbols(model, Symbols.Face),
            .. pages.Features(
                "If you leave a feature, it waits for you.",
                new("WILD", $"Both shields stand for every symbol that pays. They appear on reels {ReelsWith(model, SLOT_SYMBOL_WILD1_ID)}, "
                    + $"the burning one only on reel {ReelsWith(model, SLOT_SYMBOL_WILD2_ID)}.",
                    Symbols.Face("wild"), Symbols.Face("wild-fire")),
                new("FREE SPINS", $"A line that wins through the burning shield brings a series of {model.SeriesSpins} free spins.",
                    Symbols.Face("wild-fire")),
                new("DRAGON EGGS", $"{EggsNeeded} or more anywhere open the cave. Hatch eggs until {OfAKind} hatchlings are of one kind, "
                    + "and win their jackpot.", Symbols.Face("egg"))),
            .. pages.Rules(
                "REPEAT WIN", "Free spins are played on reels of their own, at the bet that won them.",
                $"The line wins of the spin that brings a series are its repeat win. It is at least {model.LeastRepeatBets} × your bet.",
                "In the series, every wild on the reels pays the repeat win, whether or not it is part of a line. Lines pay as usual.",
                "A series that is won during free spins waits for its turn, with a repeat win of its own.",
                "Free spins can win the dragon eggs, too."),
            pages.Jackpots(model with { Figures = figures with { Parts = jackpotOdds } }, tier => Symbols.Face(model.Symbol(tier.Symbol!.Value).Name),
                $"The {Eggs} eggs are shuffled, and hold {hatchlings}."),
            .. pages.Lines(model),
            pages.Odds(
                model,
                new("Any prize", OddsRow.InHundred(figures.HitRate), Symbols.Face("maiden")),
                new("Your bet or more", OddsRow.InHundred(figures.BetReturnedRate), Symbols.Face("chieftain")),
                new("Free spins", OddsRow.OneIn(figures.Parts[PartFigures.FreeSpins]), Symbols.Face("wild-fire")),
                new("Dragon eggs", OddsRow.OneIn(pick), Symbols.Face("egg"))),
        ];
    }
}
