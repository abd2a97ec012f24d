using Slot.Kit;
using Slot.Lobby;

namespace Slot.Rewards;

public sealed class LoginRewardButton() : DockButton(Skin.Icon.LoginReward, "CALENDAR", callsWhenReady: false)
{
    protected override void OnEnabled()
    {
        base.OnEnabled();
        SetAvailable();
    }

    protected override async Flow OnPressButtonAsync()
    {
        await LoginRewardManager.Instance.OpenPopup();
        await GameSeconds(RewardParts.LockSeconds);
    }
}

internal sealed class LoginRewardFeature : ILobbyFeature
{
    public void SignOn(LobbyFeatures lobby)
    {
        var login = new LoginRewardManager();
        Services.Add(login);
        UIManager.Instance.Register(LoginRewardPopup.Id, () => new LoginRewardPopup(), RewardArt.Label);
        lobby.Buttons[LobbyPlace.LoginReward] = () => new LoginRewardButton();
        lobby.EntrySteps[EntryStep.LoginReward] = login.TryShowLoginRewardAndWaitUntilClose;
    }
}
