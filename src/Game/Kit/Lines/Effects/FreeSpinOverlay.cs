using Slot.Reels;

namespace Slot.Kit;

/// <summary>A symbol that tells how many free spins it brings. If it is the wild, it then changes, and is held for the run.</summary>
public abstract class FreeSpinOverlay : PooledEffect<FreeSpinOverlay>
{
    protected FreeSpinOverlay(Writing valueText) => Children = [AnimationHandler, ValueText = valueText];

    public SkeletonAnimationHandler AnimationHandler { get; } = new();

    public Writing ValueText { get; }

    public bool IsShowFreeSpinCompleted { get; private set; }

    /// <summary>Over when the value stands, or the overlay has been released.</summary>
    public Flow ValueShow { get; private set; } = Flow.All();

    protected float ValueAnimTime { get; init; } = 0.5f;

    protected string HoldClip { get; init; } = "Change_hold";

    public override void Spawn(Board slot, ReelCell slotSymbol)
    {
        base.Spawn(slot, slotSymbol);
        (Order, IsShowFreeSpinCompleted, ValueText.Scale) = (BoardOrder.OnCell(BoardOrder.Winners), false, 0);
        slotSymbol.HideSymbol();
        ValueShow = Show(() => ShowValue(((LineCell)slotSymbol).FreeSpinValue));
    }

    /// <summary>After a run the cell that it began on may be showing a win of its own.</summary>
    public override void Release()
    {
        if (SlotSymbol.Exists && !SlotSymbol.HasWinEffects)
            SlotSymbol.ShowSymbol();
        base.Release();
    }

    /// <summary>Leaves its cell, and so stays where it is while the reels turn.</summary>
    public void HoldOn(Node parent)
    {
        parent.Add(this);
        (WorldPosition, Order) = (SlotSymbol.RestingPlace, 0);
    }

    public Flow TransformWildFreeSpinSymbols() => Show(async () =>
    {
        ValueText.Scale = 0;
        AnimationHandler.ChangeAnimationState("Change");
        await GameSeconds(Slot.SlotSettings.WinShowTime);
    });

    public void ShowWildFreeSpin()
    {
        ValueText.Scale = 0;
        ShowWinWildFreeSpinSymbols();
    }

    public void ShowWinWildFreeSpinSymbols() => AnimationHandler.ChangeAnimationState(HoldClip);

    /// <summary>The address of what is heard when a symbol begins to tell its value.</summary>
    protected abstract string SoundOf(SymbolDef symbol);

    private async Flow ShowValue(LargeNumber value)
    {
        var symbol = value == 0 ? Slot.SlotSettings.Symbols.GetFreeSpinSymbol() : SlotSymbol.Symbol;
        AnimationHandler.SetDataAsset(symbol.Puppet, symbol.SkinName);
        if (value != 0)
        {
            ValueText.SetAmount(value, AmountFormat.Plain);
            AnimationHandler.ChangeAnimationState("Win");
            SoundManager.I?.PlayInCacheAudioClip(SoundOf(symbol));
            await GameSeconds(Slot.SlotSettings.WinShowTime - ValueAnimTime);
            await ValueText.ScaleTo(1, GameSeconds(ValueAnimTime), Ease.OutBack);
        }
        IsShowFreeSpinCompleted = true;
    }
}
