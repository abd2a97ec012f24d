namespace Slot.Core;

public interface IQuestRewards
{
    IDisposable RegisterPending(object holder);
}

public static class DailyQuestManager
{
    /// <summary>Holds the popups of finished quests back until the answer is disposed of.</summary>
    public static IDisposable? RegisterPending(object holder) => Services.Find<IQuestRewards>()?.RegisterPending(holder);
}
