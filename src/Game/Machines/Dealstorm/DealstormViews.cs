using Protocol.Models;
using Slot.Kit;
using static Protocol.SlotGroup13.SlotConstants;
using static Slot.Kit.ScreenPlace;
using static Slot.Machines.Dealstorm.DealstormArt;

namespace Slot.Machines.Dealstorm;

public sealed class Dealstorm_GameModeLoadingUI() : GameModeLoadingUI(
    "Fill a bag, and its lightning runs through the chips",
    new Backdrop(Content.Get<Sprite>(Scenery.Saloon)),
    new Image(Loading.Cast) { Position = At(960, 640) },
    new Image(Loading.Logo) { Position = At(960, 186), Scale = 0.84f });

public sealed class Dealstorm_GameRulesPopup(DealstormModel model) : GameRulesPopup(PayTable.Look, Pages(new(PayTable.Look), model))
{
    private static (string, Node)[] Pages(PayPages pages, DealstormModel model)
    {
        var figures = model.Figures;
        var (small, tall) = (model.Small, model.Tall);
        int[] chips = [.. small.Game.Prizes.Concat(tall.Game.Prizes).Select(prize => prize.Value / model.Unit)];
        return
        [
            .. pages.Symbols(model, Cards.Face),
            .. pages.Features(
                "The bonus game plays at the bet that won it. If you leave, it waits for you.",
                new("WILD", $"Lands only in the middle, 1 time in {model.WildOneIn}, and stands for every card that pays.", Card(WILD_SYMBOL_ID)),
                new("TOKENS", $"Each flies to its bag, and fills it 1 time in {model.FillsOneIn}. Then the bags of all tokens on the table fill too. "
                    + "How full a bag looks changes no chance.", Card(AROUND_PRIZE_SYMBOL_ID), Card(ALL_PRIZE_SYMBOL_ID)),
                new("FULL BAGS", $"One opens the small board with {small.FirstChips} chips, several the tall one with {tall.FirstChips}. "
                    + $"A chip is worth {chips.Min()} to {chips.Max()} times your bet.", Piece(SCATTER_COIN_SYMBOL_ID))),
            .. pages.Rules("BONUS GAME", "Only what a power hits is paid, and jackpots. All of it is paid at the end.",
                $"You have {FREESPIN_MAX} respins. What lands stays, and sets them back to {FREESPIN_MAX}. A full board ends the game.",
                $"On each respin {Lands(small)} of the free cells catch a piece; on the tall board {Lands(tall)}.",
                "The first respin brings the power of each full bag. "
                    + $"Later, {model.PowersPerCent} in 100 pieces that are not tokens are such powers.",
                "A power pays every chip in its reach, even one hit before. Powers and tokens become chips once they have paid."),
            .. pages.Features(
                "Powers that land together strike one after the other.",
                new("RING", "Strikes the cells around it.", Piece(AROUND_POWER_SYMBOL_ID)),
                new("CROSS", "Strikes its row and its column.", Piece(CROSS_POWER_SYMBOL_ID)),
                new("GRID AND SUN", "Both strike the whole small board. On the tall one, the grid strikes its own half and the sun all of it.",
                    Piece(GRID_POWER_SYMBOL_ID), Piece(ALL_POWER_SYMBOL_ID))),
            pages.Jackpots(model, jackpot => Piece(jackpot.Symbol!.Value),
                "A token on a bonus board pays once, and takes the pool."),
            pages.Ways(model),
            pages.Odds(
                model,
                new("Any prize", OddsRow.InHundred(figures.HitRate), Cards.Face("jack")),
                new("Your bet or more", OddsRow.InHundred(figures.BetReturnedRate), Cards.Face("queen")),
                new("Small board", OddsRow.OneIn(figures.Parts[DealstormModel.SmallPart]), Piece(AROUND_POWER_SYMBOL_ID)),
                new("Tall board", OddsRow.OneIn(figures.Parts[DealstormModel.TallPart]), Piece(ALL_POWER_SYMBOL_ID))),
        ];

        string Card(int id) => Cards.Face(model.Symbol(id).Name);

        string Piece(int id) => Pieces.Face(model.Symbol(id).Name);

        static string Lands(ChipBoard board) => $"{board.Game.LandsPerMille / 10m:0.#}%";
    }
}
