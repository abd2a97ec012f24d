using Protocol.Models;
using Slot.Kit;
using static Slot.Machines.Orchardine.OrchardineArt;

namespace Slot.Machines.Orchardine;

public sealed class Orchardine_Symbol(SymbolModel symbol, Group1Model model) : Group1Symbol(symbol, model, Symbols)
{
    public const int SLOT_SYMBOL_BAR_ID = 0;
}

public sealed class Orchardine_SlotSymbol() : Group1Cell(CoinValue())
{
    internal static TextSpriteRenderer CoinValue() => new(Skin.Digits.White) { FontSize = 52, MaxWidth = 140, Y = 4 };
}
