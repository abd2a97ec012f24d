using Protocol.Models;
using Slot.Kit;
using static Slot.Machines.Cavernlux.CavernluxArt;

namespace Slot.Machines.Cavernlux;

public sealed class Cavernlux_GameModeLoadingUI() : GameModeLoadingUI(
    "Every cascade lights a higher multiplier",
    new LoadingBar(Loading.Track, Loading.Fill),
    [new CavernluxBackdrop(), new Image(Loading.Cast) { Y = -70 }, new Image(Loading.Logo) { Y = 340, Scale = 0.85f }]);

public sealed class Cavernlux_PayTable(CavernluxModel model) : GameRulesPopup(PayTable.Look, Pages(new(PayTable.Look), model))
{
    private static (string, Node)[] Pages(PayPages pages, CavernluxModel model)
    {
        var figures = model.Figures;
        string[] best = [.. PayPages.Paying(model).Select(symbol => Symbols.Face(symbol.Name))];
        string geode = Symbols.Face("geode");
        string geodes = string.Join(", ", Enumerable.Range(model.Needed, model.FreeSpins.Length));
        return
        [
            .. pages.Symbols(model, Symbols.Face),
            .. pages.Features(
                "If you leave in a chain or in free spins, they wait for you.",
                new("WILD", $"Stands for every symbol that pays, on reels 2 to {model.Reels}.", Symbols.Face("wild")),
                new("CASCADES", "Winning symbols shatter, the others fall down and new ones follow, until nothing wins any more.",
                    Cabinet.Mark(Place.Cave, step: 4, isLit: true)),
                new("FREE SPINS", $"{geodes} or more geodes anywhere at the end of a paid chain give {string.Join(", ", model.FreeSpins)} free spins.",
                    geode)),
            .. pages.Rules("MULTIPLIERS", "Cascades cost nothing. Free spins are played at the bet of the spin that won them.",
                "A spin and its cascades are a chain. Each win in it lights the next stalactite.",
                $"The steps of a paid chain pay {Ladder(model.Multipliers)}.",
                $"In free spins they pay {Ladder(model.FreeMultipliers)}.",
                "The last multiplier holds until the chain ends. Every spin begins with the first.",
                "Geodes never shatter. Free spins have reels of their own, without geodes."),
            .. pages.Lines(model),
            pages.Odds(
                model,
                new("Any prize", OddsRow.InHundred(figures.HitRate), best[1]),
                new("Your bet or more", OddsRow.InHundred(figures.BetReturnedRate), best[0]),
                new("Free spins", OddsRow.OneIn(figures.Parts[PartFigures.FreeSpins]), geode)),
        ];
    }

    private static string Ladder(int[] multipliers) => string.Join(", ", multipliers.Select(times => $"×{times}"));
}
