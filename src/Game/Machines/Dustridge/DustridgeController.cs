using Protocol.Models;
using Protocol.SlotGroup3;
using Slot.Kit;
using static Protocol.SlotGroup3.FeatureConstants;

namespace Slot.Machines.Dustridge;

/// <summary>Runs the machine: its spins, the wheels that coins turn, and the bonus game, which is called the gold lock.</summary>
public sealed partial class DustridgeController(Dustridge_SlotMachineController board, Dustridge_ActiveWheel rack, PopupController popups)
    : GameModeController<DustridgeModel>
{
    private SlotGroup3_MachineDataStart start = new();
    private Dustridge_WinDataModel? wins;

    /// <summary>Whether at least two coins have landed in the latest spin, so that each turns a wheel.</summary>
    public ObservableValue<bool> IsLockBonus { get; } = new(false);

    protected override IReels MainBoard => board;

    protected override async Flow HandleInitAsync(StartResponse<BaseMachineDataStart> startResponse)
    {
        popups.LoadPopups();
        await PreloadSound(typeof(DustridgeSoundDefine));
        start = startResponse.ReadMachineData<SlotGroup3_MachineDataStart>();
        lastBet = startResponse.Data!.Bet!.LastBet;
        board.Wins.CoinWheels.WheelSymbols = start.WheelSymbols;
        rack.Follow(this, popups);
        board.SetModel(Model);
        await board.Init(new Dustridge_SlotConfigModel(start.LastSpinResult));
        await ShowGameplayUI();
    }

    /// <summary>Finishes the bonus game if the player left during one, and then opens the popup where the player chooses a bet.</summary>
    protected override void OnInitCompleted() => ResumeOrLeave(async () =>
    {
        if (start.LastSpinResult.GoldLockBonus)
            await GoldLockBonusHandler([.. start.LastSpinResult.FeatureStates[0].Values.Select(static stone => stone.Name)]);
        popups.Open<Dustridge_PickScattersPopup>().OnPickScatter.Listen(this, SetCurBetElementIndex);
        GameModeState.Value = EGameModeState.ReadyToSpin;
    });

    protected override void HandleSpin()
    {
        IsLockBonus.Value = false;
        board.StartSpin(IsAutoSpin, IsFeatureSpin);
    }

    protected override async Flow ApplySpinResultAsync(SpinResponse<BaseMachineDataSpin> spinResponse)
    {
        var spin = spinResponse.ReadMachineData<SlotGroup3_MachineDataSpin>().SpinResult;
        WinAmount = spin.WinAmount;
        wins = new(spin);
        lastBet = wins.TotalBet;
        IsLockBonus.Value = wins.IsLockBonus;
        await board.AssignSlotResult(new Dustridge_SlotResultModel(spin, wins));
        if (!IsLockBonus)
            return;
        await board.ShowWin();
        await board.FeatureEntered(FEATURE_TYPE_LOCK_BONUS);
    }

    protected override async Flow HandleShowWinAsync()
    {
        using var coinsLeave = Meanwhile(IsLockBonus ? board.Wins.CoinWheels.RemoveWheels() : Flow.Done);
        if (!wins!.GoldLockBonus)
            await GUIWinPopUpFactory.ShowAndWait(Rank, WinAmount);
        if (!IsLockBonus)
            await board.ShowWin();
        await coinsLeave;
        if (wins.GoldLockBonus)
            await GoldLockBonusHandler(made: []);
    }
}
