using Slot.Kit;
using Slot.Lobby;

namespace Slot.Rewards;

public sealed class DailyQuestButton() : DockButton(Skin.Icon.Quests, "QUESTS", callsWhenReady: false)
{
    protected override void OnEnabled()
    {
        base.OnEnabled();
        SetAvailable();
    }

    protected override async Flow OnPressButtonAsync()
    {
        await UIManager.Instance.OpenAsync(DailyQuestPopup.Id);
        await GameSeconds(RewardParts.LockSeconds);
    }
}

internal sealed class DailyQuestFeature : ILobbyFeature
{
    public void SignOn(LobbyFeatures lobby)
    {
        Services.Add(new DailyQuestManager());
        UIManager.Instance.Register(DailyQuestPopup.Id, () => new DailyQuestPopup(), RewardArt.Label);
        UIManager.Instance.Register(DailyQuestRewardPopup.Id, () => new DailyQuestRewardPopup(), RewardArt.Label);
        lobby.Buttons[LobbyPlace.Quests] = () => new DailyQuestButton();
    }
}
