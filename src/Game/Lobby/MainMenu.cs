using Slot.Kit;

namespace Slot.Lobby;

/// <summary>The lobby: a hall with the list of machines, the top bar above it, and the dock with the features' buttons below.</summary>
public sealed class MainMenu : BaseUIView
{
    public const string Id = "MainMenu";

    /// <summary>How much higher the hall's floor is than on the title screen, in canvas pixels, so that it is visible above the dock.</summary>
    internal const float FloorLift = 64;

    private readonly TopBar topBar;
    private bool hasWelcomed;

    public MainMenu() : base(EUILayer.Menu)
    {
        var gear = new RoundButton(Look.Info, Skin.Sign.Gear, TopBar.ButtonSize, new Button(OpenSettings));
        Children =
        [
            new HallBackdrop { Margins = new(0, 0, 0, FloorLift) },
            GameModeScroller = new(),
            new HallDrapes(below: TopBar.Height),
            new LobbyDock(),
            new ReminderCard(),
            topBar = new(left: LobbyFeatures.Instance.Buttons.GetValueOrDefault(LobbyPlace.Profile)?.Invoke(), right: gear),
            new ButtonRow(LobbyPlace.InterGift, LobbyPlace.RemoveAds)
            {
                Size = new(1), Anchor = new(1), Position = new(-104, -118), Gap = 12, Align = 1,
            },
        ];
        topBar.Add(new TextButton(Look.Bet, "SHOP", new(260, 72), new Button(OpenShop)) { Position = new(150, 2) });
    }

    public MainMenu_GameModeScroller GameModeScroller { get; }

    public void Init(GetListData getListData) => GameModeScroller.Show(getListData);

    /// <summary>Called when the lobby has become visible. Lets the tiles hop in a wave, and at the first visit counts the balance up.</summary>
    public void Welcome()
    {
        GameModeScroller.Wave();
        if (hasWelcomed)
            return;
        hasWelcomed = true;
        topBar.CoinBar.SyncCoinDisplay(0);
        topBar.CoinBar.TweenCoinIgnoreTimeScale(UserService.UserData.CoinDisplay);
    }

    protected override void OnCreated()
    {
        foreach (var plus in topBar.CoinBar.FindAll<Button>())
            plus.Clicked.Listen(this, () => LogShopEvent("Shop_CoinBar"));
    }

    private static async Flow OpenSettings()
    {
        UiSound.Play(MainSoundDefine.AudioClip.BTN_PRESS);
        await UIManager.Instance.OpenAsync(SettingsPopup.Id);
    }

    private static Flow OpenShop()
    {
        LogShopEvent("Shop_TopBar");
        return TopBar.OpenShop();
    }

    private static void LogShopEvent(string button) => AnalyticsManager.LogEvent("Shop", button, 1);
}
