namespace Slot.Core;

public interface IDailyQuests
{
    /// <summary>Holds the popups of completed quests back. The hold also ends with its holder.</summary>
    void RegisterPending(Actor holder);

    /// <summary>Is over when the popups that were held back have closed.</summary>
    Flow UnRegisterPending(Actor holder);
}

/// <summary>How a spin or a celebration keeps the popups of completed quests off the screen while it lasts.</summary>
public static class QuestHold
{
    public static void Begin(Actor holder) => Services.Find<IDailyQuests>()?.RegisterPending(holder);

    /// <summary>Is over when the popups that were held back have closed.</summary>
    public static async Flow End(Actor holder)
    {
        if (Services.Find<IDailyQuests>() is { } quests)
            await quests.UnRegisterPending(holder);
    }
}
