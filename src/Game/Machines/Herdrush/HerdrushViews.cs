using Protocol.Models;
using Slot.Kit;
using static Protocol.SlotGroup15.Herdrush_Constants;
using static Slot.Machines.Herdrush.HerdrushArt;

namespace Slot.Machines.Herdrush;

public sealed class Herdrush_GameModeLoadingUI() : GameModeLoadingUI(
    "Three rosettes start the race: pick your buffalo",
    new HerdrushBackdrop(),
    new Image(Loading.Cast) { Y = -60 },
    new Image(Loading.Logo) { Y = 350, Scale = 0.82f });

public sealed class Herdrush_PayTable(HerdrushModel model) : GameRulesPopup(PayTable.Look, Pages(new(PayTable.Look), model))
{
    private static (string, Node)[] Pages(PayPages pages, HerdrushModel model)
    {
        var figures = model.Figures;
        string[] best = [.. PayPages.Paying(model).Select(symbol => Symbols.Face(symbol.Name))];
        string prizes = string.Join(", ", model.Places.Select((bets, place) => $"{RacePlace.Of(place + 1, model).Text} ×{bets}"));
        return
        [
            .. pages.Symbols(model, Symbols.Face),
            .. pages.Features(
                "Free spins have reels of their own, without rosettes. If you leave a feature, it waits for you.",
                new("WILD",
                    $"Stands for every symbol that pays, on reels {PayWords.ReelsWith(model, WILD_SYMBOL_ID)}. "
                    + "In free spins it stays on its reel, one on each, and pops up in a random row on every spin.", Face(WILD_SYMBOL_ID)),
                new("FREE SPINS",
                    $"{model.Needed} or more bells anywhere give {model.FreeSpins} free spins. During free spins they give {model.ExtraSpins} more.",
                    Face(FREE_SPIN_SYMBOL_ID)),
                new("THE RACE", $"{model.Needed} or more rosettes anywhere start the race, which always pays.", Face(SCATTER_SYMBOL_ID))),
            .. pages.Rules("THE RACE", "The race is played at the bet of the spin that started it.",
                $"Pick one of {HerdrushModel.Runners} buffalo. Every place is equally likely, whichever you pick.",
                $"Its place pays a multiple of your bet: {prizes}.",
                "If your buffalo snatches a horseshoe from the track, you win that jackpot as well.",
                "Place and jackpot are drawn before the start. A horseshoe that another buffalo gets is only for show."),
            pages.Jackpots(model, jackpot => Race.Item(jackpot.Name),
                $"Won in the race: about {model.Jackpots.Sum(jackpot => 100.0 / jackpot.OneIn):0} in 100 races bring one."),
            pages.Ways(model),
            pages.Odds(
                model,
                new("Any prize", OddsRow.InHundred(figures.HitRate), best[1]),
                new("Your bet or more", OddsRow.InHundred(figures.BetReturnedRate), best[0]),
                new("Free spins", OddsRow.OneIn(figures.Parts[PartFigures.FreeSpins]), Face(FREE_SPIN_SYMBOL_ID)),
                new("The race", OddsRow.OneIn(figures.Parts[PartFigures.BonusGame]), Face(SCATTER_SYMBOL_ID))),
        ];

        string Face(int id) => Symbols.Face(model.Symbol(id).Name);
    }
}
