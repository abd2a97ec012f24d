using Slot.Lobby;

namespace Playtesting;

/// <summary>No reward and no offer opens at the lobby's entry. A game that was left unfinished still goes on.</summary>
internal sealed class PastEntryPopups : IPlayerPast
{
    public PlayerKind From => PlayerKind.Veteran;

    public void Arrange(Sandbox sandbox)
    {
        foreach (var step in Enum.GetValues<EntryStep>().Except([EntryStep.SuperSpin]))
            LobbyFeatures.Instance.EntrySteps.Remove(step);
    }
}
