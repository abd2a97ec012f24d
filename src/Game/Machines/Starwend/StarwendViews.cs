using Protocol.Models;
using Slot.Kit;
using static Protocol.SlotGroup4.SlotConstants;
using static Slot.Kit.ScreenPlace;
using static Slot.Machines.Starwend.StarwendArt;

namespace Slot.Machines.Starwend;

public sealed class Starwend_GameModeLoadingUI() : GameModeLoadingUI(
    "The alien in the middle unlocks every energy cell",
    new Backdrop(Content.Get<Sprite>(Scenery.Stars(Sky.Orbit))),
    new Image(Loading.Cast) { Position = At(960, 620) },
    new Image(Loading.Logo) { Position = At(960, 210) });

public sealed class Starwend_GameRulesPopup(StarwendModel model) : GameRulesPopup(PayTable.Look, Pages(new(PayTable.Look), model))
{
    private static (string, Node)[] Pages(PayPages pages, StarwendModel model)
    {
        var figures = model.Figures;
        var (run, bonus) = (model.FreeSpins, model.Bonus);
        string wild = Symbols.Face(model.Symbol(WILD_SYMBOL_ID).Name);
        return
        [
            .. pages.Symbols(model, Symbols.Face),
            .. pages.Features(
                "Free spins and the bonus game play at the bet that won them. If you leave, they wait for you.",
                new("WILD", $"Lands only in the middle, 1 time in {model.WildOneIn}, and stands for every symbol that pays on a line. "
                    + "Every throw at a rocket is a new chance: no charge is saved up.", wild),
                new("ENERGY CELLS AND CAPSULES", $"They land locked, and pay only with the wild: each cell {Range(model.Scatters)} your bet, "
                    + "each capsule its jackpot.", PayTable.Cell, PayTable.Capsule(Tier.Mega)),
                new("FREE SPINS", $"1 wild in {run.OneIn} launches the left rocket: {run.Spins} free spins, through which the wild stays. "
                    + $"1 in {run.OneIn} of them launches it again, for {run.MoreSpins} more.", wild)),
            .. pages.Rules("BONUS GAME", "All that was collected is paid at the end.",
                $"Outside free spins, 1 wild in {bonus.OneIn} launches the right rocket. You begin with {bonus.FirstCells} held cells "
                + $"and {bonus.Game.Respins} respins.",
                $"On each respin, {bonus.Game.LandsPerMille / 10m:0.#}% of the free portholes catch a cell of {Range(bonus.Game.Prizes)} your bet, "
                + $"or a capsule. It stays, and the respins go back to {bonus.Game.Respins}.",
                $"On 1 respin in {bonus.WildOneIn} the wild lands in the middle, and collects every cell and capsule. They stay on the board.",
                "When the respins run out or the board is full, all are collected once more."),
            pages.Jackpots(model, jackpot => PayTable.Capsule(TierNamed(jackpot.Name)), "A capsule pays each time that it is unlocked or collected."),
            .. pages.Lines(model),
            pages.Odds(
                model,
                new("Any prize", OddsRow.InHundred(figures.HitRate), Symbols.Face("robot")),
                new("Your bet or more", OddsRow.InHundred(figures.BetReturnedRate), Symbols.Face("dog")),
                new("Free spins", OddsRow.OneIn(figures.Parts[PartFigures.FreeSpins]), wild),
                new("Bonus game", OddsRow.OneIn(figures.Parts[PartFigures.BonusGame]), PayTable.Cell)),
        ];

        string Range(HeldPrize[] prizes)
        {
            decimal[] bets = [.. prizes.Where(prize => prize.Symbol == SCATTER_COIN_SYMBOL_ID).Select(prize => (decimal)prize.Value / model.Unit)];
            return $"{bets.Min():0.##} to {bets.Max():0.##} times";
        }
    }
}
