using Protocol.Models;
using Protocol.SlotGroup1;

namespace Slot.Kit;

/// <summary>What tells one machine of the server's first group from another.</summary>
/// <param name="Sounds">Its sound-define class.</param>
/// <param name="ValueFeature">The server's name for its symbols that bring free spins.</param>
public sealed record Group1Profile(Type Sounds, string ValueFeature)
{
    /// <summary>The address of the music of a run, if that has its own.</summary>
    public string? FreeSpinMusic { get; init; }

    public float SecondsAfterStartPopup { get; init; } = 0.5f;
}

/// <summary>
/// Plays a machine with pay lines, free spins that hold their wilds, and a meter. It computes no win. What the full meter's
/// bonus game is, each machine says for itself.
/// </summary>
public abstract partial class Group1Controller<TModel>(LineBoard board, PopupController popups, Group1Profile profile) : GameModeController
    where TModel : Group1Model
{
    private const string MachineData = "machineData";
    private const float SecondsBeforeWaitingBonus = 0.5f, SecondsBeforeResumedRun = 1.5f, SecondsAfterBonusPopup = 1;

    private SpinResult result = new();
    private WinType winType;

    public LineBoard Board => board;

    public PopupController Popups => popups;

    /// <summary>The numbers that the server plays. They come with its answer to start-game.</summary>
    public TModel Model { get; private set; } = null!;

    /// <summary>A bonus game is due, or is being played.</summary>
    public ObservableValue<bool> IsBonusGame { get; } = new(false);

    protected override async Flow HandleInitAsync(StartResponse<BaseMachineDataStart> startResponse)
    {
        popups.LoadPopups();
        var start = Read<SlotGroup1_MachineDataStart>(startResponse, MachineData);
        Model = Read<TModel>(startResponse, "model");
        await PreloadSound(profile.Sounds);

        var config = Group1Reader.Config(start.LastSpinResult);
        IsBonusGame.Value = start.LastSpinResult.BonusGameCompleted;
        FeatureWinAmount = config.FreeSpinFeature.FreeSpinAmount;
        SetFreeSpin(config.FreeSpinFeature.IsRunning);
        board.SetStrips(Model);
        board.SetPayLines(Group1Reader.PayLines(start));
        await board.Init(config);
        await ShowGameplayUI();
    }

    protected override async Flow HandleCompleteLoading()
    {
        await base.HandleCompleteLoading();
        if (IsFreeSpin)
            ChangeMusic();
        if (IsBonusGame)
        {
            await GameSeconds(SecondsBeforeWaitingBonus);
            await BonusGameHandler();
        }
        if (!IsFreeSpin)
        {
            GameModeState.Value = EGameModeState.ReadyToSpin;
            return;
        }
        await GameSeconds(SecondsBeforeResumedRun);
        FreeSpin();
    }

    protected override void HandleSpin() => board.StartSpin(IsAutoSpin, IsFreeSpin);

    protected override void HandleSnapSpin() => board.StopSpin();

    protected override async Flow ApplySpinResultAsync(SpinResponse<BaseMachineDataSpin> spinResponse)
    {
        (result, winType) = (Read<SlotGroup1_MachineDataSpin>(spinResponse, MachineData).SpinResult, spinResponse.Data!.WinType);
        (WinAmount, FeatureWinAmount) = (result.WinAmount, result.FreeSpinAmount);
        var reels = Group1Reader.Result(result, profile.ValueFeature);
        await NextFrame;
        await board.AssignSlotResult(reels);
    }

    protected override async Flow HandleShowWinAsync()
    {
        if (!IsFreeSpin)
            await GUIWinPopUpFactory.ShowAndWait(winType, result.WinAmount);
        await board.ShowWin();
        if (result.BonusGameCompleted)
        {
            IsBonusGame.Value = true;
            await BonusGameHandler();
        }
        await FreeSpinHandler();
    }

    protected override void OnLeaveGame()
    {
        SoundManager.Instance.StopBGM();
        board.Clear();
    }

    /// <summary>Plays the bonus game, from its first call to <see cref="PayBonus"/>.</summary>
    protected abstract Flow BonusGameHandler();

    /// <summary>After a call of the bonus game has failed. The server keeps the game, or its win, for the next visit.</summary>
    protected void GiveUpBonus(ResponseData response)
    {
        // Of a server that is away the player may have been told already, and notices with the same words become one.
        GameModeManager.Instance.Run(response.IsRequestFailed ? NotifPopup.ShowResponseError(response) : NotifPopup.ShowError());
        LeaveGame(isReload: false);
    }

    /// <summary>Ends a bonus game: the meter starts again, and the win is celebrated when its popup has closed.</summary>
    protected async Flow PayBonus(Popup winPopup, WinType rank, LargeNumber win, FeatureState[] meterStates)
    {
        var meter = Group1Reader.Progress(meterStates);
        board.RefreshBonusProgress(meter.Counts.Size, meter.Counts.Progress, meter.PrizePool);
        IsBonusGame.Value = false;
        await winPopup.Closed;
        await GameSeconds(SecondsAfterBonusPopup);
        await GUIWinPopUpFactory.ShowAndWait(rank, win);
        UserService.UserData.AddCoinDisplay(win);
    }

    protected T Push<T>() where T : Popup => popups.Push<T>() ?? throw new InvalidOperationException($"The machine has no {typeof(T).Name}");

    private static T Read<T>(ResponseData response, string name) =>
        response.GetProperty<T>(name) ?? throw new InvalidDataException($"The server's answer has no {name}");
}
