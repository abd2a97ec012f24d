using Slot.Reels;
using SlotMachine.Core.SM5.SO.Settings;

namespace Slot.Kit;

/// <summary>An effect that replaces a cell's symbol with the symbol's puppet, in front of the board's frame, to play one of its clips.</summary>
public abstract class SymbolPuppetEffect : PooledEffect
{
    protected SymbolPuppetEffect()
    {
        Order = BoardOrder.OnCell(BoardOrder.Winners);
        Add(AnimationHandler);
    }

    public SkeletonAnimationHandler AnimationHandler { get; } = new();

    public override void Spawn(Board slot, ReelCell slotSymbol)
    {
        base.Spawn(slot, slotSymbol);
        slotSymbol.HideSymbol();
        AnimationHandler.SetDataAsset(slotSymbol.Symbol.Puppet, slotSymbol.Symbol.SkinName);
    }
}

/// <summary>Plays the win clip of a scatter that starts free spins.</summary>
public abstract class ScatterEffect : SymbolPuppetEffect
{
    public Flow Celebrate() => Show(async () =>
    {
        AnimationHandler.ChangeAnimationState("Win");
        await GameSeconds(Slot.SlotSettings.WinShowTime);
    });
}

/// <summary>Opens a gift, shows its coins, and adds them to the win on the bar.</summary>
public abstract class GiftEffect : SymbolPuppetEffect
{
    private const float ValueAnimTime = 0.5f, DelayReleaseTime = 0.5f, GlowDegreesPerSecond = -40;

    private readonly Image light;
    private readonly string clip, sound;

    /// <param name="glow">The address of the light that rotates behind an open gift.</param>
    /// <param name="sound">The address of the sound with which the gift opens.</param>
    protected GiftEffect(string clip, string sound, TextSpriteRenderer valueText, string glow)
    {
        this.clip = clip;
        this.sound = sound;
        valueText.Order = BoardOrder.HeldWilds - BoardOrder.Winners;
        Add(light = new(glow) { IsAdditive = true, Order = -1, With = [new Turning(Stage.GameTime, GlowDegreesPerSecond)] });
        Add(ValueText = valueText);
    }

    public TextSpriteRenderer ValueText { get; }

    public override void Spawn(Board slot, ReelCell slotSymbol)
    {
        base.Spawn(slot, slotSymbol);
        light.Active = false;
        ValueText.Active = false;
    }

    public Flow Open(SantaGiftFeatureValue gift) => gift.GiftValue == 0 ? StayShut() : Show(async () =>
    {
        ValueText.SetAmount(gift.GiftValue, AmountFormat.Short(1));
        AnimationHandler.ChangeAnimationState(clip);
        SoundManager.I?.PlayInCacheAudioClip(sound);
        OnOpening();
        await GameSeconds(Slot.SlotSettings.WinShowTime - ValueAnimTime);

        light.Active = true;
        ValueText.Active = true;
        await GameSeconds(ValueAnimTime).Animate(0, 1, scale => light.Scale = ValueText.Scale = scale, Ease.OutBack);
        if (GiftWinController.Bar is { } bar)
        {
            OnCounting(bar);
            bar.ShowMessageWin(gift.FreeSpinAmount + gift.GiftValue, gift.FreeSpinAmount, isTween: true);
        }
        await GameSeconds(DelayReleaseTime);
    });

    protected virtual void OnOpening() { }

    /// <summary>Called when the bar starts to add the coins of this gift.</summary>
    protected virtual void OnCounting(GameplayMenu bar) { }

    /// <summary>Shows a gift without coins, which stays closed. Uses the puppet of the gift, since the cell may show another symbol.</summary>
    private Flow StayShut()
    {
        var gift = ((SM5_Symbols)Slot.SlotSettings.Symbols).GetGiftSpinSymbol();
        AnimationHandler.SetDataAsset(gift.Puppet, gift.SkinName);
        return Flow.Done;
    }
}
