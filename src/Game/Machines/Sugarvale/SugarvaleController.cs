using Protocol.Models;
using Protocol.SlotGroup12;
using Slot.Kit;
using SlotMachine.Core.SM.Model;
using static Slot.Machines.Sugarvale.SugarvaleSoundDefine.AudioClip;

namespace Slot.Machines.Sugarvale;

/// <summary>The phases of play. They decide which kind of spin comes next, and how the scene around the jars looks.</summary>
public enum Phase
{
    Paid,
    FreeSpins,

    /// <summary>The player picks one of five sweets, which holds a jackpot.</summary>
    Pick,

    /// <summary>Respins at the average bet, which continue until the picked jackpot lands.</summary>
    Respins,
}

/// <summary>Plays Sugarvale. Its <see cref="Phase"/> decides which kind of spin comes next.</summary>
public sealed class SugarvaleController : GameModeController<SugarvaleModel>
{
    private const float SecondsBeforePick = 1, SecondsBeforeTotal = 1, SecondsBeforeResumedRespin = 0.5f;

    private readonly Sugarvale_SlotMachineController board;
    private readonly PopupController popups;
    private readonly Sugarvale_FreeSpins freeSpins;
    private Sugarvale_WinDataModel wins = null!;
    private FreeSpinRun run = FreeSpinRun.None;
    private Phase left;

    public SugarvaleController(Sugarvale_SlotMachineController board, PopupController popups)
    {
        this.board = board;
        this.popups = popups;
        freeSpins = new(this, popups, board);
        freeSpins.IsRunning.OnValueChanged.Listen(this, isRunning =>
        {
            if (!isRunning && Phase == Phase.FreeSpins)
                Enter(Phase.Paid);
        });
    }

    /// <summary>The controller of the running machine. Only valid while the player is in Sugarvale.</summary>
    public static SugarvaleController Instance => (SugarvaleController)GameModeManager.Instance.CurGameModeController!;

    public Phase Phase { get; private set; }

    public Signal PhaseEntered { get; } = new();

    public Signal BetChanged { get; } = new();

    /// <summary>The average bet of the collected cherries, at which the picked jackpot pays. Without cherries, it is the current bet.</summary>
    public LargeNumber AverageBet
    {
        get => field > 0 ? field : GetCurBetElement().TotalBet;
        private set;
    }

    /// <summary>The picked jackpot, which ends the respins when it lands.</summary>
    public Tier Jackpot { get; private set; }

    /// <summary>The tier of the current bet: the number of jars that it opens, minus 1.</summary>
    public int OpenTier => Model.TierAt((long)GetCurBetElement().TotalBet);

    public override LargeNumber BetInPlay => Phase == Phase.Respins ? AverageBet : base.BetInPlay;

    protected override IReels MainBoard => board;

    /// <summary>Changes the bet to the lowest one that opens a number of jars, unless the current bet already opens that number.</summary>
    /// <param name="tier">The number of jars, minus 1.</param>
    public void ChangeReel(int tier)
    {
        if (tier != OpenTier)
            SetCurBetElementIndex(Bet.Value.Bets.FindIndex(element => element.TotalBet == Model.Tiers[tier].Bet));
    }

    public void OfferTiers() => popups.Open<Sugarvale_PickReelPopup>().SetBets(Model, GetCurBetElement().TotalBet);

    protected override async Flow HandleInitAsync(StartResponse<BaseMachineDataStart> startResponse)
    {
        popups.LoadPopups();
        popups.GetView<Sugarvale_PickReelPopup>()!.OnPickReel.Listen(this, ChangeReel);
        await PreloadSound(typeof(SugarvaleSoundDefine));
        var last = startResponse.ReadMachineData<SlotGroup12_MachineDataStart>().LastSpinResult;
        var states = last.FeatureStates;
        left = states.Phase;
        AverageBet = states.AverageBet;
        FeatureWinAmount = states.FreeSpinsAmount;
        if (left == Phase.Respins)
            Jackpot = SugarvaleArt.TierNamed(states.BonusType);
        freeSpins.Restore(run = states.Run);
        board.SetModel(Model);
        await board.Init(new Sugarvale_SlotConfigModel { DefaultSymbols = last.ToColumns(), BonusGameProgress = states.Meter });
        await ShowGameplayUI();
        CurBetElementIndex.OnValueChanged.Listen(this, _ => BetChanged.Raise());
        Enter(left);
    }

