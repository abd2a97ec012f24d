using System.Text.Json;

namespace Slot.Core;

public enum Language { Vietnamese, English }

/// <summary>Where the second table comes from. All but <see cref="API"/> name the one that came with the game.</summary>
public enum ExportFormat { API, Resources, StreamingAssets }

public sealed record LocalizedSettings(ExportFormat ExportFormat = ExportFormat.API, bool UseDeviceLanguage = false, bool EnableLog = false);

public static class LocalizationSettings
{
    public static Language Language => LocalizationManager.Instance.Language;
}

public static class LocalizationHelper
{
    /// <summary>The text in the player's language, or the key itself if there is none.</summary>
    public static string GetLocalizedValue(string key) => LocalizationManager.GetLocalizedValue(key);
}

/// <summary>The texts by key: first those that came with the game, then those that only the server has.</summary>
public sealed class LocalizationManager(LocalizedSettings settings) : SingletonBehaviour<LocalizationManager>
{
    public const string LanguageKey = "~~Language~~";

    /// <summary>An entry is a text, or an object of texts by the language's name in lower case.</summary>
    private readonly Dictionary<string, JsonElement> table = [];

    private readonly List<LocalizedComponent> components = [];
    private bool isInitialized;

    internal Language Language { get; private set; } = Language.English;

    private static LocalizedSettings Settings => Instance.Chosen;

    private static Language DeviceLanguage =>
        Environment.GetEnvironmentVariable("LANG")?.StartsWith("vi", StringComparison.Ordinal) == true ? Language.Vietnamese : Language.English;

    private LocalizedSettings Chosen => settings;

    /// <summary>Needs no server, so that a notice can say that there is none.</summary>
    public static void InitializeLocal() => Add(Shipped.Texts.Select(it => KeyValuePair.Create(it.Key, Json.ToElement(it.Value))));

    /// <summary>If this fails, the game goes on with the texts that it has.</summary>
    public static async Flow InitializeAsync()
    {
        if (Instance.isInitialized)
            return;
        ChangeLanguage((Language)Preferences.Current.GetInt(LanguageKey, (int)Language.English));
        if (Settings.ExportFormat == ExportFormat.API)
            await AddDownloaded();
        else
            InitializeLocal();
        Instance.isInitialized = true;
    }

    /// <summary>Is over when the table is whole.</summary>
    public static async Flow<bool> IsInitialized() => Instance.isInitialized || await Instance.Until(() => Instance.isInitialized);

    public static async Flow<IReadOnlyDictionary<string, JsonElement>> GetLocalizedDictionary()
    {
        await InitializeAsync();
        return Instance.table;
    }

    public static bool HasText(string key) => Instance.table.ContainsKey(key);

    public static string GetLocalizedValue(string key)
    {
        if (!Instance.table.TryGetValue(key, out var entry))
            return key;
        if (entry.ValueKind != JsonValueKind.Object)
            return $"{entry}";
        return entry.TryGetProperty($"{LocalizationSettings.Language}".ToLowerInvariant(), out var text) ? $"{text}" : key;
    }

    /// <summary>For this run only.</summary>
    public static void ChangeLanguage(Language language)
    {
        Instance.Language = Settings.UseDeviceLanguage ? DeviceLanguage : language;
        DispatchAllTexts();
    }

    public static void RegisterLocalizedRichText(LocalizedComponent component) => Instance.components.Add(component);

    public static void UnregisterLocalizedRichText(LocalizedComponent component) => I?.components.RemoveAll(it => it == component);

    public static void DispatchAllTexts() => Instance.components.ForEach(component => component.Refresh());

    /// <summary>The texts are written as JSON in content/, so there is nothing to export.</summary>
    public static async Flow ExportExcel() { }

    public static void Log(string message)
    {
        if (Settings.EnableLog)
            Engine.Log.Info($"<b><color=#6EC207>[Localization]</color></b> : <color=#FCFAEE>{message}</color>");
    }

    private static async Flow AddDownloaded()
    {
        if (!DataCenter.IsInitialized)
            await Instance.Until(() => DataCenter.IsInitialized);
        try
        {
            Add(await FileLoader.LoadAsync<Dictionary<string, JsonElement>>(DataCenter.LocalizationMetaFilePath) ?? []);
        }
        catch (Exception error) when (error is JsonException || SafeFile.IsDiskTrouble(error))
        {
            Engine.Log.Error($"Error loading localization data: {error.Message}");
        }
    }

    /// <summary>A key that is there keeps its text.</summary>
    private static void Add(IEnumerable<KeyValuePair<string, JsonElement>> entries)
    {
        foreach (var (key, entry) in entries)
            Instance.table.TryAdd(key, entry);
        Log($"{Instance.table.Count} texts");
        DispatchAllTexts();
    }
}
