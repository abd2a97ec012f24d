using Protocol.Models;
using Slot.Kit;
using static Protocol.SlotGroup3.FeatureConstants;
using static Protocol.SlotGroup3.SlotConstants;
using static Slot.Machines.Dustridge.DustridgeArt;

namespace Slot.Machines.Dustridge;

public sealed class Dustridge_GameModeLoadingUI() : GameModeLoadingUI(
    "Two coins or more each turn a wheel",
    new DustridgeBackdrop(),
    new Image(Loading.Cast) { Y = -60 },
    new Image(Loading.Logo) { Y = 350, Scale = 0.82f });

public sealed class Dustridge_PayTable(DustridgeModel model) : GameRulesPopup(PayTable.Look, Pages(new(PayTable.Look), model))
{
    private static (string, Node)[] Pages(PayPages pages, DustridgeModel model)
    {
        const int OfAKind = DustridgeModel.StonesOfAKind;
        var figures = model.Figures;
        string[] best = [.. PayPages.Paying(model).Select(symbol => Symbols.Face(symbol.Name))];
        double meanInBets = 2.0 * model.CoinWheels[0].Values.Sum() / DustridgeModel.CoinSegments / DustridgeModel.PointsPerBet;
        string picks = PayWords.Listed(model.Picks, "or");
        string dynamite = PayWords.Listed([.. model.Picks.Select((_, more) => DustridgeModel.DynamiteNeeded + more)], "or");
        return
        [
            .. pages.Symbols(model, Symbols.Face),
            .. pages.Features(
                "If you leave the gold lock, it waits for you.",
                new("WILD", $"Stands for every symbol that pays, on reels {PayWords.ReelsWith(model, SYMBOL_WILD_ID)}.", Face(SYMBOL_WILD_ID)),
                new("COINS", $"{DustridgeModel.CoinsNeeded} or more coins anywhere each turn a wheel.", Face(SYMBOL_COIN_ID)),
                new("THE GOLD LOCK", $"{dynamite} sticks of dynamite anywhere give {picks} picks of nine stones.", Face(SYMBOL_SCATTER_ID))),
            .. pages.Rules("THE COINS", $"All wheels are added up. Every {DustridgeModel.PointsPerBet} points pay your bet once.",
                $"The lowest bet lights 1 kind of wheel, and each higher bet lights one more, up to {model.CoinWheels.Length}.",
                "Each coin turns one of the kinds that are lit. All are equally likely, and so are the segments of a wheel.",
                "ALL pays the other segments of its wheel together.",
                $"Every kind pays {meanInBets:0.#} bets on average. The later ones are more uneven."),
            .. pages.Rules("THE GOLD LOCK", "The gold lock is played at the bet of the spin that opened it.",
                $"Of the nine stones, {OfAKind} are bronze, {OfAKind} gold and {OfAKind} diamond.",
                "Each stone is a pointer on the wheel of its kind, and pays the segment that it shows. All segments are equally likely, each once.",
                "Bronze and gold are added up. Diamonds are added up too, and multiply the rest.",
                $"Every {DustridgeModel.PointsPerBet} points of the result pay your bet once."),
            pages.Ways(model),
            pages.Odds(
                model,
                new("Any prize", OddsRow.InHundred(figures.HitRate), best[1]),
                new("Your bet or more", OddsRow.InHundred(figures.BetReturnedRate), best[0]),
                new("The coins", OddsRow.OneIn(figures.Parts[DustridgeModel.CoinsPart]), Face(SYMBOL_COIN_ID)),
                new("The gold lock", OddsRow.OneIn(figures.Parts[PartFigures.BonusGame]), Face(SYMBOL_SCATTER_ID))),
        ];

        string Face(int id) => Symbols.Face(model.Symbol(id).Name);
    }
}
