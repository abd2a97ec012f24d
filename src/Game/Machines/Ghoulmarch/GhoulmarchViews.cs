using Protocol.Models;
using Slot.Kit;
using static Protocol.SlotGroup14.SlotConstants;
using static Slot.Kit.ScreenPlace;
using static Slot.Machines.Ghoulmarch.GhoulmarchArt;

namespace Slot.Machines.Ghoulmarch;

public sealed class Ghoulmarch_GameModeLoadingUI() : GameModeLoadingUI(
    "Every tin soldier joins the army in the cannon",
    new FullScreenPicture { Children = [new Image(Scenery.Street(Night.Fog))] },
    new Image(Loading.Cast) { Position = At(960, 600) },
    new Image(Loading.Logo) { Position = At(960, 200) });

public sealed class Ghoulmarch_GameRulesPopup(GhoulmarchModel model) : GameRulesPopup(PayTable.Look, Pages(new(PayTable.Look), model))
{
    private static (string, Node)[] Pages(PayPages pages, GhoulmarchModel model)
    {
        var figures = model.Figures;
        var (run, patch) = (model.FreeSpins, model.Patch.Game);
        decimal[] pumpkins = [.. patch.Prizes.Select(prize => (decimal)prize.Value / model.Unit)];
        return
        [
            .. pages.Symbols(model, Symbols.Face),
            .. pages.Features(
                "If you leave, your army, your free spins and your pumpkin patch wait for you.",
                new("GHOUL", $"Lands on reels 2 to 6, and stands for every symbol that pays. {run.Needed} or more anywhere give "
                    + $"{run.Spins} free spins, and {run.NeededForMore} or more during the free spins give {run.MoreSpins} more.", Face(Ghoul)),
                new("TIN SOLDIERS", $"They gather in the cannon from spin to spin. {model.Army} of them march, and win free spins or the "
                    + "pumpkin patch: both are equally likely. If a spin has won another feature, they march after the next one. "
                    + "They rest during free spins.", Face(Soldier)),
                new("PUMPKINS", $"{model.Patch.Needed} or more on the reels open the pumpkin patch, also during free spins.", Face(Pumpkin))),
            .. pages.Rules("PUMPKIN PATCH", "What the army wins is played at the average of the bets at which its soldiers came.",
                $"The pumpkins that have opened it come along with their values. For the army it begins with {model.Patch.Needed}.",
                $"On each of {patch.Respins} respins, {patch.LandsPerMille / 10m:0.#}% of the free cells grow a pumpkin. It stays, "
                + $"and the respins go back to {patch.Respins}.",
                $"A pumpkin pays {pumpkins.Min():0.##} to {pumpkins.Max():0.##} times the bet, or the jackpot that stands on it.",
                "The patch ends when it is full or out of respins. All that stands in it is paid, and a full patch wins the Grand as well."),
            pages.Jackpots(model, jackpot => jackpot.Symbol is { } symbol ? Face(symbol) : PayTable.Grand,
                "Jackpots are won in the pumpkin patch, the Grand by filling it."),
            pages.Ways(model),
            pages.Odds(
                model,
                new("Any prize", OddsRow.InHundred(figures.HitRate), Symbols.Face("bat")),
                new("Your bet or more", OddsRow.InHundred(figures.BetReturnedRate), Symbols.Face("girl")),
                new("Free spins", OddsRow.OneIn(figures.Parts[PartFigures.FreeSpins]), Face(Ghoul)),
                new("Pumpkin patch", OddsRow.OneIn(figures.Parts[PartFigures.BonusGame]), Face(Pumpkin))),
        ];

        string Face(int id) => Symbols.Face(model.Symbol(id).Name);
    }
}
