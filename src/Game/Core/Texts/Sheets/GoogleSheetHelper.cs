using System.Text.Json;
using System.Text.Json.Serialization;

namespace Slot.Core;

/// <summary>Settings whose rows are those of a table.</summary>
public abstract class GoogleSheetConfigSO<T> : ConfigSO
{
    public List<T> Datas { get; init; } = [];
}

/// <summary>Turns one tab of a spreadsheet into rows. Its downloads send no credential, and are for authors: the game makes none.</summary>
public static class GoogleSheetHelper
{
    private static readonly JsonSerializerOptions RowOptions = new(Json.Options) { Converters = { new FlagCell() } };

    public static string ExportUrl(string sheetId, string gridId) =>
        GameSetup.Instance.Localization.SheetServiceUrl.TrimEnd('/') + Env.Fill("/spreadsheets/d/{0}/export?gid={1}&format=tsv", sheetId, gridId);

    /// <summary>Columns fill the members of the same name. The tab is also written to the two paths, as it came and as JSON.</summary>
    public static Flow GetConfig<T>(string sheetId, string gridId, Action<List<T>>? callback, string tsvCachePath = "", string jsonCachePath = "") =>
        GetSheetTSVText(sheetId, gridId, tsvText =>
        {
            TryWriteTextToFile(tsvCachePath, tsvText);
            string json = ConvertTSVTextToJsonListObject(tsvText);
            TryWriteTextToFile(jsonCachePath, json);
            callback?.Invoke(JsonSerializer.Deserialize<List<T>>(json, RowOptions)!);
        });

    public static Flow GetSheetTSVText(string sheetId, string gridId, Action<string>? callback) =>
        LoadTextFromWeb(ExportUrl(sheetId, gridId), callback);

    /// <summary>One try. After a failure the callback gets what text there is: an error page, or nothing.</summary>
    public static async Flow LoadTextFromWeb(string url, Action<string>? callBack)
    {
        var reply = await Fetch(new(HttpMethod.Get, url));
        callBack?.Invoke(reply.Body);
    }

    /// <summary>The service of the sheets leads on to where the file lies.</summary>
    internal static async Flow<Reply> Fetch(Request request, string token = "")
    {
        var reply = await Transport.Instance.Send(request, token);
        return reply.Location is { } place ? await Fetch(new(HttpMethod.Get, place)) : reply;
    }

    /// <summary>An array with an object for each line after the first, which names the columns. Empty cells are left out.</summary>
    /// <exception cref="InvalidDataException">Two columns have the same name.</exception>
    public static string ConvertTSVTextToJsonListObject(string tsvText)
    {
        string[][] lines = [.. tsvText.Split(["\r\n", "\r", "\n"], StringSplitOptions.None).Select(line => line.Split('\t'))];
        string[] columns = lines[0];
        if (columns.Distinct().Count() < columns.Length)
            throw new InvalidDataException("Two columns of the sheet have the same name");
        return Json.Write(lines.Skip(1).Select(cells => columns.Zip(cells).Where(cell => cell.Second != "").ToDictionary()));
    }

    /// <summary>Without a path, the text goes to the log.</summary>
    public static void TryWriteTextToFile(string? path, string text)
    {
        if (string.IsNullOrEmpty(path))
            Log.Info(text);
        else
            File.WriteAllText(path, text);
    }

    /// <summary>Every cell is a text, and a tick box is exported as "TRUE" or "FALSE".</summary>
    private sealed class FlagCell : JsonConverter<bool>
    {
        public override bool Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            bool.TryParse(reader.GetString(), out bool flag) ? flag : throw new JsonException();

        public override void Write(Utf8JsonWriter writer, bool value, JsonSerializerOptions options) => writer.WriteBooleanValue(value);
    }
}
