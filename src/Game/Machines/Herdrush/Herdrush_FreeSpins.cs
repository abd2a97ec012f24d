using Slot.Kit;

namespace Slot.Machines.Herdrush;

/// <summary>Runs the free spins, which bells can extend. Their counter and wilds stay until the total win has been celebrated.</summary>
public sealed class Herdrush_FreeSpins : FreeSpinFlow
{
    private const float Beat = 0.24f, SecondsBeforeNewCount = 0.18f, SecondsAfterNewCount = 0.84f;

    private readonly Herdrush_SlotMachineController board;

    public Herdrush_FreeSpins(BaseGameModeController machine, PopupController popups, Herdrush_SlotMachineController board)
        : base(machine, popups, board)
    {
        this.board = board;
        Endpoint = Env.SLOT_FREE_SPIN;
        Credit = FreeSpinCredit.AtTheEnd;
        Music = HerdrushSoundDefine.SoundSO.BGM_FREE_SPIN;
        LogsRuns = false;
        SecondsBeforeStartPopup = Beat;
        SecondsAfterStartPopup = Beat;
    }

    /// <summary>Starts, extends or ends the free spins after a spin. At the end, also removes their counter and the held wilds.</summary>
    /// <param name="rank">How the total win is ranked, for the celebration if the free spins end here.</param>
    public async Flow FreeSpinHandler(FreeSpinRun run, WinType rank)
    {
        bool isLastSpin = IsRunning && !run.HasSpinsLeft;
        await Advance(run, rank);
        if (!isLastSpin)
            return;
        await Machine.GameSeconds(Beat);
        await board.FeatureCompleted();
        await Machine.GameSeconds(Beat);
    }

    protected override async Flow AnnounceExtra(FreeSpinRun run, int extra)
    {
        await Machine.GameSeconds(Beat);
        await Popups.Open<Herdrush_FreeSpinPopup>().ShowExtraSpins(extra);
        await Machine.GameSeconds(SecondsBeforeNewCount);
        board.Wins.Counter.Raise(run.Left);
        await Machine.GameSeconds(SecondsAfterNewCount);
    }

    protected override async Flow ShowTotal(FreeSpinRun run)
    {
        var popup = Popups.Open<Herdrush_FreeSpinRewardPopup>();
        popup.AssignData(run.Won, run.Total, isInfinite: null);
        await popup.Closed;
        await Machine.GameSeconds(Beat);
    }
}