    protected override async Flow HandleCompleteLoading()
    {
        await base.HandleCompleteLoading();
        switch (left)
        {
            case Phase.FreeSpins:
                LogEvent("Free_Spin");
                await freeSpins.Resume();
                break;
            case Phase.Pick:
                await PickJackpot();
                PlayRespin();
                break;
            case Phase.Respins:
                FreeSpinFlow.PlayMusic(BG_RESPIN);
                await GameSeconds(SecondsBeforeResumedRespin);
                PlayRespin();
                break;
            default:
                GameModeState.Value = EGameModeState.ReadyToSpin;
                OfferTiers();
                break;
        }
    }

    protected override void HandleSpin()
    {
        if (Phase == Phase.FreeSpins)
            CountFreeSpin();
        board.StartSpin(IsAutoSpin, IsFeatureSpin);
    }

    protected override Flow<SpinResponse<BaseMachineDataSpin>> GetResponseSpin() => Phase == Phase.Respins
        ? SlotService.Spin<BaseMachineDataSpin>(GameModeConfigData.id, new() { Bet = (long)AverageBet }, Env.GAME_PLAY_BONUS)
        : base.GetResponseSpin();

    protected override Flow ApplySpinResultAsync(SpinResponse<BaseMachineDataSpin> spinResponse)
    {
        var spin = spinResponse.ReadMachineData<SlotGroup12_MachineDataSpin>().SpinResult;
        wins = new(spin, Rank);
        run = wins.FreeSpinFeature;
        WinAmount = wins.WinAmount;
        FeatureWinAmount = Phase == Phase.Respins ? FeatureWinAmount + WinAmount : run.Won;
        return board.AssignSlotResult(new SM_SlotResultModel(spin.ToColumns(), wins));
    }

    protected override async Flow HandleShowWinAsync()
    {
        await board.ShowWin();
        await freeSpins.Advance(run, Rank);
        if (Phase == Phase.Respins && !wins.IsBonusDue)
            await EndRespins();
        else if (Phase == Phase.Paid && wins.IsBonusDue)
            await PickJackpot();
        if (Phase == Phase.Paid)
            AverageBet = wins.AverageBet;
    }

    protected override Flow CompleteSpin() => freeSpins.CompleteSpin(async () =>
    {
        if (Phase == Phase.Respins)
            PlayRespin();
        else
            await base.CompleteSpin();
    });

    /// <summary>Starts a phase, and updates the bars and the scene for it.</summary>
    internal void Enter(Phase next)
    {
        bool isHunt = next is Phase.Pick or Phase.Respins;
        IsFeatureSpin.Value = isHunt || next == Phase.FreeSpins;
        GameplayMenu?.ToggleManualBetAmount(next == Phase.Respins, AverageBet.ConvertFormatWithComma());
        if (isHunt)
            GameplayMenu?.ShowMessageWin(FeatureWinAmount); // from here on the bar shows what the jackpot's respins have won
        Phase = next;
        if (next == Phase.FreeSpins)
            CountFreeSpin();
        PhaseEntered.Raise();
    }

    private void CountFreeSpin() => popups.GetView<Sugarvale_GamePickedFreespinPopup>()!.SetFreeSpinText(run);

    private void PlayRespin() => PlayFreeSpin(addCoinDisplay: true, Env.GAME_PLAY_BONUS);

    private async Flow PickJackpot()
    {
        UiSound.Play(START_MINIGAME);
        await RealSeconds(SecondsBeforePick);
        var popup = popups.Open<Sugarvale_MiniGamePopup>();
        UiSound.Play(OPEN_MINIGAME_POPUP);
        FeatureWinAmount = 0;
        Enter(Phase.Pick);
        await popup.PickJackpot(RequestJackpot);
        popup.CloseWhenConfirmed();
        await popup.Closed;
        FreeSpinFlow.PlayMusic(BG_RESPIN);
        Enter(Phase.Respins);
        await board.FeatureEntered();
    }

    private async Flow<Tier?> RequestJackpot()
    {
        if (await this.StartBonusOrLeave<Sugarvale_MachineStartBonusGameData>(showsCircle: false) is not { } start)
            return null;
        AverageBet = start.AverageBet;
        return Jackpot = SugarvaleArt.TierNamed(start.BonusType);
    }

    private async Flow EndRespins()
    {
        await RealSeconds(SecondsBeforeTotal);
        var popup = popups.Open<Sugarvale_BonusGameWinPopup>();
        popup.AssignData(FeatureWinAmount);
        await popup.Closed;
        await GUIWinPopUpFactory.ShowAndWait(Rank, FeatureWinAmount);
        board.Wins.Meter.Init(wins.BonusGameProgress);
        Enter(Phase.Paid);
        freeSpins.PlayUsualMusic();
    }
}
