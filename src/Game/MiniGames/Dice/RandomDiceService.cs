namespace Slot.MiniGames;

public static class RandomDiceService
{
    public const string EventName = "Random_Dice";

    public static async Flow<RandomDiceResponse> OnPlayRandomDice()
    {
        var response = await APISupport.Post<RandomDiceResponse>(Env.PLAY_RANDOM_DICE);
        if (response is { IsSuccess: true, Data: { } play })
        {
            AnalyticsManager.LogEvent(EventName, "Random_Dice_Level", UserService.UserData.Level);
            AnalyticsManager.LogEvent(EventName, "Random_Dice_Value", play.diceData?.diceValue ?? 0);
        }
        return response;
    }
}
