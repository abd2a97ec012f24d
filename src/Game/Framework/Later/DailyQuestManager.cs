namespace Slot.Core;

/// <summary>While somebody is registered here, the popups of completed quests are held back.</summary>
public static class DailyQuestManager
{
    public static void RegisterPending(Actor holder) => Services.Find<IDailyQuests>()?.RegisterPending(holder);

    /// <summary>Is over when the popups that were held back have closed.</summary>
    public static async Flow UnRegisterPending(Actor holder)
    {
        if (Services.Find<IDailyQuests>() is { } quests)
            await quests.UnRegisterPending(holder);
    }
}
