namespace Slot.Core;

/// <summary>The view "MainLoadingMenu". Each move of its bar takes over from the one before.</summary>
public interface ILoadingScreen
{
    Flow SetProgress(float targetProgress, float duration);

    void ShowDownloadText(int curKB, int totalKB);

    void HideDownloadText();

    void CloseSelf(bool destroy = false);
}

public static class LoadingScreen
{
    public const string Id = "MainLoadingMenu";

    private const float FadeSeconds = 0.3f;

    public static string DownloadText(int curKB, int totalKB) => $"Downloading ({curKB}KB/{totalKB}KB)";

    /// <summary>For the picture of a screen that closes: it stays a moment and melts away, over what can already be pressed.</summary>
    public static void FadeAway(Node picture)
    {
        picture.Order = picture.Parent!.Order + UIManager.OrdersPerLayer / 2;
        picture.FadesAsOne = true;
        picture.TakesInput = false;
        Stage.Current.Add(picture);
        picture.Run(Fade());

        async Flow Fade()
        {
            await picture.FadeTo(0, picture.RealSeconds(FadeSeconds));
            picture.Destroy();
        }
    }

    /// <summary>There always is one, and only one: the game's own if it can be had, else the splash.</summary>
    public static async Flow<ILoadingScreen> Open()
    {
        if (await Show(Id) is not { } screen)
            return (await Show(nameof(Splash)))!;
        UIManager.Instance.Close(nameof(Splash), destroy: true);
        return screen;
    }

    private static async Flow<ILoadingScreen?> Show(string view) =>
        UIManager.Instance.GetOpenedView<ILoadingScreen>(view) ?? await UIManager.Instance.OpenAsync<ILoadingScreen>(view);
}
