using Slot.Reels;

namespace Slot.Kit;

/// <summary>What a <see cref="RespinController{TModel}"/> tells its main board to enter and to complete.</summary>
public static class RespinFeatures
{
    public const string FreeSpin = "FREE_SPIN", ExtraFreeSpin = "EXTRA_FREE_SPIN", Bonus = "BONUS";
}

/// <summary>The free spins of a <see cref="RespinController{TModel}"/>: each is paid as it comes, and a run may grow.</summary>
public sealed class RespinRun(BaseGameModeController machine, PopupController popups, Board board) : FreeSpinFlow(machine, popups)
{
    /// <summary>The board enters the run before the popup announces it, and not after.</summary>
    public bool EntersBeforePopup { get; init; }

    public float SecondsBeforeExtra { get; init; } = 1;

    protected override async Flow Announce(FreeSpinRun run)
    {
        if (EntersBeforePopup)
            await board.FeatureEntered(RespinFeatures.FreeSpin);
        await base.Announce(run);
        if (!EntersBeforePopup)
            await board.FeatureEntered(RespinFeatures.FreeSpin);
    }

    protected override async Flow AnnounceExtra(FreeSpinRun run, int extra)
    {
        await Machine.GameSeconds(SecondsBeforeExtra);
        await board.FeatureEntered(RespinFeatures.ExtraFreeSpin);
    }

    protected override async Flow ShowTotal(FreeSpinRun run)
    {
        await board.FeatureCompleted(RespinFeatures.FreeSpin);
        await base.ShowTotal(run);
    }
}
