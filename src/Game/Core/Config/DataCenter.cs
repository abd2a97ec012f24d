using System.Text.Json;
using JsonMap = System.Collections.Generic.Dictionary<string, System.Text.Json.JsonElement>;

namespace Slot.Core;

/// <summary>The remote configuration: settings that the server can change without a new build. They are fetched once, at start-up.</summary>
public sealed class DataCenter : SingletonBehaviour<DataCenter>
{
    public const string AllConfigsMetaFilePath = "Remote/VersionConfig.json", LocalizationMetaFilePath = "Localization/Localization.json";

    private const string VersionBuildString = "VersionBuild", VersionString = "Version";
    private const string Fields = "allConfigs,localizationLinks";

    private readonly Dictionary<string, IBaseDataParser> parsers = new()
    {
        [ConfigKeys.LottoBonus] = new LottoBonusConfig(),
        [ConfigKeys.Level] = new LevelConfig(),
        [ConfigKeys.Slot2_1] = new Slot2_1Config(),
        [ConfigKeys.Tutorial] = new TutorialConfig(),
        [ConfigKeys.Banner] = new BannerRemoteConfig(),
        [ConfigKeys.Url] = new UrlConfig(),
    };

    private JsonMap allConfigs = [];
    private bool isInitialized;

    public static bool IsInitialized => Instance.isInitialized;

    public static LottoBonusConfig LottoBonusConfig => GetParser<LottoBonusConfig>(ConfigKeys.LottoBonus)!;

    public static LevelConfig LevelConfig => GetParser<LevelConfig>(ConfigKeys.Level)!;

    public static Slot2_1Config Slot2_1Config => GetParser<Slot2_1Config>(ConfigKeys.Slot2_1)!;

    public static TutorialConfig TutorialConfig => GetParser<TutorialConfig>(ConfigKeys.Tutorial)!;

    public static BannerRemoteConfig BannerRemoteConfig => GetParser<BannerRemoteConfig>(ConfigKeys.Banner)!;

    public static UrlConfig UrlConfig => GetParser<UrlConfig>(ConfigKeys.Url)!;

    public static T? GetParser<T>(string key) where T : class, IBaseDataParser => (T?)Instance.parsers.GetValueOrDefault(key);

    /// <summary>Fetches the configuration, retrying until it succeeds.</summary>
    /// <param name="useServer">False to read it from a file in the cache folder instead, for development.</param>
    public static async Flow Initialize(bool useServer = true)
    {
        Instance.isInitialized = false;
        await (useServer ? Retrying.UntilPassed(() => LoadAllConfigsFromServer()) : LoadAllConfigs(DataPath.CachePath));
        RegisterConfigs();
    }

    /// <summary>Fetches the configuration and the texts. If that fails, shows a notice until the player closes it, and returns false.</summary>
    /// <param name="dataPath">The folder in which the texts are stored.</param>
    public static async Flow<bool> LoadAllConfigsFromServer(DataPath dataPath = DataPath.PersistentDataPath)
    {
        Log("Load all configs from server");
        string url = Env.Fill(Env.GET_CONFIG_URL, DeviceInfo.Version, DeviceInfo.GetPlatformName(), Fields);
        var response = await APISupport.Get<RemoteConfigRes>(url);
        if (response is not { IsSuccess: true, Data.Configs: { Data: { } configs, LocalizationLinks.En: { } link } }
            || ReadMap("configuration", $"{configs}") is not { } map)
        {
            await NotifPopup.ShowResponseError(response, NotifPopup.Retry);
            return false;
        }
        Instance.allConfigs = map;
        if (await DownloadLocalizeLinks(link) is not { } texts)
        {
            await NotifPopup.ShowDownloadContentError(NotifPopup.Retry);
            return false;
        }
        StoreTexts(texts, dataPath);
        return Instance.isInitialized = true;
    }

    internal static void Log(string message) => Engine.Log.Info($"<b><color=#6EC207>[DataCenter]</color></b> : <color=#FCFAEE>{message}</color>");

    private static async Flow<JsonMap?> DownloadLocalizeLinks(string link)
    {
        var reply = await Transport.Instance.Send(new(HttpMethod.Get, WithServerHost(link)));
        if (reply.IsOk)
            return ReadMap("texts", reply.Body);
        Engine.Log.Error($"Cannot download the texts: {reply.Reason}");
        return null;
    }

    /// <summary>
    /// Returns the download link of the texts, with its host replaced by that of the player's server. The server may know itself by another host
    /// name, and a dishonest server could otherwise make the game call a device in the player's home network.
    /// </summary>
    private static string WithServerHost(string link)
    {
        if (Env.IsSameOrigin(link) || !Uri.TryCreate(link, UriKind.Absolute, out var page))
            return link;
        return Env.DOMAIN + (page.AbsolutePath.EndsWith(Paths.Texts) ? Paths.Texts : page.PathAndQuery);
    }

    /// <summary>Stores the downloaded texts. A failure is only logged, since the built-in texts are enough to play.</summary>
    private static void StoreTexts(JsonMap texts, DataPath dataPath) =>
        Try("Cannot save the texts", () => FileLoader.Save(texts, LocalizationMetaFilePath, dataPath));

    private static async Flow LoadAllConfigs(DataPath dataPath) =>
        Try($"Cannot read {AllConfigsMetaFilePath}", () => Instance.allConfigs = FileLoader.Load<JsonMap>(AllConfigsMetaFilePath, dataPath) ?? []);

    /// <summary>Passes the records of each key to its parser. A key whose records cannot be read keeps its defaults.</summary>
    private static void RegisterConfigs()
    {
        if (Instance.allConfigs.Count == 0)
            Log("No config data found");
        foreach (var (key, records) in Instance.allConfigs.Where(it => it.Key is not (VersionBuildString or VersionString)))
        {
            if (Instance.parsers.TryGetValue(key, out var parser))
            {
                parser.Initialize();
                Try($"Cannot read the configuration {key}", () => parser.LoadData(records));
            }
            else
                Engine.Log.Warning($"[Ignore] Parser for {key} is not found");
        }
    }

    private static JsonMap? ReadMap(string name, string text)
    {
        JsonMap? map = null;
        Try($"Cannot read the {name} from the server", () => map = Json.Read<JsonMap>(text));
        return map;
    }

    private static void Try(string otherwise, Action work)
    {
        try
        {
            work();
        }
        catch (Exception error) when (error is JsonException || SafeFile.IsDiskTrouble(error))
        {
            Engine.Log.Error($"{otherwise}: {error.Message}");
        }
    }
}
