using Protocol.SlotGroup5;

namespace Slot.Kit;

/// <summary>Plays a run of free spins that starts with a request of its own, and in which all gifts pay the same.</summary>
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

    /// <summary>Announces a run and starts it. A run that is won during free spins continues them without showing a total in between.</summary>
    /// <param name="response">The response to the request that has started the run.</param>
    public Flow Open(FreeSpinRun run, Snowglade_MachineStartBonusGameData response)
    {
        opening = response;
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
