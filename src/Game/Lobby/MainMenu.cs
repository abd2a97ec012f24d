using Slot.Kit;

namespace Slot.Lobby;

/// <summary>The lobby: a hall in which the machines slide along behind the curtains.</summary>
public sealed class MainMenu : BaseUIView
{
    public const string Id = "MainMenu";

    private const string ProfileId = "UserProfilePopup";

    private readonly TopBar topBar;
    private bool hasWelcomed;

    public MainMenu() : base(EUILayer.Menu)
    {
        var gear = new RoundButton(Look.Info, Skin.Sign.Gear, TopBar.ButtonSize, Opener(SettingsPopup.Id));
        Children =
        [
            new HallBackdrop(),
            GameModeScroller = new(),
            new HallDrapes(below: TopBar.Height),
            topBar = new(left: UIManager.Instance.IsRegistered(ProfileId) ? Avatar() : null, right: gear),
        ];
        if (ShopUIController.IsAvailable)
            topBar.Add(new TextButton(Look.Bet, "SHOP", new(260, 72), new Button(OpenShop)) { Position = new(150, 2) });
    }

    public MainMenu_GameModeScroller GameModeScroller { get; }

    public void Init(GetListData getListData) => GameModeScroller.Show(getListData);

    /// <summary>The screen that hid it has gone: a wave runs through the tiles, and at the first visit the coins are counted out.</summary>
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
            plus.Clicked.Listen(this, () => NoteShop("Shop_CoinBar"));
    }

    private static Image Avatar() => new(Skin.Panel.AvatarFrame)
    {
        Size = new(70),
        With = [Opener(ProfileId), new Sinking()],
        Children = [new Image(Skin.Icon.Avatar) { Size = new(58) }],
    };

    private static Button Opener(string view) => new(async () =>
    {
        UiSound.Play(MainSoundDefine.AudioClip.BTN_PRESS);
        await UIManager.Instance.OpenAsync(view);
    });

    private static Flow OpenShop()
    {
        NoteShop("Shop_TopBar");
        return TopBar.OpenShop();
    }

    private static void NoteShop(string button) => AnalyticsManager.LogEvent("Shop", button, 1);
}
