using Slot.Reels;
using SlotMachine.Core.SM5.SO.Settings;

namespace Slot.Kit;

/// <summary>Stands in for a symbol, above the frame, and plays one of its clips.</summary>
public abstract class StandIn : PooledEffect
{
    protected StandIn()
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

/// <summary>One of the scatters that start a run.</summary>
public abstract class ScatterEffect : StandIn
{
    public Flow Celebrate() => Show(async () =>
    {
        AnimationHandler.ChangeAnimationState("Win");
        await GameSeconds(Slot.SlotSettings.WinShowTime);
    });
}

/// <summary>A gift opens, tells its coins, and counts them into the bar.</summary>
public abstract class GiftEffect : StandIn
{
    private const float ValueAnimTime = 0.5f, DelayReleaseTime = 0.5f, GlowDegreesPerSecond = -40;

    private readonly Image light;
    private readonly string clip, sound;

    /// <param name="glow">The address of the light that turns behind a gift that has told its amount.</param>
    /// <param name="sound">An address.</param>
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

    /// <summary>The bar begins to count this gift.</summary>
    protected virtual void OnCounting(GameplayMenu bar) { }

    /// <summary>A gift without coins shows itself, whatever its cell has landed on.</summary>
    private Flow StayShut()
    {
        var gift = ((SM5_Symbols)Slot.SlotSettings.Symbols).GetGiftSpinSymbol();
        AnimationHandler.SetDataAsset(gift.Puppet, gift.SkinName);
        return Flow.Done;
    }
}
