using Protocol.SlotGroup5;

namespace Slot.Kit;

/// <summary>A run that the server has opened with a call of its own, and whose gifts are all worth the same.</summary>
internal sealed class GiftRun : FreeSpinFlow
{
    private readonly GiftBoard board;

    public GiftRun(GiftController machine, PopupController popups, GiftBoard board) : base(machine, popups, board)
    {
        this.board = board;
        Endpoint = Env.GAME_PLAY_BONUS;
        Credit = FreeSpinCredit.AtTheEnd;
        LogsRuns = false;
        SecondsBeforeStartPopup = 0;
        SecondsAfterStartPopup = 0.2f;
        SecondsBeforeResumedRun = 0;
    }

    /// <summary>The answer to that call.</summary>
    public Snowglade_MachineStartBonusGameData Opening { get; set; } = new();

    protected override async Flow Announce(FreeSpinRun run)
    {
        var popup = Popups.Open<GiftFreeSpinPopup>();
        popup.SetFreeSpinText(Opening.TotalFreeSpins, Opening.SymbolReward);
        await popup.Closed;
        await Machine.GameSeconds(SecondsAfterStartPopup);
        await board.FeatureEntered();
    }
}
