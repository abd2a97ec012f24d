using Protocol.Models;
using Slot.Kit;
using static Protocol.SlotGroup10.SlotConstants;
using static Slot.Machines.Triplume.TriplumeArt;

namespace Slot.Machines.Triplume;

public sealed class Triplume_GameModeLoadingUI() : GameModeLoadingUI(
    "Three plumes open the peacock's tail",
    new LoadingBar(Loading.Track, Loading.Fill),
    [
        new Backdrop(Content.Get<Sprite>(Scenery.Gala)),
        new Image(Loading.Cast) { Position = ScreenPlace.At(960, 570) },
        new Image(Loading.Logo) { Position = ScreenPlace.At(960, 156) },
    ]);

public sealed class Triplume_PayTable(TriplumeModel model) : GameRulesPopup(PayTable.Look, Pages(new(PayTable.Look), model))
{
    private static (string, Node)[] Pages(PayPages pages, TriplumeModel model)
    {
        var figures = model.Figures;
        string seven = Face(SYMBOL_7_ID), plume = Face(SYMBOL_PLUME_ID), cherry = Symbols.Face("cherry"), mask = Symbols.Face("mask");
        int pieces = TriplumeModel.BluePieces + TriplumeModel.RedPieces + TriplumeModel.YellowPieces + model.Jackpots.Length;
        return
        [
            .. pages.Symbols(model, Symbols.Face, "Prizes for the red line, from the left, as multiples of your total bet."),
            .. pages.Features(
                "If you leave the wheel, it waits for you.",
                new("WILD", "Stands for every symbol that pays, but not for the plume. Masks count as cherries only next to one. "
                    + "Three masks pay as three sevens.", mask),
                new("BETWEEN TWO", "A drum may rest between two faces. Then neither counts.", cherry),
                new("THE PEACOCK'S TAIL", $"Three plumes on the line open a wheel of {pieces} feathers. All are equally likely.", plume)),
            .. pages.Rules("THE PEACOCK'S TAIL", "The wheel is played at the bet of the spin that opened it.",
                $"{TriplumeModel.BluePieces} blue feathers pay {Each(model.Wheel.Blue)} times your bet.",
                $"{TriplumeModel.RedPieces} red feathers pay {Each(model.Wheel.Red)} times your bet.",
                $"{TriplumeModel.YellowPieces} yellow feathers pay {Each(model.Wheel.Yellow)} times your bet.",
                $"{model.Jackpots.Length} feathers pay a jackpot, and the pool with it. The pool is yours alone, and starts again from nothing."),
            pages.Jackpots(model, static jackpot => PayTable.Medal(jackpot.Name), "One feather of the wheel for each."),
            pages.Odds(
                model,
                new("Any prize", OddsRow.InHundred(figures.HitRate), cherry),
                new("The wheel", OddsRow.OneIn(figures.Parts[PartFigures.BonusGame]), plume),
                new("Any jackpot", OddsRow.OneIn(figures.Parts[PartFigures.Pool]), seven)),
        ];

        string Face(int id) => Symbols.Face(model.Symbol(id).Name);
    }

    private static string Each(int[] prizes) => PayWords.Listed(prizes, "or");
}
