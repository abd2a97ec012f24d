namespace Slot.Core;

/// <summary>Starts the game up to the lobby, and restarts it after a sign-out or a lost connection.</summary>
public sealed partial class MainManager : SingletonBehaviour<MainManager>
{
    private readonly Signal initialized = new(), restarting = new(), restarted = new();
    private bool isInitialized, isDoneInitialLoading;
    private Flow? preloading;

    /// <summary>Raised once, when the player is signed in and the socket is connected.</summary>
    public static Signal OnInitialized => Instance.initialized;

    /// <summary>Raised in each restart, before all views close. Cancel flows here that wait for a view to close, or they would continue.</summary>
    public static Signal OnRestarting => Instance.restarting;

    /// <summary>Raised in each restart, after sign-in and connecting and before the lobby opens. Another player may be signed in now.</summary>
    public static Signal OnRestartGame => Instance.restarted;

    public static bool Initialized => Instance.isInitialized;

    public static bool IsDoneInitialLoading => Instance.isDoneInitialLoading;

    /// <summary>Ends everything that a scene may have left behind: sounds, pauses, input locks, the loading circle and the fader.</summary>
    public static void ReleaseEverything(bool stopsMusic = true)
    {
        SoundManager.Instance.StopAll(includeBGM: stopsMusic);
        SoundManager.Instance.SetBGMMixerVolume(1);
        SoundManager.Instance.SetSFXMixerVolume(1);
        PauseGameHandler.ForceUnpause();
        LoadingCircleHandler.ForceHide();
        UIManager.Instance.Close(FaderUI.Id);
        UIManager.Instance.EnableInteract(Instance, force: true);
    }

    /// <summary>Frees unused memory. Called behind a loading screen, since it takes a moment.</summary>
    public static void ReleaseMemory()
    {
        Stage.DropUnusedCopies();
        GameSetup.Instance.ReleaseMemory();
    }

    /// <summary>Sets the timeouts of network connections. Must be called before the first request.</summary>
    public static void ApplyHTTPSettings()
    {
        if (GameSetup.Instance.Network is SocketsHttpHandler network)
        {
            network.ConnectTimeout = TimeSpan.FromSeconds(60);
            network.KeepAlivePingTimeout = TimeSpan.FromSeconds(30);
        }
    }

    /// <summary>Sets the resolution at which the game is drawn. Devices with less memory get a lower one.</summary>
    public static void ApplyGraphicSettings(EDeviceHardwareLevel level) => Stage.RenderScale = level switch
    {
        EDeviceHardwareLevel.High => 1,
        EDeviceHardwareLevel.Medium => 0.75f,
        _ => 0.65f,
    };

    public static void LoadSave()
    {
        foreach (var part in Services.All<ISaveable>())
            SaveManager.Instance.RegisterSaveData(part);
        SaveManager.Instance.Load();
    }

    /// <summary>Creates the views that must open without delay, unless they are cached already.</summary>
    public static async Flow PreloadUI()
    {
        if (Instance.preloading is not { IsOver: false })
            Instance.Run(Instance.preloading = PreloadViews(UIManager.Instance.IsRegistered));
        await Instance.preloading;
    }

    protected override void OnCreated()
    {
        UIManager.Instance.Register(nameof(Splash), () => new Splash());
        UIManager.Instance.Register(FaderUI.Id, () => new FaderUI());
        SaveManager.Instance.OnSaveFailed.Listen(this, () => Run(ShowNotice(LocalizationHelper.GetLocalizedValue("SAVE_FAILED"), NotifPopup.Ok)));
    }

    private static async Flow PreloadViews(Func<string, bool> filter)
    {
        foreach (string view in Define.PRELOAD_UI_NAMES.Where(filter))
            await UIManager.Instance.TryCacheViewAsync(view);
    }
}
