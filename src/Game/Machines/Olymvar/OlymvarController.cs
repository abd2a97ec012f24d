using Protocol.Models;
using Protocol.SlotGroup1;
using Slot.Kit;

namespace Slot.Machines.Olymvar;

/// <summary>Plays Olymvar. In its bonus game the player picks three pots, with a request to the server for each.</summary>
public sealed class OlymvarController(Group1Board board, PopupController popups, MiniGameOlymvar pots)
    : Group1Controller<OlymvarModel>(board, popups, Profile)
{
    private static readonly Group1Profile Profile = new(typeof(OlymvarSoundDefine), OlymvarFeatureConstants.FEATURE_TARGET_TYPE_TRAIN_FEATURE)
    {
        FreeSpinMusic = OlymvarSoundDefine.SoundSO.BGM_FREE_SPIN,
        BonusMusic = OlymvarSoundDefine.SoundSO.BGM_BONUS,
        SecondsAfterResultPopup = 1,
        LogsRuns = true,
    };

    protected override async Flow BonusGameHandler()
    {
        GameplayMenu?.ToggleSpinButtonGroup(false);
        LogEvent("MiniGame");
        if (await this.StartBonusOrLeave<OlymvarMachineDataStartBonus>() is not { } start)
            return;
        await pots.InitializeMiniGame(start);
        var played = await pots.PickAll(RequestPick);

        var result = played.MachineData!;
        var win = LargeNumber.Parse(result.TotalWin);
        await pots.ShowAllRewardValue(Model.Pots);
        await Popups.Open<OlymvarMiniGameUI>().ShowResult(win, LargeNumber.Parse(result.Amount), result.finalMultiplier);
        await pots.TurnOffMiniGame();
        await PayBonus(played.WinType, win);
        EndBonus(result.FeatureStates);
        GameplayMenu?.ToggleSpinButtonGroup(true);
    }

    /// <summary>Sends the request for one pick. Returns null if that fails, and reloads the machine if the bonus game is already paid.</summary>
    private async Flow<PlayBonusData<OlymvarMachineDataPlayBonus>?> RequestPick()
    {
        var response = await SlotService.PlayBonusGame<OlymvarMachineDataPlayBonus>(GameModeConfigData.id);
        if (response is { IsSuccess: true, Data.MachineData.PickedList: [_, ..] })
            return response.Data;

        // The response to the last pick was lost, but the server has paid the win. Reloading the machine updates the balance.
        if (response.Status?.Code == nameof(ErrorCode.NO_BONUS_GAME))
            LeaveGame(isReload: true);
        return null;
    }
}
