using Slot.Core.ContentBundleModule;

namespace Slot.Core;

/// <summary>The checks before the lobby opens. Each one ends only when it has passed: after a failure, the player can try again.</summary>
public sealed partial class MainManager
{
    private const string MaintenancePopupId = "MaintenancePopup";

    public static Flow CheckConnection() => Retrying.UntilPassed(async () =>
    {
        await InternetHelper.Instance.Initialize();
        if (InternetHelper.IsNetworkAvailable)
            return true;
        await NotifPopup.ShowInternetError(NotifPopup.Retry);
        return false;
    });

    public static Flow CheckSystemStatus() => Retrying.UntilPassed(async () =>
    {
        var response = await MainNetworkService.GetSystemConfig();
        switch (response.IsSuccess ? response.Data : null)
        {
            case { Status: SystemStatus.ACTIVE } active when !IsOlder(DeviceInfo.Version, active.ForceVersionBuild):
                GameSetup.Instance.GoogleClientId = active.GoogleClientId;
                return true;
            case { Status: SystemStatus.ACTIVE } active:
                await AskToUpdate(active.ForceVersionBuild, active.UpdateUrl);
                break;
            case { Status: SystemStatus.MAINTENANCE } closed:
                await ShowMaintenance(closed.MaintenanceDescription);
                break;
            case null when response.IsRequestFailed:
                await NotifPopup.ShowInternetError(NotifPopup.Retry);
                break;
            default:
                await ShowNotice(NotifPopup.SomethingWentWrong, NotifPopup.Retry);
                break;
        }
        return false;
    });

    public static Flow CheckUpdateBundle() => Retrying.UntilPassed(async () =>
    {
        try
        {
            await ContentBundleManager.I.CheckUpdate();
            return true;
        }
        catch (IOException)
        {
            await NotifPopup.ShowDownloadContentError();
            return false;
        }
    });

    public static async Flow CheckDownloadTutorialSlot(ILoadingScreen menu)
    {
        var machines = GlobalBlackboard.Instance.gameModeConfig.GameModeConfigDict;
        if (Services.Find<ITutorial>() is not { } tutorial || !machines.TryGetValue(tutorial.TutorialSlotId, out var machine))
            return;
        await tutorial.Preload();
        var content = ContentBundleManager.I;
        if (!tutorial.NeedsMachine)
        {
            content.Run(content.DownloadAssetsByAddress(machine.bundleLabel)); // the lobby's tile shows the progress, and offers a retry
            return;
        }
        while (!await content.DownloadAssetsByAddress(machine.bundleLabel, Report))
            await NotifPopup.ShowDownloadContentError(NotifPopup.Retry);
        menu.HideDownloadText();

        void Report(float done, float total, float fraction) => menu.ShowDownloadText(KB(done), KB(total));

        static int KB(float bytes) => (int)MathF.Round(bytes / 1024);
    }

    /// <summary>Returns whether a version is older than another one. An invalid version gives false, so that it does not lock players out.</summary>
    private static bool IsOlder(string version, string? than)
    {
        return Padded(version) is { } ours && Padded(than ?? "") is { } least && ours < least;

        static Version? Padded(string text) => Version.TryParse(string.Join('.', $"{text}.0.0.0".Split('.').Take(4)), out var padded) ? padded : null;
    }

    /// <summary>
    /// If the device id can no longer be decrypted, asks whether to quit or to start with a new account. Runs before any saved data is changed, so
    /// that a player who quits can still restore the key file.
    /// </summary>
    private static async Flow CheckDeviceId()
    {
        if (!DeviceInfo.IsDeviceIdLost)
            return;
        bool wantsNewGuest = false;
        string keyPath = Path.Combine(PathUtils.GetDataPath(), Preferences.KeyFileName);
        await NotifPopup.ShowError(new()
        {
            title = NotifPopup.Oops,
            content = TextWith("ACCOUNT_KEY_LOST", keyPath),
            button1Data = new("Quit", Stage.Quit),
            button2Data = new("Start anew", () => wantsNewGuest = true),
        });
        await Instance.Until(() => wantsNewGuest);
    }

    /// <summary>Asks the player to update, and opens the web page with the update.</summary>
    private static async Flow AskToUpdate(string version, string? url)
    {
        await ShowNotice(NativePopupHandler.NamingHost(TextWith("FORCE_UPDATE_NEW_VERSION", version), url ?? ""), "Update");
        if (string.IsNullOrEmpty(url))
            await ShowNotice(TextWith("UPDATE_NO_PAGE", version), NotifPopup.Ok);
        else if (!Stage.OpenPage(url))
            await ShowNotice(TextWith("UPDATE_NO_BROWSER", url), NotifPopup.Ok);
    }

    private static string TextWith(string key, string argument) => LocalizationHelper.GetLocalizedValue(key).Replace("{0}", argument);

    private static async Flow ShowMaintenance(string description)
    {
        if (!await UIManager.Instance.ShowAsync<IMaintenancePopup>(MaintenancePopupId, popup => popup.Init(description)))
            await ShowNotice(description, NotifPopup.Retry);
    }

    private static Flow ShowNotice(string content, string button) =>
        NotifPopup.ShowError(new() { title = NotifPopup.Oops, content = content, button2Data = new(button) });
}
