using Protocol.Models;
using Slot.Kit;
using static Protocol.Models.HalvenmoorModel;
using static Slot.Machines.Halvenmoor.HalvenmoorArt;

namespace Slot.Machines.Halvenmoor;

public sealed class Halvenmoor_GameModeLoadingUI() : GameModeLoadingUI(
    "Call sun or moon: the higher a coin climbs, the more it pays",
    new HalvenmoorBackdrop(Room.Study),
    new Image(Loading.Cast) { Y = -92, Scale = 0.85f },
    new Image(Loading.Logo) { Y = 310 });

public sealed class Halvenmoor_PayTable(HalvenmoorModel model) : GameRulesPopup(PayTable.Look, Pages(new(PayTable.Look), model))
{
    private static (string, Node)[] Pages(PayPages pages, HalvenmoorModel model)
    {
        var figures = model.Figures;
        var tower = figures.Parts[PartFigures.BonusGame];
        var multipliers = model.Symbols.Where(symbol => symbol.Factor > 1).ToArray();
        int[] wilds = [.. model.Symbols.Where(symbol => symbol.Wild).Select(symbol => symbol.Id)];
        return
        [
            .. pages.Symbols(model, Symbols.Face),
            .. pages.Features(
                "If you leave a feature, it waits for you.",
                new("WILD", $"Stands for every symbol that pays. It appears on reels {PayWords.ReelsWith(model, wilds)}.", Symbols.Face("wild")),
                new("FREE SPINS", $"{Needed} or more seals anywhere bring {model.FreeSpins} free spins, or {model.ExtraSpins} more during them.",
                    Symbols.Face("seal")),
                new("COIN TOWER", $"{Needed} or more coins anywhere open the tower.", Symbols.Face("coin"))),
            pages.IllustratedRules(
                "FREE SPINS", "Free spins are played on reels of their own, at the bet that won them.",
                new RowLayout(gap: 80) { Children = [.. multipliers.Select(MultiplierWild)] },
                $"In free spins, these wilds multiply their lines by {PayWords.Listed([.. multipliers.Select(wild => wild.Factor)], "or")}.",
                "A line with several such wilds takes the largest multiplier.",
                "Free spins can win the tower, too. It is played before the next free spin."),
            .. pages.Rules(
                "COIN TOWER", "The coins are fair, so either call is worth the same.",
                $"The tower begins with {model.TowerCoins} coins. On each floor, call sun or moon, and all coins in play are flipped.",
                "Coins that show your call stay on that floor. The others climb.",
                $"From the ground up, each coin that stays pays {PayWords.Listed(model.Floors[..^1], "or")} × your bet.",
                $"Each coin that reaches the roof pays {model.Floors[^1]} × your bet.",
                $"SUPER FLIP: above a bet of {model.SuperFlipAbove:N0} the tower has {model.SuperFlipCoins} coins, but is won less often. "
                    + "The return is the same."),
            .. pages.Lines(model),
            pages.Odds(
                model,
                new("Any prize", OddsRow.InHundred(figures.HitRate), Symbols.Face("knight")),
                new("Free spins", OddsRow.OneIn(figures.Parts[PartFigures.FreeSpins]), Symbols.Face("seal")),
                new("Coin tower", OddsRow.OneIn(tower), Symbols.Face("coin")),
                new("Tower with super flip", OddsRow.OneIn(tower with { OneIn = model.SuperFlipOneIn }), Tower.Icon)),
        ];
    }

    private static Image MultiplierWild(SymbolModel wild)
    {
        var factor = new TextSprite(Digits.Multiply) { Text = new HalvenmoorWild_Symbol(wild).MultiplyTxt };
        return new(Symbols.Face(wild.Name)) { Children = [new Image(Book.Multiply) { Y = Halvenmoor_SlotSymbol.MultiplierY, Children = [factor] }] };
    }
}
