using Slot.Lobby;

namespace Slot.Profile;

internal sealed class ProfileFeature : ILobbyFeature
{
    public void SignOn(LobbyFeatures lobby)
    {
        var manager = new UserProfileManager();
        Services.Add(manager);
        UIManager.Instance.Register(UserProfileUI.Id, () => new UserProfileUI());
        lobby.Buttons[LobbyPlace.Profile] = () => new UserProfileButton();
        lobby.HandOvers[ListShare.Profile] = _ => manager.LoadData();
    }
}
