using System.Text.Json;
using System.Text.Json.Serialization;

namespace Slot.Core;

/// <summary>The base class of settings that consist of the rows of a table.</summary>
public abstract class GoogleSheetConfigSO<T> : ConfigSO
{
    public List<T> Datas { get; init; } = [];
}

/// <summary>Downloads a tab of a spreadsheet and converts it to rows. The public methods only work for a public spreadsheet.</summary>
public static class GoogleSheetHelper
{
    private static readonly JsonSerializerOptions RowOptions = new(Json.Options) { Converters = { new FlagCell() } };

    public static string ExportUrl(string sheetId, string gridId) =>
        GameSetup.Instance.Localization.SheetServiceUrl.TrimEnd('/') + Env.Fill("/spreadsheets/d/{0}/export?gid={1}&format=tsv", sheetId, gridId);

    /// <summary>Downloads a tab and passes its rows to the callback. Also writes it to two files, or to the log if there is no path.</summary>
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

    /// <summary>Downloads a text, without a retry. After a failure, the callback gets the text of the error page, or an empty one.</summary>
    public static async Flow LoadTextFromWeb(string url, Action<string>? callBack)
    {
        var reply = await Fetch(new(HttpMethod.Get, url));
        callBack?.Invoke(reply.Body);
    }

    /// <summary>Sends a request, and follows redirects: the spreadsheet service redirects to the actual file.</summary>
    internal static async Flow<Reply> Fetch(Request request, string token = "")
    {
        var reply = await Transport.Instance.Send(request, token);
        return reply.Location is { } place ? await Fetch(new(HttpMethod.Get, place)) : reply;
    }

    /// <summary>Converts tab-separated text, whose first line names the columns, to a JSON array of rows. Empty cells are left out.</summary>
    /// <exception cref="InvalidDataException">Two columns have the same name.</exception>
    public static string ConvertTSVTextToJsonListObject(string tsvText)
    {
        const char ByteOrderMark = '\uFEFF';
        string[] texts = tsvText.TrimStart(ByteOrderMark).Split(["\r\n", "\r", "\n"], StringSplitOptions.None);
        string[][] lines = [.. texts.Select(line => line.Split('\t'))];
        string[] columns = lines[0];
        if (columns.Distinct().Count() < columns.Length)
            throw new InvalidDataException("Duplicate column name in the sheet");
        return Json.Write(lines.Skip(1).Select(cells => columns.Zip(cells).Where(cell => cell.Second != "").ToDictionary()));
    }

    /// <summary>Writes a text to a file, or to the log if there is no path. Throws if the file cannot be written.</summary>
    public static void TryWriteTextToFile(string? path, string text)
    {
        if (string.IsNullOrEmpty(path))
            Log.Info(text);
        else
            File.WriteAllText(path, text);
    }

    /// <summary>Reads a bool from the text of a cell, since a tick box is exported as "TRUE" or "FALSE".</summary>
    private sealed class FlagCell : JsonConverter<bool>
    {
        public override bool Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            bool.TryParse(reader.GetString(), out bool flag) ? flag : throw new JsonException();

        public override void Write(Utf8JsonWriter writer, bool value, JsonSerializerOptions options) => writer.WriteBooleanValue(value);
    }
}
