using Slot.Kit;
using Slot.Lobby;

namespace Slot.Rewards;

/// <summary>Wears the number of achievements that can be collected.</summary>
public sealed class AchievementButton() : WindowButton(Skin.Icon.Achievements, "RANK")
{
    protected override void OnCreated() => RedDotManager.OnRedDotStatusChanged.Listen(this, _ => ShowCount());

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ShowCount();
    }

    protected override async Flow OpenWindow()
    {
        await UIManager.Instance.OpenAsync(AchievementUI.Id);
        AnalyticsManager.LogEvent("Achievement", "Achievement_Open", 1);
    }

    private void ShowCount() => Icon.Count = RedDotManager.GetStatus(ERedDotType.Achivement);
}

internal sealed class AchievementFeature : ILobbyFeature
{
    public void SignOn(LobbyFeatures lobby)
    {
        var achievements = new AchievementManager();
        Services.Add(achievements);
        UIManager.Instance.Register(AchievementUI.Id, () => new AchievementUI(), RewardArt.Label);
        lobby.Buttons[LobbyPlace.Achievements] = () => new AchievementButton();
        lobby.HandOvers[ListShare.Achievement] = list => achievements.LoadData(list.Achievement);
    }
}
