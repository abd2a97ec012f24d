using Protocol.Models;
using Protocol.SlotGroup14;
using Slot.Kit;
using On = Slot.Machines.Ghoulmarch.StateMachineParameter;

namespace Slot.Machines.Ghoulmarch;

/// <summary>
/// Passes the server's responses on to the machine's states, which drive the reels and popups. A spin ends when the states have shown all of it.
/// </summary>
public sealed class GhoulmarchController : GameModeController<GhoulmarchModel>
{
    private Completion spinResultCompletion = new(), spinResultCompletionShowWin = new();
    private Protocol.SlotGroup14.Jackpot jackpots = new();

    /// <summary>The controller of the running machine. Only valid while that is Ghoulmarch.</summary>
    public static GhoulmarchController I => (GhoulmarchController)GameModeManager.Instance.CurGameModeController!;

    public SlotGroup_MachineDataStart SlotMachineStartDataSpin { get; private set; } = null!;

    /// <summary>The machine data of the last spin. Null until the first spin of this visit.</summary>
    public SlotGroup_MachineDataSpin? SlotMachineDataSpin { get; private set; }

    /// <summary>The result of the last spin, which may have been played on an earlier visit.</summary>
    public BoardState LastResult => SlotMachineDataSpin?.SpinResult ?? (BoardState)SlotMachineStartDataSpin.LastSpinResult;

    /// <summary>How the server ranks the total win of the free spins, for the celebration at their end.</summary>
    public WinType RunRank => HasCurSpinResponse ? Rank : SlotMachineStartDataSpin.LastSpinResult.WinType;

    public bool IsInitialized { get; private set; }

    /// <summary>Whether the last spin has ended and all its wins have been shown, so that the next one can start.</summary>
    public bool IsSpinOver { get; private set; } = true;

    /// <summary>How many tin soldiers the cannon holds, according to the last response.</summary>
    public int Progressive { get; private set; }

    /// <summary>How many free spins are left, according to the last response.</summary>
    public int CurFreeSpinCount { get; private set; }

    /// <summary>How many free spins were won most recently. The popups that announce them show this number.</summary>
    public int DetaFreeSpin { get; private set; }

    public bool IsFreeSpin => CurFreeSpinCount > 0;

    /// <summary>Whether the pumpkin patch, the machine's bonus game, has been won and is not over yet.</summary>
    public bool IsBounsGame { get; private set; }

    public override LargeNumber BetInPlay => IsFeatureSpin ? LastResult.FeatureBet : base.BetInPlay;

    protected override IReels MainBoard => Scene.Board;

    private GhoulmarchScope Scene => field ??= Get<GhoulmarchScope>();

    private StateMachineManager States => Scene.States;

    /// <summary>Returns what a jackpot pays, as a multiple of the bet.</summary>
    public LargeNumber BetsOf(Jackpot tier) => tier switch
    {
        Jackpot.Mini => jackpots.Mini,
        Jackpot.Minor => jackpots.Minor,
        Jackpot.Major => jackpots.Major,
        _ => jackpots.Grand,
    };

    /// <summary>Plays a free spin, which takes no bet.</summary>
    public void FreeSpin()
    {
        HandleSpin();
        GetSpinResult(addCoinDisplay: true);
    }

    /// <summary>Signals that the reels are at rest on the result. The framework then shows the win in the bar.</summary>
    public void SpinResultComplete() => spinResultCompletion.Set();

    /// <summary>Signals that the symbols have shown their wins. The end of the spin waits for this.</summary>
    public void SpinResultCompleteShowWing() => spinResultCompletionShowWin.Set();

    public Flow ShowWinPopup() => ShowWinPopup(Rank, WinAmount);

    /// <summary>Celebrates a win if it is ranked as a big one, and then adds everything that was not credited yet to the displayed balance.</summary>
    public async Flow ShowWinPopup(WinType winType, LargeNumber win)
    {
        await GUIWinPopUpFactory.ShowAndWait(winType, win);
        CreditAll();
    }

    /// <summary>Marks the bonus game as over. Called after its total win has been shown.</summary>
    public void EndBonusGame() => IsBounsGame = false;

    /// <summary>Shows an error and reloads the machine, or returns to the lobby if it is not set up yet. Called when a state has failed.</summary>
    public void LeaveAfterFailure()
    {
        if (IsLeaving)
            return;
        GameModeManager.Instance.Run(NotifPopup.ShowError());
        LeaveGame(isReload: IsInitialized);
    }

