using Protocol.SlotGroup7;
using Slot.Kit;
using static Protocol.SlotGroup7.Halvenmoor_Constants;

using FlipResponse = Protocol.PlayBonusData<Protocol.SlotGroup7.MiniGame_7_1_PlayGameMachineData>;

namespace Slot.Machines.Halvenmoor;
/// <summary>Plays the tower game: sends the called sides of the coins to the server, and passes the results on to the view.</summary>
public sealed class HalvenmoorMiniGameController(HalvenmoorController machine, GUIHalvenmoorMiniGame view) : Node
{
    /// <summary>How long the coins shake at least, in seconds, even if the server responds faster.</summary>
    public const float MIN_TIME_ROLL = 2;

    private const float TimeOutSeconds = 5, SecondsBeforeCelebration = 0.1f, SecondsAfterCelebration = 0.2f;

    /// <summary>What each floor pays, as a multiple of the bet: its own multiplier times the number of coins on it.</summary>
    private readonly Dictionary<int, int> multiplyResult = [];

    private LargeNumber startWinPrize;

    /// <summary>Shows the game that the start response describes. Called right after the view has been opened.</summary>
    public void Init(MiniGame_7_1_StartGameData start)
    {
        startWinPrize = start.StartPrize;
        Record(start.FloorInfo);
        view.AssignData(new(GetGUIFloorParam(start.FloorInfo, start.RoundIndex), GetGUICoinParam(start), start.StartPrize));
        QuestHold.Begin(this);
        UiSound.Play(HalvenmoorSoundDefine.AudioClip.START_MINIGAME);
    }

    /// <summary>Plays the game until its prize is in the displayed balance. If a request fails, the machine is left instead.</summary>
    /// <param name="onCloseMiniGame">Brings the reels back. It runs at the same time as the celebration of the win.</param>
    public async Flow Play(Func<Flow> onCloseMiniGame)
    {
        while (await SelectSide() is { MachineData.MiniGameData: var flip } response)
        {
            Record(flip.FloorInfo);
            await view.ProcessShowResultRollingCoin(flip, GetGUIFloorParam(flip.FloorInfo, flip.RoundIndex));
            if (!flip.IsFinal)
                continue;

            AnalyticsManager.LogEvent(HALVENMOOR, "Total_Multiply", multiplyResult.Values.Sum());
            await view.HandleShowSummary(multiplyResult, startWinPrize, flip.WinAmount);
            await view.HandleShowResult(flip.WinAmount);
            await Flow.All(onCloseMiniGame(), HanldeCloseMiniGame(response.WinType, flip.WinAmount));
            Destroy();
            return;
        }
    }

    private static GUIMiniGameItemParam[] GetGUICoinParam(MiniGame_7_1_StartGameData start) =>
        Array.ConvertAll(start.ListItem, coin => new GUIMiniGameItemParam(coin.ItemIndex, IsLumar: coin.Active));

    private static GUIMiniGameFloorParam[] GetGUIFloorParam(MiniGame_7_1_FloorInfo[] floors, int roundIndex) =>
        Array.ConvertAll(floors, floor => new GUIMiniGameFloorParam(floor.FloorIndex, floor.Multiply, StateOf(floor, roundIndex), floor.MatchItems));

    /// <summary>Returns how a floor is shown. Every floor with coins on it counts as won, also the roof, which is never played itself.</summary>
    private static MiniGame_Floor_State StateOf(MiniGame_7_1_FloorInfo floor, int roundIndex) =>
        floor.MatchItems > 0 ? MiniGame_Floor_State.Reward
        : floor.FloorIndex < roundIndex ? MiniGame_Floor_State.NonReward
        : floor.FloorIndex == roundIndex ? MiniGame_Floor_State.Active
        : MiniGame_Floor_State.Normal;

    private void Record(MiniGame_7_1_FloorInfo[] floors)
    {
        foreach (var floor in floors)
            multiplyResult[floor.FloorIndex] = floor.Multiply * floor.MatchItems;
    }

    private async Flow<FlipResponse?> SelectSide()
    {
        bool isLumar = await view.NextPick();
        using (view.ShowRollCoinAnimation())
        {
            double earliest = Stage.RealTime.Now + MIN_TIME_ROLL;
            var response = await GetResult(isLumar);
            await Until(() => Stage.RealTime.Now >= earliest);
            await GameModeManager.UntilUncovered(); // so that the player sees the coins land
            return response;
        }
    }

    /// <summary>Sends the called side to the server. Null if that fails or times out; the server keeps the game for the next visit.</summary>
    private async Flow<FlipResponse?> GetResult(bool isLumar)
    {
        var request = new HalvenmoorMiniGameRequestData { Flip = isLumar ? Lumar : Vexil };
        FlipResponse? response = null;
        if (await Flow.First(SendFlip(), GameSeconds(TimeOutSeconds)) == 0)
            return response;

        Log.Error("TIME OUT ");
        GameModeManager.Instance.Run(NotifPopup.ShowError());
        machine.LeaveGame(isReload: false);
        return null;

        async Flow SendFlip() => response = await machine.PlayBonusOrLeave<MiniGame_7_1_PlayGameMachineData>(request, showsCircle: false);
    }

    private async Flow HanldeCloseMiniGame(WinType winType, LargeNumber winPrize)
    {
        await RealSeconds(SecondsBeforeCelebration);
        await GUIWinPopUpFactory.ShowAndWait(winType, winPrize);
        machine.Credit(winPrize);
        await RealSeconds(SecondsAfterCelebration);
        await QuestHold.End(this);
    }
}
