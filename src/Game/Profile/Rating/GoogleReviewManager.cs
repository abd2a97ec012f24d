namespace Slot.Profile;

/// <summary>A store's own review dialog. A desktop has none.</summary>
public interface IReviewPrompt
{
    /// <summary>Answers the ticket that <see cref="Launch"/> needs, or else the name of the error.</summary>
    Flow<(object? Ticket, string? Error)> Request();

    /// <summary>Answers the name of the error, or null.</summary>
    Flow<string?> Launch(object ticket);
}

/// <summary>Leads to the store: through its review dialog if there is one, and then to the game's page if the server names one.</summary>
public sealed class GoogleReviewManager : SingletonBehaviour<GoogleReviewManager>
{
    private object? playReviewInfo;

    public bool CanReview => playReviewInfo != null || StoreUrl != "";

    /// <summary>Empty if the server names none.</summary>
    public static string StoreUrl => DataCenter.UrlConfig.GetAppStoreUrl() ?? "";

    private static IReviewPrompt? Store => Services.Find<IReviewPrompt>();

    public async Flow LaunchReview()
    {
        if (playReviewInfo == null)
            Log.Info("PlayReviewInfo is null");
        else if (await Store!.Launch(playReviewInfo) is { } error)
            Log.Warning(error);
        OpenStoreUrl();
    }

    public void OpenStoreUrl()
    {
        if (StoreUrl != "")
            NativePopupHandler.OpenPage(StoreUrl);
    }

    protected override void OnStarted() => Run(Review());

    private async Flow Review()
    {
        if (Store == null)
            return;
        var (ticket, error) = await Store.Request();
        playReviewInfo = ticket;
        if (error != null)
            Log.Warning(error);
    }
}
