namespace Slot.Lobby;

/// <summary>The lobby, and the views on the way there, sign on here.</summary>
public static class LobbyViews
{
    public static void SignOn()
    {
        var views = UIManager.Instance;
        Services.Add(new MainMenuController(), new LobbyFeatures());
        LobbyFeatures.Instance.HandOvers[ListShare.AdOffers] = list => AdsBonusManager.Instance.AdsDatas = list.AdsDatas;
        views.Register(LoadingScreen.Id, () => new MainLoadingMenu());
        views.Register(UserService.LoginPopupId, () => new LoginPopup());
        views.Register(MainMenu.Id, () => new MainMenu());
    }
}
