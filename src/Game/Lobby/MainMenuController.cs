using Slot.Core.ContentBundleModule;

namespace Slot.Lobby;

/// <summary>
/// Every way into the lobby and out of it. Whoever comes back opens it behind a screen of their own with delayOnShow, takes
/// that screen away, and calls <see cref="StopDelayOnShow"/>.
/// </summary>
public sealed partial class MainMenuController : SingletonBehaviour<MainMenuController>, IMachineLobby
{
    /// <summary>After so many the lobby opens without its pictures: the machines can be played all the same.</summary>
    private const int TriesForPictures = 3;

    /// <summary>They stay in memory, so that the way back from a machine is short.</summary>
    private readonly Dictionary<string, IDisposable> pictures = [];

    private ETask[] tasks = [];
    private bool delayOnShow;

    public enum ETask { None, ShowCoinBonus }

    /// <summary>A machine's content has begun to come, or has been deleted. All its tiles but the sender look again.</summary>
    public Signal<(MainMenu_GameModeItemView? Sender, string GameId)> OnSyncBundleState { get; } = new();

    public static IReadOnlyList<string> PictureLabels { get; } = ["slot_icon", "banner"];

    private static MainMenu? View => UIManager.Instance.GetOpenedView<MainMenu>(MainMenu.Id);

    public static Flow Open(bool delayOnShow, params ETask[] tasks)
    {
        Instance.delayOnShow = delayOnShow;
        Instance.tasks = tasks;
        return TryOpen();
    }

    /// <summary>Is over when the lobby stands. A failure is told, and its button tries again.</summary>
    public static async Flow TryOpen()
    {
        GetListData? list = null;
        int triesLeft = TriesForPictures;
        await Retrying.UntilPassed(async () =>
        {
            var listing = MainNetworkService.GetList();
            await Flow.All([listing, .. PictureLabels.Select(Instance.LoadPictures)]);
            var response = await listing;
            list = response.Data;
            if (!response.IsSuccess)
                await NotifPopup.ShowResponseError(response);
            else if (Instance.pictures.Count < PictureLabels.Count && triesLeft-- > 0)
                await NotifPopup.ShowDownloadContentError();
            else
                return true;
            return false;
        });
        var view = View ?? await UIManager.Instance.OpenAsync<MainMenu>(MainMenu.Id)
            ?? throw new InvalidOperationException("The lobby cannot be shown.");
        view.Init(list!);
        if (!Instance.delayOnShow)
            StopDelayOnShow();
    }

    public static async Flow Close()
    {
        UIManager.Instance.Close(MainMenu.Id);
        await Instance.NextFrame;
    }

    public static void StopDelayOnShow() => Instance.Restart(ref Instance.entering, Instance.OnShow);

    Flow ILobby.Preload() => Flow.All([.. PictureLabels.Select(LoadPictures)]);

    Flow ILobby.Open() => Open(delayOnShow: true);

    Flow IMachineLobby.OpenAfterMachine() => Open(delayOnShow: true, ETask.ShowCoinBonus);

    Flow IMachineLobby.Close() => Close();

    void ILobby.StopDelayOnShow() => StopDelayOnShow();

    private async Flow LoadPictures(string label)
    {
        if (!pictures.ContainsKey(label) && await ContentBundleManager.I.LoadLabel(label) is { } use && !pictures.TryAdd(label, use))
            use.Dispose(); // the preloading has got there first
    }
}
