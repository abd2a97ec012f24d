namespace Slot.Core;

/// <summary>The way to the platform's services beside our own server: analytics, notifications and offer walls.</summary>
public sealed class ZorvikSupport(IOfferWall firstWall, IOfferWall secondWall) : SingletonBehaviour<ZorvikSupport>
{
    private readonly TapjoyOfferWall first = new(firstWall);
    private readonly FyberOfferWall second = new(secondWall);
    private ZorvikAnalytics analytics = new();

    public static ZorvikAnalytics Analytics
    {
        get => Instance.analytics;
        set => Instance.analytics = value;
    }

    public static LocalNotification localNotificationManager => LocalNotification.Instance;

    public static TapjoyOfferWall tapjoy => Instance.first;

    public static FyberOfferWall fyberOfferWall => Instance.second;

    /// <summary>For a game without a mediation of its own. This one has <see cref="GameAds"/>, so there is none, and nothing is ever shown.</summary>
    public static IZorvikAds Ads => Services.Find<IZorvikAds>() ?? new ZorvikAdsBase();
}

/// <summary>Hands events to the <see cref="IAnalytics"/> service. Its failures are logged, and never reach the caller.</summary>
public class ZorvikAnalytics
{
    public void LogEvent(string name, string parameterName, object value) => LogEvent(name, [(parameterName, value)]);

    public virtual void LogEvent(string name, params IReadOnlyList<(string Name, object Value)> parameters) => AnalyticsManager.LogEvent(name, parameters);
}

/// <summary>The settings of the <see cref="FakeServer"/>. The game is shipped without any.</summary>
public sealed class ZorvikConfig : Behaviour
{
    public static ZorvikConfig? Instance => Services.Find<ZorvikConfig>();

    public bool isDebugMode { get; init; }

    public bool isFakeServer { get; init; }

    /// <summary>A JSON object, or empty.</summary>
    public string gameConfig { get; init; } = "";

    public string fakeAccessToken { get; init; } = "";
}
