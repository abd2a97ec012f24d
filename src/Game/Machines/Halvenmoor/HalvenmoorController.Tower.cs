using Protocol.SlotGroup7;
using Slot.Kit;

namespace Slot.Machines.Halvenmoor;

// The tower game: how it is opened, played and left. Times are in seconds of real time.
public sealed partial class HalvenmoorController
{
    private const float MinLoadSeconds = 2, LockedSecondsAfterOpening = 0.5f, SecondsBeforeReels = 0.5f, SecondsBeforeAutoSpin = 1;

    /// <summary>Whether the tower game has been won and has not been played to its end.</summary>
    public ObservableValue<bool> IsBonusGameCompleted { get; } = new(false);

    /// <summary>Whether the tower game is shown instead of the reels, or is being loaded.</summary>
    public ObservableValue<bool> IsTowerShown { get; } = new(false);

    private async Flow PlayWaitingTower()
    {
        if (IsBonusGameCompleted)
            await PlayTower(isAnnounced: !lastVisit.HasEnterMiniGame);
    }

    private async Flow PlayTower(bool isAnnounced)
    {
        ChooseMusic();
        if (isAnnounced)
            await display.ShowStartMiniGamePopUp();
        if (await HandleLoadMiniGame() is { } tower)
            await tower.Play(onCloseMiniGame: OnCloseMiniGame);
    }

    /// <summary>Requests and opens the tower game. Null if that fails: the machine is left then, and the server keeps the game.</summary>
    private async Flow<HalvenmoorMiniGameController?> HandleLoadMiniGame()
    {
        using var locked = UIManager.Instance.DisableInteract(this);
        IsTowerShown.Value = true;
        double earliest = Stage.RealTime.Now + MinLoadSeconds;
        if (await this.StartBonusOrLeave<MiniGame_7_1_StartGameData>() is not { } start)
            return null;
        await Until(() => Stage.RealTime.Now >= earliest);

        var tower = new HalvenmoorMiniGameController(this, display.Popups.Open<GUIHalvenmoorMiniGame>());
        Add(tower);
        tower.Init(start);
        await RealSeconds(LockedSecondsAfterOpening);
        return tower;
    }

    private async Flow OnCloseMiniGame()
    {
        IsBonusGameCompleted.Value = false;
        IsTowerShown.Value = false;
        ChooseMusic();
        await RealSeconds(SecondsBeforeReels);
        if (IsAutoSpin || IsFreeSpin)
            await RealSeconds(SecondsBeforeAutoSpin);
    }
}
