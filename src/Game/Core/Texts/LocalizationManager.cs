using System.Globalization;
using System.Text.Json;

namespace Slot.Core;

public enum Language { Vietnamese, English }

public static class LocalizationSettings
{
    public static Language Language => LocalizationManager.Instance.Language;
}

public static class LocalizationHelper
{
    /// <summary>Returns the text in the player's language, or the key itself if there is none.</summary>
    public static string GetLocalizedValue(string key) => LocalizationManager.GetLocalizedValue(key);

    /// <summary>
    /// Returns the text of a key, with the values in place of "{0}", "{1}" and so on. If a translation has an invalid placeholder, such as "{ 0}", the
    /// built-in text is used instead.
    /// </summary>
    public static string Format(string key, params object[] values)
    {
        string text = GetLocalizedValue(key);
        try
        {
            return string.Format(CultureInfo.InvariantCulture, text, values);
        }
        catch (FormatException)
        {
            Log.Error($"The text {key} has an invalid placeholder: {text}");
            return string.Format(CultureInfo.InvariantCulture, Shipped.Texts.GetValueOrDefault(key, key), values);
        }
    }
}

/// <summary>Holds all texts by key: the built-in ones, and those from the source that <see cref="LocalizedSettings"/> names.</summary>
public sealed class LocalizationManager : SingletonBehaviour<LocalizationManager>
{
    public const string LanguageKey = "~~Language~~";

    private const string FileName = "Localization.json";

    /// <summary>The texts by key. A value is a single text, or an object with a text for each language, such as "english".</summary>
    private readonly Dictionary<string, JsonElement> table = [];

    private readonly List<LocalizedComponent> components = [];
    private bool isInitialized;

    internal Language Language { get; private set; } = Language.English;

    private static LocalizedSettings Settings => GameSetup.Instance.Localization;

    private static Language DeviceLanguage =>
        Environment.GetEnvironmentVariable("LANG")?.StartsWith("vi", StringComparison.Ordinal) == true ? Language.Vietnamese : Language.English;

    /// <summary>Loads the built-in texts. They are loaded first, so that notices have texts even if the server cannot be reached.</summary>
    public static void InitializeLocal() => Add(Shipped.Texts);

    /// <summary>Loads the texts from the source that the settings name, once. If that fails, the game keeps the texts that it has.</summary>
    public static async Flow InitializeAsync()
    {
        if (Instance.isInitialized)
            return;
        ChangeLanguage((Language)Preferences.Current.GetInt(LanguageKey, (int)Language.English));
        try
        {
            await (Settings is { AutoFetchFromNetwork: true, UseGoogleSheet: true } ? ReplaceBySheet() : AddExported());
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Engine.Log.Error($"Error loading localization data: {error.Message}");
        }
        Instance.isInitialized = true;
    }

    /// <summary>Downloads the English texts of the translation spreadsheet, by key. Returns null if there is no credential.</summary>
    public static async Flow<Dictionary<string, string>?> LoadContentFromGoogleSheet(string googleSheetId, string? googleCredential)
    {
        if (string.IsNullOrWhiteSpace(googleCredential))
        {
            Engine.Log.Error("Google credential file path is empty");
            return null;
        }
        var container = new LocalizationContainer(await Services.All<ISheetSource>().First().ReadRows(googleSheetId, googleCredential));
        await FileLoader.SaveAsync(container, FileName, DataPath.TemporaryCachePath);

        // A cell cannot contain a line break, so "\n" stands for one, as in the files of content/texts.
        return container.Localization
            .Where(row => row.english != "")
            .DistinctBy(row => row.id)
            .ToDictionary(row => row.id, row => row.english.Replace(@"\n", "\n"));
    }

    /// <summary>Waits until <see cref="InitializeAsync"/> has finished, and then returns true.</summary>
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

    /// <summary>Changes the language of all texts, without storing the choice. The settings may require the device's language instead.</summary>
    public static void ChangeLanguage(Language language)
    {
        Instance.Language = Settings.UseDeviceLanguage ? DeviceLanguage : language;
        DispatchAllTexts();
    }

    public static void RegisterLocalizedRichText(LocalizedComponent component) => Instance.components.Add(component);

    public static void UnregisterLocalizedRichText(LocalizedComponent component) => I?.components.RemoveAll(it => it == component);

    public static void DispatchAllTexts() => Instance.components.ForEach(component => component.Refresh());

    /// <summary>Does nothing. The texts are written as JSON in content/, so there is nothing to export.</summary>
    public static async Flow ExportExcel() { }

    public static void Log(string message)
    {
        if (Settings.EnableLog)
            Engine.Log.Info($"<b><color=#6EC207>[Localization]</color></b> : <color=#FCFAEE>{message}</color>");
    }

    private static async Flow ReplaceBySheet()
    {
        if (await LoadContentFromGoogleSheet(Settings.GoogleSheetId, Settings.GoogleCredential) is not { } texts)
            return;
        Instance.table.Clear();
        Add(texts);
    }

    private static async Flow AddExported()
    {
        switch (Settings.ExportFormat)
        {
            case ExportFormat.API:
                if (!DataCenter.IsInitialized)
                    await Instance.Until(() => DataCenter.IsInitialized);
                await AddFile(FileLoader.ComputePath(DataPath.PersistentDataPath, DataCenter.LocalizationMetaFilePath));
                break;
            case ExportFormat.StreamingAssets:
                await AddFile(Path.Combine(PathUtils.StreamingAssetsPath, Settings.StreamingAssetsPath, FileName));
                break;
            default:
                Add(Shipped.Texts);
                break;
        }
    }

    private static async Flow AddFile(string path) =>
        Add(await new DataWrapperProvider(SerializationProviderType.LibraryJson).LoadAsync<Dictionary<string, JsonElement>>(path) ?? []);

    private static void Add(IReadOnlyDictionary<string, string> texts) =>
        Add(texts.Select(it => KeyValuePair.Create(it.Key, Json.ToElement(it.Value))));

    /// <summary>Adds only the keys that the table does not have yet.</summary>
    private static void Add(IEnumerable<KeyValuePair<string, JsonElement>> entries)
    {
        foreach (var (key, entry) in entries)
            Instance.table.TryAdd(key, entry);
        Log($"{Instance.table.Count} texts");
        DispatchAllTexts();
    }
}
