using Slot.Core.ContentBundleModule;
using static Slot.Core.Gate;

namespace Slot.Core;

/// <summary>Start-up and restart, the two ways to the lobby, with their steps in order.</summary>
public sealed partial class MainManager
{
    private ILoadingScreen screen = null!;
    private bool isPrepared;

    /// <summary>The progress at which the loading screen's bar begins, from 0 to 1. At start-up, the splash has already filled a part.</summary>
    private float barStart;

    /// <summary>Whether start-up or a restart has not signed in yet. A further restart is then ignored, since it would do the same.</summary>
    private bool isBeforeSession = true;

    private static ILobby? Lobby => Services.Find<ILobby>();

    private static IAds? Ads => Services.Find<IAds>();

    public async Flow Initialize()
    {
        Stage.YieldsToBackgroundWork = true; // until the lobby opens, painting and loading are more important than the frame rate
        AnalyticsManager.LogEvent("session_start");
        AnalyticsManager.LogEvent("Login", "Open_App", 1);
        ApplyGraphicSettings(DeviceInfo.GetDeviceHardwareLevel());
        ApplyHTTPSettings();
        await RunTransition("Start-up", StartUp);
    }

    private async Flow StartUp()
    {
        var preparing = Prepare(); // loads on other threads while the splash is created
        var splash = await UIManager.Instance.OpenAsync<Splash>(nameof(Splash));
        using (Meanwhile(splash!.ShowPainting()))
            await preparing;
        await Step("Loading screen", OpenScreen);
        barStart = Splash.PaintingShare;
        MoveBar(0, 0);
        MoveBar(0.15f, 0.25f);
        await Step("Views", () => PreloadViews(UIManager.Instance.HasContent));
        await Step("Server", DomainConfig.Instance.FindServer);
        await CheckServer();
        await Step("Catalogue", CheckUpdateBundle);
        if (Lobby is { } coming)
            Run(coming.Preload());
        MoveBar(0.3f, 1);
        await StepOf<INotificationQuestion>("Notifications", question => question.TryShowAndWait());
        await Step("Configuration", () => DataCenter.Initialize());
        await Step("Texts", LocalizationManager.InitializeAsync);
        await StepOf<IAdvertisingId>("Advertising id", id => id.Initialize());
        await SignIn();
        MoveBar(0.45f, 1);
        await Connect();
        await Frames(3);
        MoveBar(0.75f, 2);
        await Step("Tutorial machine", () => CheckDownloadTutorialSlot(screen), NoTimeout);
        Run(MainNetworkService.GetCheckLogin());
        await StepOf<ILobby>("Lobby", lobby => lobby.Open());
        await WaitForAppOpenAd();
        var closing = CloseScreen(0.25f);
        ReleaseMemory(); // within the bar's last move, so that it does not lengthen the start
        await closing;
        Ads?.ShowAOA();
        ShowLobby();
    }

    /// <summary>Runs the steps of start-up that need no server, once. They are enough to show a single view, as the gallery and tests do.</summary>
    public async Flow Prepare()
    {
        if (isPrepared)
            return;
        LocalizationManager.InitializeLocal();
        await Step("Content", LoadShippedContent, NoTimeout);
        await CheckDeviceId();
        await Step("Save", async () => LoadSave());
        await Step("Sounds", () => SoundManager.Instance.PreLoadSound(typeof(MainSoundDefine)));
        isPrepared = true;
    }

    private static async Flow LoadShippedContent()
    {
        await ContentBundleManager.I.DoInitialize();
        if (!ContentBundleManager.I.HasInit)
            throw new IOException("The game's pictures and sounds cannot be loaded.");
    }

    /// <summary>Starts a return to the lobby from any state of the game. Does nothing if start-up or a restart has not signed in yet.</summary>
    public void RestartGame(string reason, bool isLogout)
    {
        if (isBeforeSession)
            return;
        isBeforeSession = true;
        Log.Info($"RestartGame reason: {reason}");
        AnalyticsManager.LogEvent("MainManager", "RestartGame", reason);
        TakeOver("Restart", () => Restart(isLogout));
    }

    private async Flow Restart(bool isLogout)
    {
        SocketManager.Instance.Clear();
        await Step("Loading screen", OpenScreen);
        restarting.Raise();
        UIManager.Instance.CloseAll(destroy: true, ignoreList: (BaseUIView)screen);
        barStart = 0;
        MoveBar(0.4f, 0.5f);
        await Step("Scenes", SceneLoader.UnloadAllExceptMainScene);
        ReleaseEverything();
        MoveBar(0.6f, 0.5f);
        if (isLogout)
            await Step("Sign-out", UserService.Logout);
        await Frames(3);
        ReleaseMemory();
        await CheckServer();
        if (isLogout)
            await TryStep("Catalogue", ContentBundleManager.I.CheckUpdate); // it is new after maintenance, but the old one is enough to play on
        if (await SignIn())
            Run(MainNetworkService.GetCheckLogin());
        await Connect();
        await Step("Views", () => PreloadViews(UIManager.Instance.HasContent));
        restarted.Raise();
        MoveBar(0.8f, 0.5f);
        await StepOf<ILobby>("Lobby", lobby => lobby.Open());
        await CloseScreen(0.5f);
        ShowLobby();
    }

    private static async Flow CheckServer()
    {
        await Step("Connection", CheckConnection);
        await Step("System status", CheckSystemStatus);
    }

    /// <summary>Signs the player in. Returns false if that was not necessary.</summary>
    private async Flow<bool> SignIn()
    {
        bool isNeeded = !UserService.IsLoggedIn;
        if (isNeeded)
        {
            await Step("Guest check", UserService.CheckGuestLogin);
            await Step("Sign-in", UserService.Login);
        }
        isBeforeSession = false;
        return isNeeded;
    }

    /// <summary>Connects the socket. Also initializes ads and purchases, unless an earlier call has completed all of this.</summary>
    private async Flow Connect()
    {
        if (!isInitialized)
            await StepOf<IAds>("Ads", ads => ads.Initialize());
        UserService.RegisterForceLogoutEvent();
        await Step("Socket", SocketManager.Instance.Init);
        if (isInitialized)
            return;
        await StepOf<IPurchases>("Purchases", purchases => purchases.Initialize());
        isInitialized = true;
        initialized.Raise();
    }

    private async Flow WaitForAppOpenAd()
    {
        if (UserService.UserData.AdMobInfo is not { DelayLoading: > 0 and var delay })
            return;
        MoveBar(0.9f, delay);
        double end = Stage.RealTime.Now + delay;
        await Until(() => Stage.RealTime.Now >= end || Ads?.IsAOAReady() == true);
    }

    /// <summary>Runs a step only if a service of that type exists.</summary>
    private static async Flow StepOf<T>(string name, Func<T, Flow> work) where T : class
    {
        if (Services.Find<T>() is { } feature)
            await Step(name, () => work(feature));
    }

    private async Flow OpenScreen() => screen = await LoadingScreen.Open();

    private void MoveBar(float progress, float seconds) => Run(screen.SetProgress(float.Lerp(barStart, 1, progress), seconds));

    private async Flow CloseScreen(float seconds)
    {
        await screen.SetProgress(1, seconds);
        screen.CloseSelf();
        screen = null!;
    }

    private void ShowLobby()
    {
        Lobby?.StopDelayOnShow();
        isDoneInitialLoading = true;
        Stage.YieldsToBackgroundWork = false;
        Run(PreloadUI());
    }
}
