using Slot.Rewards;

namespace Playtesting;

/// <summary>Quests are still counted and paid, but the game does not listen for them: their coins join the display without a popup.</summary>
internal sealed class PastQuestPopups : IPlayerPast
{
    public PlayerKind From => PlayerKind.Veteran;

    public void Arrange(Sandbox sandbox) => MainManager.OnInitialized.Unlisten(DailyQuestManager.Instance);
}
