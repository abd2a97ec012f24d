using Libs.NExtensions.NTools.NHelpers;
using Slot.Reels;
using SlotMachine.Core.SM;
using static Protocol.SlotGroup1.FeatureConstants;

namespace Slot.Kit;

/// <summary>A cell that takes the effects of its symbol, and the overlay for its free spins, from the board's pools.</summary>
public class LineCell(Writing? symbolValue = null) : SM_SlotSymbol(symbolValue)
{
    /// <summary>Of the last free-spin feature here. Zero stands for a wild that is merely held.</summary>
    public LargeNumber FreeSpinValue { get; private set; }

    public ObservableValue<bool> IsShowFreeSpinCompleted { get; } = new(true);

    /// <summary>The overlay of that feature. The win controller holds or releases it.</summary>
    public FreeSpinOverlay? FreeSpinWinSymbol { get; private set; }

    /// <summary>With decimals: a coin that adds 2,500 to the pool must not read 2K.</summary>
    protected override AmountFormat ValueFormat => AmountFormat.Short(2);

    private LinePools Pools => ((LineBoard)Slot).Pools;

    public override void ShowWin(WinData winData) => ShowAllPrivateWinBehavior();

    public override Flow ShowWinFeature(string featureType, FeatureValue? featureValue = null) => featureType switch
    {
        FEATURE_TYPE_BONUS => BonusFeatureHandle(featureValue),
        FEATURE_TYPE_FREE_SPIN when featureValue is FreeSpinFeatureValue spins => FreeSpinFeatureHandle(spins),
        _ => Flow.All(),
    };

    /// <summary>Once, on however many lines it wins.</summary>
    public override void ShowAllPrivateWinBehavior()
    {
        if (HasWinEffects)
            return;
        ReleaseWinObject();
        foreach (var flag in ((LineSymbol)Symbol).PrivateWinSymbolType.GetUniqueFlags())
            if (CreatePrivateWinBehavior(flag) is { } effect)
            {
                WinEffects.Add(effect);
                effect.Spawn(Slot, this);
            }
    }

    /// <summary>The overlay is there when the call returns.</summary>
    public async Flow FreeSpinFeatureHandle(FreeSpinFeatureValue featureValue)
    {
        IsShowFreeSpinCompleted.Value = false;
        try
        {
            FreeSpinValue = featureValue.FreeSpinValue;
            FreeSpinWinSymbol = CreateWinFreeSpinBehavior();
            FreeSpinWinSymbol.Spawn(Slot, this);
            await FreeSpinWinSymbol.ValueShow;
        }
        finally
        {
            IsShowFreeSpinCompleted.Value = true;
        }
    }

    /// <summary>What flies to the meter is the win controller's.</summary>
    public virtual Flow BonusFeatureHandle(FeatureValue? featureValue) => Flow.All();

    public WinEffect? CreatePrivateWinBehavior(PrivateWinSymbolType flag) => GetWinSymbolBehavior(flag)?.PutOn(this);

    public FreeSpinOverlay CreateWinFreeSpinBehavior() => Pools.WinFreeSpinAnimBehaviour_Pool.Get().PutOn(this);

    public WinEffect? GetWinSymbolBehavior(PrivateWinSymbolType flag) => flag switch
    {
        PrivateWinSymbolType.Anim => Pools.WinAnimBehaviour_Pool.Get(),
        PrivateWinSymbolType.Outline => Pools.WinOutlineBehaviour_Pool.Get(),
        _ => null,
    };
}
