using Protocol.Models;
using Slot.Reels;

namespace Slot.Kit;

/// <summary>Tells what a game of respins has brought.</summary>
public abstract class RespinRewardPopup : AmountPopup
{
    protected RespinRewardPopup(PopupSounds sounds) : base("COLLECT", sounds)
    {
        EndsLevel = true;
        PressSeconds = 0.25f;
    }
}

/// <summary>Plays a machine whose spins may open a game of respins on another board. A machine supplies the ways there and back.</summary>
public abstract class RespinController<TModel> : GameModeController<TModel> where TModel : MachineModel
{
    private const float SecondsAfterPopup = 0.3f, SecondsBeforeResumedBonus = 0.5f, SecondsAfterBonus = 1;

    private readonly Board board;
    private readonly RespinDriver driver;
    private readonly Type sounds;
    private RespinSpin spin = null!;

    /// <param name="sounds">Its sound-define class.</param>
    protected RespinController(Board board, RespinDriver driver, PopupController popups, Type sounds)
    {
        this.board = board;
        this.driver = driver;
        this.sounds = sounds;
        Popups = popups;
        FreeSpins = new(this, popups, board);
    }

    public PopupController Popups { get; }

    public ObservableValue<bool> IsFreeSpin => FreeSpins.IsRunning;

    /// <summary>A bonus game is due or running.</summary>
    public ObservableValue<bool> IsBonusGame { get; } = new(false);

    /// <summary>A machine with free spins gives it its own times and music.</summary>
    protected RespinRun FreeSpins { get; init; }

    /// <summary>An address, for a bonus game with music of its own.</summary>
    protected string? BonusMusic { get; init; }

    /// <summary>An address, if paid spins then go on to other music than the machine began with.</summary>
    protected string? MusicAfterBonus { get; init; }

    /// <summary>The bonus game that is running was waiting when the player came.</summary>
    protected bool IsBonusResumed { get; private set; }

    /// <summary>A waiting bonus game is laid out in sight of the player, and not behind the loading view.</summary>
    protected bool RestoresBonusAfterLoading { get; init; }

    protected override IReels MainBoard => board;

    /// <summary>Gives board and displays what start-game says, before the board is built.</summary>
    protected abstract RespinEntry ReadEntry(StartResponse<BaseMachineDataStart> response);

    protected abstract RespinSpin ReadSpin(SpinResponse<BaseMachineDataSpin> response);

    /// <summary>From the spin that opened the game to its first respin. On the way it awaits the driver's Init.</summary>
    protected abstract Flow EnterBonus();

    /// <summary>The short way to a game that was waiting. It awaits the driver's Init, too.</summary>
    protected abstract Flow RestoreBonus();

    /// <summary>From the reward popup back to the main board. On the way it clears the driver's boards, and calls <see cref="ReturnBar"/>.</summary>
    protected abstract Flow LeaveBonus();

    /// <summary>How a main board that is paced plays the next spin.</summary>
    protected SpinType GetSpinType() => IsFreeSpin ? SpinType.Feature : IsFastSpin ? SpinType.Fast : IsAutoSpin ? SpinType.Auto : SpinType.Manual;

    protected override async Flow HandleInitAsync(StartResponse<BaseMachineDataStart> startResponse)
    {
        Popups.LoadPopups();
        await PreloadSound(sounds);
        var entry = ReadEntry(startResponse);
        IsBonusGame.Value = IsBonusResumed = entry.IsBonusDue;
        FeatureWinAmount = entry.Run.Won;
        FreeSpins.Restore(entry.Run);
        await board.Init(entry.Config);
        await ShowGameplayUI();
    }

    protected override async Flow HandleCompleteLoading()
    {
        if (IsBonusGame)
            LockBar();
        if (IsBonusGame && !RestoresBonusAfterLoading)
            await RestoreBonus();
        await base.HandleCompleteLoading();
        await FreeSpins.Resume(first: IsBonusGame ? ResumeBonus : null);
    }

    protected override Flow ApplySpinResultAsync(SpinResponse<BaseMachineDataSpin> spinResponse)
    {
        spin = ReadSpin(spinResponse);
        WinAmount = spin.Win;
        FeatureWinAmount = spin.Run.Won;
        return board.AssignSlotResult(spin.Result);
    }

    protected override async Flow HandleShowWinAsync()
    {
        if (!IsFreeSpin)
        {
            await GUIWinPopUpFactory.ShowAndWait(spin.Rank, spin.Win);
            await GameSeconds(SecondsAfterPopup);
        }
        await board.ShowWin();
        if (spin.OpensBonus)
        {
            IsBonusGame.Value = true;
            LockBar();
            await EnterBonus();
            await BonusGameHandler(next: spin.Run);
        }
        await FreeSpins.Advance(spin.Run, spin.Rank);
    }

    protected override Flow CompleteSpin() => FreeSpins.CompleteSpin(base.CompleteSpin);

    protected void PlayBonusMusic()
    {
        if (BonusMusic != null)
            FreeSpinFlow.PlayMusic(BonusMusic);
    }

    protected Flow CelebrateBonus() => GUIWinPopUpFactory.ShowAndWait(driver.WinType, driver.BonusWinAmount);

    /// <summary>The bonus game is over: the bar has its spin button and its bet again.</summary>
    protected void ReturnBar()
    {
        IsBonusGame.Value = false;
        GameplayMenu?.HideManualButton();
        if (IsFreeSpin)
            GameplayMenu?.ShowMessageWin(FeatureWinAmount);
    }

    private void LockBar() => GameplayMenu?.ShowManualButton(null, null, EManualSpinButtonState.DisableSpin);

    private async Flow ResumeBonus()
    {
        PlayBonusMusic();
        if (RestoresBonusAfterLoading)
            await RestoreBonus();
        if (driver.BonusWinAmount > 0)
            GameplayMenu?.ShowMessageWin(driver.BonusWinAmount);
        await GameSeconds(SecondsBeforeResumedBonus);
        await BonusGameHandler();
        IsBonusResumed = false;
    }

    private async Flow BonusGameHandler(FreeSpinRun? next = null)
    {
        if (!await driver.StartBonus())
            return;
        Credit(driver.BonusWinAmount);
        var reward = Popups.Open<RespinRewardPopup>();
        reward.AssignData(driver.BonusWinAmount);
        await reward.Closed;
        await GameSeconds(SecondsAfterPopup);
        await board.FeatureCompleted(RespinFeatures.Bonus);
        await LeaveBonus();
        if (MusicAfterBonus != null && !IsFreeSpin && next is not { HasSpinsLeft: true })
            FreeSpinFlow.PlayMusic(MusicAfterBonus);
        else if (BonusMusic != null)
            FreeSpins.PlayUsualMusic(next);
        await GameSeconds(SecondsAfterBonus);
    }
}
