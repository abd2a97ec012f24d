using Slot.Reels;

namespace Slot.Kit;

/// <summary>Stands in for a symbol that tells how many free spins it brings. If that is the wild, it then changes and is held.</summary>
public abstract class FreeSpinOverlay : PooledEffect
{
    protected FreeSpinOverlay(TextSpriteRenderer valueText) => Children = [AnimationHandler, ValueText = valueText];

    public SkeletonAnimationHandler AnimationHandler { get; } = new();

    public TextSpriteRenderer ValueText { get; }

    protected float ValueAnimTime { get; init; } = 0.5f;

    protected string HoldClip { get; init; } = "Change_hold";

    /// <summary>The address of what is heard when it changes into a held wild.</summary>
    protected string? ChangeSound { get; init; }

    public override void Spawn(Board slot, ReelCell slotSymbol)
    {
        base.Spawn(slot, slotSymbol);
        Order = BoardOrder.OnCell(BoardOrder.Winners);
        ValueText.Scale = 0;
        slotSymbol.HideSymbol();
        UsePuppetOf(slotSymbol.Symbol);
    }

    /// <summary>After a run the cell that it began on may be showing a win of its own.</summary>
    public override void Release()
    {
        if (SlotSymbol.Exists && !SlotSymbol.HasWinEffects)
            SlotSymbol.ShowSymbol();
        base.Release();
    }

    /// <summary>Is over when the value stands, or the overlay has been released. A wild that brings no spins has nothing to tell.</summary>
    public virtual Flow ShowValue(LargeNumber value) => Show(async () =>
    {
        if (value == 0)
            return;
        ValueText.SetAmount(value, AmountFormat.Plain);
        AnimationHandler.ChangeAnimationState("Win");
        if (SoundOf(SlotSymbol.Symbol) is { } sound)
            SoundManager.I?.PlayInCacheAudioClip(sound);
        await GameSeconds(Slot.SlotSettings.WinShowTime - ValueAnimTime);
        await ValueText.ScaleTo(1, GameSeconds(ValueAnimTime), Ease.OutBack);
    });

    public virtual Flow ChangeIntoWild() => Show(async () =>
    {
        ValueText.Scale = 0;
        AnimationHandler.ChangeAnimationState("Change");
        if (ChangeSound != null)
            SoundManager.I?.PlayInCacheAudioClip(ChangeSound);
        await GameSeconds(Slot.SlotSettings.WinShowTime);
    });

    /// <summary>Takes the look of the board's free-spin wild, whichever face its cell has.</summary>
    public void ShowHeldWild()
    {
        UsePuppetOf(Slot.SlotSettings.Symbols.GetFreeSpinSymbol());
        ShowWinAsHeldWild();
    }

    /// <summary>The puppet is not set anew, since the clip would then fade in from the look that it had before its change.</summary>
    public void ShowWinAsHeldWild() => AnimationHandler.ChangeAnimationState(HoldClip);

    /// <summary>The address of what is heard when a symbol begins to tell its value.</summary>
    protected virtual string? SoundOf(SymbolDef symbol) => null;

    private void UsePuppetOf(SymbolDef symbol) => AnimationHandler.SetDataAsset(symbol.Puppet, symbol.SkinName);
}
