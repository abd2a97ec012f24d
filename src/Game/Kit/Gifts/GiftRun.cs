using Protocol.SlotGroup5;

namespace Slot.Kit;

/// <summary>A run that the server has opened with a call of its own, and whose gifts are all worth the same.</summary>
internal sealed class GiftRun : FreeSpinFlow
{
    private readonly GiftBoard board;
    private Snowglade_MachineStartBonusGameData opening = new();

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

    /// <summary>A run that is won in a free spin is announced like the first, and the spins go on without a total in between.</summary>
    /// <param name="answer">To the call that has opened it.</param>
    public Flow Open(FreeSpinRun run, Snowglade_MachineStartBonusGameData answer)
    {
        opening = answer;
        return IsRunning ? Announce(run) : Advance(run, WinType.NONE);
    }

    protected override async Flow Announce(FreeSpinRun run)
    {
        var popup = Popups.Open<GiftFreeSpinPopup>();
        popup.SetFreeSpinText(opening.TotalFreeSpins, opening.SymbolReward);
        await popup.Closed;
        await Machine.GameSeconds(SecondsAfterStartPopup);
        await board.FeatureEntered();
    }
}
