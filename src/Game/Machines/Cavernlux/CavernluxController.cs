using Protocol.Models;
using Protocol.SlotGroup16;
using Slot.Kit;
using static Slot.Machines.Cavernlux.CavernluxSoundDefine.SoundSO;
using FeatureState = Protocol.SlotGroup16.FeatureState;

namespace Slot.Machines.Cavernlux;

/// <summary>Runs the machine. After a paid spin, it plays cascades and free spins until the server reports that no more follow.</summary>
public sealed class CavernluxController(Cavernlux_SlotMachineController board, PopupController popups, GeodeGate gate, WaitingArc arc)
    : GameModeController2<CavernluxModel, SlotGroup16_MachineDataStart, SlotGroup16_MachineDataSpin>
{
    private const float Beat = 0.24f, SecondsBeforeResuming = 0.5f, SecondsBeforeArc = 1;

    /// <summary>The average speed at which symbols fall in a cascade, in canvas pixels a second: normally, and in automatic play.</summary>
    private const float DropSpeed = 900, AutoDropSpeed = 1080;

    /// <summary>The latest step (a spin or a cascade) from the server. On entering, it is the step at which the player left the machine.</summary>
    private BoardState latest = null!;

    public Cavernlux_SlotMachineController Board => board;

    /// <summary>Whether a cascade comes next. The server calls cascades free spins, hence the name.</summary>
    public ObservableValue<bool> IsFreeSpin { get; } = new(false);

    /// <summary>Whether a run of free spins has been won and is not over yet.</summary>
    public ObservableValue<bool> IsBonusGame { get; } = new(false);

    private bool HasNextStep => IsFreeSpin || IsBonusGame;

    private long CurrentBet => (long)GetCurBetElement().TotalBet;

    protected override IReels MainBoard => board;

    protected override Type GetSoundDefineClass() => typeof(CavernluxSoundDefine);

    protected override async Flow HandleInitAsync(StartResponse<SlotGroup16_MachineDataStart> startResponse)
    {
        popups.LoadPopups();
        var start = startResponse.ReadMachineData<SlotGroup16_MachineDataStart>();
        board.SetModel(Model);
        board.SetPayLines(start.PayLines);
        Follow(start.LastSpinResult);
        await board.Init(new Cavernlux_SlotConfigModel(start.LastSpinResult));
    }

    protected override void OnInitCompleted()
    {
        SoundManager.Instance.PlayBGMInCacheSoundSO(IsBonusGame ? BGM_FREE_SPIN : BGM_INGAME);
        if (HasNextStep)
            ResumeOrLeave(ResumeChain);
        else
            GameModeState.Value = EGameModeState.ReadyToSpin;
    }

    protected override Flow<SpinResponse<SlotGroup16_MachineDataSpin>> GetSpinResponse() => WaitFor(
        SlotService.Spin<SlotGroup16_MachineDataSpin>(GameModeConfigData.id, new() { Bet = CurrentBet }, IsFreeSpin ? Env.SLOT_FREE_SPIN : null));

    protected override void StartSpinSlotMachine() => board.StartSpin(IsAutoSpin, HasNextStep);

    protected override Flow ApplySpinResultAsync(SpinResponse<SlotGroup16_MachineDataSpin> spinResponse) =>
        Apply(spinResponse.ReadMachineData<SlotGroup16_MachineDataSpin>().SpinResult);

    protected override async Flow HandleShowWinAsync()
    {
        var step = (SpinResult)latest;
        var run = step.FeatureStates;
        Credit(WinAmount);
        var total = step.TotalWinAmount > 0 ? step.TotalWinAmount : run.BonusFreeSpinsAmount;
        if (total > 0)
            GameplayMenu?.ShowMessageWin(total, total - WinAmount, isTween: true);
        await board.ShowWin();

        if (IsBonusGame && run.BonusFreeSpins == 0)
            await EnterFreeSpins(run);
        else if (run.TotalBonusFreeSpins > 0 && run.BonusFreeSpins == run.TotalBonusFreeSpins && !IsFreeSpin)
            await EndFreeSpins(run);
        else if (run.BonusFreeSpins == 0 && WinAmount == 0)
            await GUIWinPopUpFactory.ShowAndWait(Rank, step.TotalWinAmount);
    }

    protected override async Flow CompleteSpin()
    {
        while (HasNextStep && !IsLeaving)
            await HandleFreeSpin();
        if (!IsLeaving)
            await base.CompleteSpin();
    }

    private async Flow ResumeChain()
    {
        await GameSeconds(SecondsBeforeResuming);
        await CompleteSpin();
    }

    private void Follow(BoardState step)
    {
        latest = step;
        FeatureWinAmount = step.FeatureStates.BonusFreeSpinsAmount;
        IsFreeSpin.Value = step.FeatureStates.FreeSpins;
        IsBonusGame.Value = step.FeatureStates.BonusGame;
        IsFeatureSpin.Value = IsBonusGame;
    }

    private Flow Apply(SpinResult step)
    {
        WinAmount = step.WinAmount;
        Follow(step);
        return board.AssignSlotResult(new Cavernlux_SlotResultModel(step));
    }

    /// <summary>Plays the next cascade or free spin. If its request fails, the player returns to the lobby, and can continue later.</summary>
    private async Flow HandleFreeSpin()
    {
        QuestHold.Begin(this);
        if (await (IsFreeSpin ? RequestCascade() : RequestBonusSpin()) is not { } step)
            return;
        await BreakWinSymbols();
        await Apply(step);
        await board.DropNewSymbols(IsAutoSpin ? AutoDropSpeed : DropSpeed);
        GameModeState.Value = EGameModeState.ShowWin;
        await HandleShowWinAsync();
        await QuestHold.End(this);
        await EndOfFrame;
    }

    private async Flow<SpinResult?> RequestCascade()
    {
        CurSpinResponse = await GetSpinResponse();
        return Accept(CurSpinResponse, isReload: false) ? CurSpinResponse.ReadMachineData<SlotGroup16_MachineDataSpin>().SpinResult : null;
    }

    private async Flow<SpinResult?> RequestBonusSpin()
    {
        double earliest = Stage.RealTime.Now + MIN_TIME_SPIN;
        StartSpinSlotMachine();
        if (await WaitFor(this.PlayBonusOrLeave<Cavernlux_MachinePlayMiniGameData>(new() { Bet = CurrentBet }, showsCircle: false))
            is not { MachineData.SpinResult: var step } play)
            return null;
        CurSpinResponse = new()
        {
            Data = new()
            {
                Gateway = play.Gateway, UserResult = play.UserResult, Bets = play.Bets, WinType = play.WinType, KittyBank = play.KittyBank,
                MachineData = new() { SpinResult = step },
            },
        };
        board.Wins.Counter.SetSpinText(step.FeatureStates.TotalBonusFreeSpins - step.FeatureStates.BonusFreeSpins);
        SoundManager.I?.PlayInCacheAudioClip(CavernluxSoundDefine.AudioClip.UPDATE_FREE_SPIN);
        await LetReelsTurn(until: earliest);
        return step;
    }

    /// <summary>Waits for a request to the server. After a second, a turning arc is shown. The bar's buttons stay usable.</summary>
    private Flow<T> WaitFor<T>(Flow<T> call) => arc.WaitFor(call, SecondsBeforeArc);

    private Flow BreakWinSymbols() => board.Wins.BreakAllWinSymbols([.. latest.WinLines.SelectMany(line => line.Icons).Distinct()]);

    private async Flow EnterFreeSpins(FeatureState run)
    {
        await GameSeconds(Beat);
        await popups.Open<Cavernlux_FreeSpinPopup>().SetData(IsSpinInfinity, run.TotalBonusFreeSpins);
        await GameSeconds(Beat);
        await gate.CoverScene();
        FreeSpinFlow.PlayMusic(BGM_FREE_SPIN);
        GameplayMenu?.ShowMessageWin(0); // from now on, the bar shows what the free spins win, without the spin that won them
        await Flow.All(board.FeatureEntered(), gate.Clear());
    }

    private async Flow EndFreeSpins(FeatureState run)
    {
        await GameSeconds(Beat);
        await popups.Open<Cavernlux_FreeSpinRewardPopup>().SetData(IsSpinInfinity, run.BonusFreeSpinsAmount, run.TotalBonusFreeSpins);
        await GameSeconds(Beat);
        await GUIWinPopUpFactory.ShowAndWait(Rank, run.BonusFreeSpinsAmount);
        await GameSeconds(Beat);
        FreeSpinFlow.PlayMusic(BGM_INGAME);
        await board.FeatureCompleted();
        await GameSeconds(Beat);
    }
}
