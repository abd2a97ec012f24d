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
