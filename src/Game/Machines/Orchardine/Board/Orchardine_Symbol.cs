using Protocol.Models;
using Slot.Kit;
using static Slot.Machines.Orchardine.OrchardineArt;

namespace Slot.Machines.Orchardine;

public sealed class Orchardine_Symbol : Group1Symbol
{
    public const int SLOT_SYMBOL_BAR_ID = 0;

    public Orchardine_Symbol(SymbolModel symbol, Group1Model model) : base(symbol, model)
    {
        IconSprite = Content.Get<Sprite>(Symbols.Face(Name));
        BlurredSprite = Content.Get<Sprite>(Symbols.Blurred(Name));
        Puppet = Content.Get<Puppet>(Symbols.Puppet(Name));
    }
}

public sealed class Orchardine_SlotSymbol() : Group1Cell(CoinValue())
{
    internal static TextSpriteRenderer CoinValue() => new(Skin.Digits.White) { FontSize = 52, MaxWidth = 140, Position = Symbols.CoinValuePlace };
}
