namespace Slot.Core;

/// <param name="WasOpened">It has come because the player pressed its notification.</param>
public sealed record PushMessage(IReadOnlyDictionary<string, string> Data, bool WasOpened, string Error = "");

/// <summary>The platform that brings analytics and push messages.</summary>
public interface IPushMessages
{
    const string Available = "Available";

    Signal<string> TokenReceived { get; }

    Signal<PushMessage> MessageReceived { get; }

    /// <summary>Repairs what it can. The answer is <see cref="Available"/>, or the name of what is wrong.</summary>
    Flow<string> CheckDependencies();
}

/// <summary>A desktop's platform: it is ready, and no token or message ever comes.</summary>
public sealed class NoPushMessages : Behaviour, IPushMessages
{
    public Signal<string> TokenReceived { get; } = new();

    public Signal<PushMessage> MessageReceived { get; } = new();

    public async Flow<string> CheckDependencies() => IPushMessages.Available;
}

/// <summary>Starts the <see cref="IPushMessages"/> platform, once in a run. The game goes on whether or not that succeeds.</summary>
public sealed class ZorvikFirebaseManager(IPushMessages platform) : SingletonBehaviour<ZorvikFirebaseManager>
{
    private readonly Signal initialized = new();
    private bool isInitialized;

    public static bool IsInitialized => Instance.isInitialized;

    /// <summary>Whoever listens only afterwards never hears of it.</summary>
    public static Signal OnInitialized => Instance.initialized;

    protected override void OnStarted() => Run(StartPlatform());

    private async Flow StartPlatform()
    {
        string status = await platform.CheckDependencies();
        if (status != IPushMessages.Available)
        {
            Log.Error($"Firebase initialization failed: {status}");
            return;
        }
        Log.Info("Firebase initialized successfully.");
        isInitialized = true;
        initialized.Raise();
    }
}