    protected override async Flow HandleInitAsync(StartResponse<BaseMachineDataStart> startResponse)
    {
        await PreloadSound(typeof(GhoulSoundDefine));
        SlotMachineStartDataSpin = startResponse.ReadMachineData<SlotGroup_MachineDataStart>();
        Scene.Board.SetModel(Model);
        Scene.Respins.Board.SetModel(Model);

        var last = SlotMachineStartDataSpin.LastSpinResult;
        WinAmount = last.WinAmount;
        FeatureWinAmount = last.FreeSpinAmount;
        jackpots = SlotMachineStartDataSpin.Jackpot;
        IsFeatureSpin.Value = last.FreeSpins > 0 || last.BonusGameCompleted;
        Progressive = CountOf(last) ?? 0;
        Scene.Events.OnInitGame.Raise();
        States.SetTrigger(On.LoadSipn);
        await Until(() => States.IsAtRest);
        await ShowGameplayUI();
        IsFeatureSpin.OnValueChanged.Listen(this, _ => ShowBet());
        ShowBet();
    }

    /// <summary>Closes the loading screen, and resumes an unfinished pumpkin patch, then free spins or the popup with their total.</summary>
    protected override async Flow HandleCompleteLoading()
    {
        await base.HandleCompleteLoading();
        Scene.PlayMusic();
        var last = SlotMachineStartDataSpin.LastSpinResult;
        DetaFreeSpin = CurFreeSpinCount = last.FreeSpins;
        IsBounsGame = last.BonusGameCompleted;
        if (last.TotalFreeSpins > 0)
        {
            States.SetTrigger(On.FreeSpin_InStart);
            States.SetTrigger(On.FreeSpin);
            if (!IsFreeSpin)
                States.SetTrigger(On.FreeSpin_Result);
        }
        if (IsBounsGame)
        {
            States.SetTrigger(On.MiniGame_InStart);
            States.SetTrigger(On.MiniGame);
        }
        // not Until, which always waits at least a frame, in which the bar would show "good luck"
        while (!(IsFreeSpin ? !IsBounsGame : States.IsAtRest))
            await NextFrame;
        if (!IsFreeSpin)
            GameModeState.Value = EGameModeState.ReadyToSpin;
    }

    protected override void OnInitCompleted() => IsInitialized = true;

    protected override void HandleSpin()
    {
        IsSpinOver = false;
        States.SetTrigger(On.Spin);
    }

    protected override async Flow ApplySpinResultAsync(SpinResponse<BaseMachineDataSpin> spinResponse)
    {
        var data = spinResponse.ReadMachineData<SlotGroup_MachineDataSpin>();
        var spin = data.SpinResult;
        int soldiers = CountOf(spin) ?? throw new InvalidDataException("The response is missing the number of soldiers");
        bool hasMarched = soldiers < Progressive, winsSpins = spin.FreeSpins > CurFreeSpinCount;
        if (hasMarched && !winsSpins && !spin.BonusGameCompleted)
            throw new InvalidDataException("The response resets the number of soldiers, but starts no feature");

        SlotMachineDataSpin = data;
        WinAmount = spin.WinAmount;
        FeatureWinAmount = spin.FreeSpinAmount;
        jackpots = data.Jackpot;
        Progressive = soldiers;
        IsBounsGame = spin.BonusGameCompleted;
        spinResultCompletion = new();
        spinResultCompletionShowWin = new();

        if (winsSpins)
            // the response has already subtracted the current free spin
            DetaFreeSpin = IsFreeSpin ? spin.FreeSpins - CurFreeSpinCount + 1 : spin.FreeSpins;
        if (hasMarched)
            States.SetTrigger(On.Progressive);
        if (winsSpins)
            States.SetTrigger(On.FreeSpin);
        else if (IsFreeSpin && spin.FreeSpins == 0)
            States.SetTrigger(On.FreeSpin_Result);
        if (IsBounsGame)
            States.SetTrigger(On.MiniGame);
        CurFreeSpinCount = spin.FreeSpins;
        States.SetTrigger(On.StopSpin);
        await spinResultCompletion;
    }

    /// <summary>Ends when the states have shown all that the spin has won. Quest popups wait for this, so none covers a celebration.</summary>
    protected override async Flow HandleShowWinAsync()
    {
        await spinResultCompletionShowWin;
        await Until(() => States.IsAtRest || States.FreeSpins.IsSpinDue);
    }

    /// <summary>Starts the next automatic spin, or waits for the player. During free spins, the machine's states start the next one.</summary>
    protected override Flow CompleteSpin()
    {
        IsSpinOver = true;
        return IsFreeSpin ? Flow.Done : base.CompleteSpin();
    }

    protected override void OnLeaveGame()
    {
        States.Active = false;
        base.OnLeaveGame();
    }

    /// <summary>Shows the army's average bet in the bar while its feature is played. All other features are played at the selected bet.</summary>
    private void ShowBet() => GameplayMenu?.ToggleManualBetAmount(BetInPlay != base.BetInPlay, BetInPlay.ConvertFormatWithComma());

    private static int? CountOf(BoardState board) => board.FeatureStates is [{ Values: [var count, ..] }, ..] ? (int)count.Value : null;
}
