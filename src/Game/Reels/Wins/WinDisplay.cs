namespace Slot.Reels;

/// <summary>Shows what a spin has won. It stands below its board, which calls it at fixed points of every spin.</summary>
public abstract class WinDisplay : Node
{
    private Flow? showing;

    public Board SlotMachineController { get; private set; } = null!;

    /// <summary>False while a show holds the spin back. A show that fails holds nothing back.</summary>
    public ObservableValue<bool> IsWinComplete { get; } = new(true);

    /// <summary>The last step of the board's own.</summary>
    public abstract Flow Init(SlotConfig slotConfigModel);

    /// <summary>Called at the start of each spin, after <see cref="HideWin"/>.</summary>
    public abstract void StartSpin();

    public virtual void ShowWin(WinData winDataModel) => Restart(ref showing, () => Show(winDataModel));

    /// <summary>Ends the show. A machine adds the removal of what it has put on the board.</summary>
    public virtual void HideWin() => showing?.Cancel();

    public virtual Flow FeatureEntered() => Flow.Done;

    public virtual Flow FeatureCompleted() => Flow.Done;

    /// <summary>Is called by a machine with several features, which names the one that begins.</summary>
    public virtual Flow FeatureEntered(string featureType) => FeatureEntered();

    public virtual Flow FeatureCompleted(string featureType) => FeatureCompleted();

    protected override void OnCreated() => SlotMachineController = Get<Board>();

    /// <summary>The part of the show for which the spin waits.</summary>
    protected abstract Flow Present(WinData winDataModel);

    private async Flow Show(WinData winDataModel)
    {
        IsWinComplete.Value = false;
        try
        {
            await Present(winDataModel);
        }
        finally
        {
            IsWinComplete.Value = true;
        }
    }
}

/// <summary>For a board whose machine shows the wins itself.</summary>
internal sealed class NoWinDisplay : WinDisplay
{
    public override Flow Init(SlotConfig slotConfigModel) => Flow.Done;

    public override void StartSpin() { }

    protected override Flow Present(WinData winDataModel) => Flow.Done;
}
