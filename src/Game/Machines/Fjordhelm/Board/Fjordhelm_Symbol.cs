using Protocol.Models;
using Slot.Kit;
using Slot.Reels;
using SlotMachine.Core.SM9;
using SlotMachine.Core.SM9.Model;
using SlotMachine.Core.SM9.SO.Settings;
using static Slot.Machines.Fjordhelm.FjordhelmArt;

namespace Slot.Machines.Fjordhelm;

/// <summary>What a symbol sounds like. Of those that have won, the highest chooses the sound.</summary>
public enum Fjordhelm_SymbolSoundType { None, Normal, Dragon, Wild }

public sealed class Fjordhelm_Symbol : SM9_Symbol
{
    public Fjordhelm_Symbol(SymbolModel symbol)
    {
        Id = symbol.Id;
        Name = symbol.Name;
        Symbols.Dress(this);
        SymbolSoundType = symbol switch
        {
            { Wild: true } => Fjordhelm_SymbolSoundType.Wild,
            { Name: "dragon" } => Fjordhelm_SymbolSoundType.Dragon,
            { Pays: [] } => Fjordhelm_SymbolSoundType.None,
            _ => Fjordhelm_SymbolSoundType.Normal,
        };
    }

    public Fjordhelm_SymbolSoundType SymbolSoundType { get; }
}

/// <summary>What a wild pays in a series.</summary>
public sealed class RepeatWinValue(LargeNumber amount) : SM9_FeatureValue
{
    /// <summary>With decimals: a wild that pays 1,950,000 must not read 1M.</summary>
    public string Text => AmountFormat.Short(2).Text(amount).ToUpperInvariant();
}

/// <summary>A cell. In a series, a wild tells what it pays.</summary>
public sealed class Fjordhelm_SlotSymbol : SM9_SlotSymbol
{
    private const float PopSeconds = 0.25f;

    private readonly TextSpriteRenderer repeatWin = new(Digits.Amount) { FontSize = 44, MaxWidth = 164 };
    private readonly Box plate = new(Sparkles.Gold, corner: 16)
    {
        Y = -66, Size = new(196, 62), Active = false, IgnoresClips = true, Order = BoardOrder.OnCell(BoardOrder.HeldWilds),
    };

    public Fjordhelm_SlotSymbol()
    {
        plate.Add(new Box(Ink, corner: 13) { Size = new(188, 54), Children = [repeatWin] });
        Add(plate);
    }

    public override void ShowWin(WinData winData) => ShowAllPrivateWinBehavior();

    public override void ShowAllPrivateWinBehavior() => this.ShowWinEffects();

    public override async Flow ShowWinFeature(string featureType, FeatureValue? featureValue = null)
    {
        ShowAllPrivateWinBehavior();
        if (featureValue is not RepeatWinValue value)
            return;
        repeatWin.Text = value.Text;
        plate.Active = true;
        plate.Scale = 0;
        await plate.ScaleTo(1, GameSeconds(PopSeconds), Ease.OutBack);
    }

    public override void ReleaseWinObject()
    {
        base.ReleaseWinObject();
        plate.Active = false;
    }
}
