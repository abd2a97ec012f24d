using Protocol.Models;
using Protocol.SlotGroup5;

namespace Slot.Kit;

/// <summary>The controller of a machine with gifts, free spins that are paid at their end, and a jackpot draw in every spin.</summary>
public abstract class GiftController : GameModeController<Group5Model>
{
    private const float SecondsBeforeStartCall = 1;

    private readonly JackpotRushDisplay prizes;
    private readonly Type sounds;
    private readonly GiftRun freeSpins;
    private readonly JackpotQueue jackpots;
    private GiftWinData wins = null!;

    /// <param name="sounds">The class that defines the addresses of the machine's sounds.</param>
    /// <param name="freeSpinMusic">The address of the music for free spins.</param>
    protected GiftController(GiftBoard board, PopupController popups, JackpotRushDisplay prizes, Type sounds, string freeSpinMusic)
    {
        this.prizes = prizes;
        this.sounds = sounds;
        Board = board;
        Popups = popups;
        jackpots = new(popups);
        freeSpins = new(this, popups, board) { Music = freeSpinMusic };
    }

    /// <summary>The controller of the machine that is being played.</summary>
    public static GiftController Instance => (GiftController)GameModeManager.Instance.CurGameModeController!;

    public GiftBoard Board { get; }

    public PopupController Popups { get; }

    public ObservableValue<bool> IsFreeSpin => freeSpins.IsRunning;

    /// <summary>
    /// Whether an analytics event is logged for every free spin, and one named after the tier for a jackpot. If not, one is logged for each run of
    /// free spins, and one named "Jackpot".
    /// </summary>
    protected virtual bool LogsInDetail => true;

    protected override LargeNumber SpinWin => IsFreeSpin ? wins.WinAmount + wins.GiftsAndJackpot : WinAmount;

    protected override IReels MainBoard => Board;

    protected override async Flow HandleInitAsync(StartResponse<BaseMachineDataStart> startResponse)
    {
        Popups.LoadPopups();
        await PreloadSound(sounds);
        prizes.SetJackpotRushData(startResponse.Require<JackpotRushRate>(JackpotRushRate.Key));
        prizes.Follow(this);

        var config = GiftReader.Config(startResponse.ReadMachineData<SlotGroup5_MachineDataStart>().LastSpinResult);
        FeatureWinAmount = config.Run.Won;
        freeSpins.Restore(config.Run);
        Board.SetModel(Model);
        await Board.Init(config);
        await ShowGameplayUI();
    }

    protected override async Flow HandleCompleteLoading()
    {
        await base.HandleCompleteLoading();
        await freeSpins.Resume();
    }

    protected override void HandleSpin() => Board.StartSpin(IsAutoSpin, IsFreeSpin);

    protected override Flow ApplySpinResultAsync(SpinResponse<BaseMachineDataSpin> spinResponse)
    {
        var result = GiftReader.Result(spinResponse.ReadMachineData<SlotGroup5_MachineDataSpin>().SpinResult);
        wins = result.Wins;
        WinAmount = IsFreeSpin ? 0 : wins.WinAmount;
        WinCountedLater = wins.GiftsAndJackpot;
        FeatureWinAmount = IsFreeSpin ? wins.WonBefore : 0;
        if (LogsInDetail && wins.Jackpot != null)
            LogEvent($"{wins.Jackpot.Tier}_JACKPOT");
        return Board.AssignSlotResult(result);
    }

    protected override async Flow HandleShowWinAsync()
    {
        await JackpotRushHandler();
        await Board.ShowWin();
        if (!IsFreeSpin)
            await GUIWinPopUpFactory.ShowAndWait(Rank, wins.WinAmount);
        await FreeSpinHandler();
    }

    protected override Flow CompleteSpin() => freeSpins.CompleteSpin(base.CompleteSpin);

    /// <summary>Starts the won free spins on the server, before the popup that announces them. Null if the request has failed.</summary>
    protected virtual async Flow<Snowglade_MachineStartBonusGameData?> OpenRun()
    {
        await GameSeconds(SecondsBeforeStartCall);
        return await this.StartBonusOrLeave<Snowglade_MachineStartBonusGameData>();
    }

    private async Flow JackpotRushHandler()
    {
        if (wins.Jackpot is not { } jackpot)
            return;
        if (!LogsInDetail)
            GameModeManager.Instance.LogEvent("Jackpot", jackpot.Tier);
        await jackpots.Show(jackpot.Tier, jackpot.Value);
    }

    private async Flow FreeSpinHandler()
    {
        if (LogsInDetail && IsFreeSpin)
            LogEvent("Free_Spin");
        if (!wins.Run.IsNew)
        {
            await freeSpins.Advance(wins.Run, Rank);
            return;
        }
        if (await OpenRun() is not { } opening)
            return;
        if (!LogsInDetail)
            LogEvent("Free_Spin");
        await freeSpins.Open(wins.Run, opening);
    }
}
