using Slot.Kit;
using SlotMachine.Core.SM.SO.Settings;
using static Slot.Machines.Orchardine.OrchardineArt;

namespace Slot.Machines.Orchardine;

[Flags]
public enum Orchardine_PrivateWinSymbolType
{
    None = PrivateWinSymbolType.None,
    Anim = PrivateWinSymbolType.Anim,
    Outline = PrivateWinSymbolType.Outline,
    All = PrivateWinSymbolType.All,
}

public sealed class Orchardine_Symbol : LineSymbol
{
    public const int SLOT_SYMBOL_BAR_ID = 0;

    /// <summary>By id, as in the machine's model.</summary>
    private static readonly string[] Names = ["bar", "leaf", "wild", "basket", "apple", "pear", "grapes", "a", "k", "q", "j", "bonus"];

    private Orchardine_Symbol(int id, string name)
    {
        (Id, Name, IsWildFreeSpin, IsHaveValue) = (id, name, name == "leaf", name == "bonus");
        PrivateWinSymbolType = PrivateWinSymbolType.All;
        IconSprite = Content.Get<Sprite>(Symbols.Face(name));
        BlurredSprite = Content.Get<Sprite>(Symbols.Blurred(name));
        LoadedWinSkeletonDataAsset = Content.Get<Puppet>(Symbols.Puppet(name));
    }

    public static SM_Symbols Table() => new()
    {
        SymbolsDict = new(Names.Select((name, id) => KeyValuePair.Create<int, Slot.Reels.SymbolDef>(id, new Orchardine_Symbol(id, name)))),
    };
}

public sealed class Orchardine_SlotSymbol() : LineCell(CoinValue())
{
    internal static SpriteText CoinValue() => new(Skin.Digits.White) { FontSize = 52, MaxWidth = 140, Position = Symbols.CoinValuePlace };
}
