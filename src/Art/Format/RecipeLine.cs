using System.Buffers;
using System.Globalization;

namespace Art;

/// <summary>A line of a content file, split into words and <c>name=value</c> settings. Text in "quotes" may contain spaces.</summary>
public sealed class RecipeLine
{
    private static readonly SearchValues<char> EndsOfName = SearchValues.Create(" \t=\"{");

    private readonly List<string> words = [];
    private readonly Dictionary<string, string> settings = [];
    private readonly HashSet<string> read = [];

    public RecipeLine(Place place, string text)
    {
        Place = place;
        Written = text;
        for (var rest = text.AsSpan().TrimStart(); !rest.IsEmpty; rest = rest.TrimStart())
        {
            if (TakeName(ref rest) is { } name)
                settings[name] = TakeValue(ref rest);
            else
                words.Add(TakeValue(ref rest));
        }
    }

    public RecipeLine(Place place, IEnumerable<string> words, IEnumerable<KeyValuePair<string, string>> settings)
    {
        Place = place;
        this.words = [.. words];
        this.settings = new(settings);
        var named = this.settings.Select(setting => $"{setting.Key}=\"{setting.Value}\"");
        Written = string.Join(' ', [.. this.words.Select(word => $"\"{word}\""), .. named]);
    }

    public Place Place { get; }

    /// <summary>The text of the line, without its comment. In a line from <see cref="Map"/>, it contains the changed words and values.</summary>
    public string Written { get; }

    public int Indent => Written.Length - Written.AsSpan().TrimStart().Length;
    /// <summary>The line that supplies the settings which this line does not have, or null.</summary>
    public RecipeLine? Under { get; set; }
    public IReadOnlyList<string> Words => words;
    public IReadOnlyDictionary<string, string> Settings => settings;
    public string First => Word(0);

    /// <summary>Returns the lines of a file, except for blank ones. Comments, which begin with <c>//</c>, are left out.</summary>
    public static IEnumerable<RecipeLine> AllOf(SourceFile file) =>
        from row in file.Text.Split('\n').Index()
        let text = row.Item.Split("//")[0].TrimEnd()
        where text != ""
        select new RecipeLine(new(file.Path, row.Index + 1), text);

    /// <summary>Returns a copy of the line, in which the function has changed each word and the value of each setting.</summary>
    public RecipeLine Map(Func<string, string> change) =>
        new(Place, words.Select(change), settings.Select(setting => KeyValuePair.Create(setting.Key, change(setting.Value))));

    public string Word(int index) => index < words.Count
        ? words[index]
        : throw Error(words.Count > 0 ? $"missing value after '{string.Join(' ', words)}'" : "the line must begin with a word, not with a setting");

    /// <summary>Returns the words from this index on. Throws if there are none.</summary>
    public string[] Rest(int from) => from < words.Count ? [.. words.Skip(from)] : throw Error($"missing values after '{string.Join(' ', words)}'");

    public RecipeException Error(string message) => new(Place, message);

    /// <summary>Returns the value of a setting, or null if it is missing here and in <see cref="Under"/>.</summary>
    public string? Text(string name)
    {
        read.Add(name);
        string? above = Under?.Text(name);
        return settings.GetValueOrDefault(name) ?? above;
    }

    public double Number(string name, double otherwise, double least = double.NegativeInfinity)
    {
        double number = Text(name) is { } text ? Parse(name, text) : otherwise;
        return number >= least ? number : throw Error($"{name}={number}: must be at least {least}");
    }

    public double[] Numbers(string name, params double[] otherwise) =>
        Text(name) is { } text ? [.. text.Split(',').Select(part => Parse(name, part))] : otherwise;

    public double Parse(string name, string text) => ParseNumber(text) ?? throw Error($"{name}: '{text}' is not a number");

    /// <summary>Parses a decimal number, such as <c>-1.5</c>. Returns null if the text is not one.</summary>
    public static double? ParseNumber(string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double value) && double.IsFinite(value) ? value : null;

    /// <summary>Throws if the line has a setting that no code has asked for, which is probably a typo. Called after reading a line.</summary>
    public void RefuseUnread()
    {
        if (settings.Keys.Except(read).FirstOrDefault() is not { } unknown)
            return;
        string hint = read.Count > 0 ? $"expected one of: {string.Join(' ', read.Order())}" : "this kind of line has none";
        throw Error($"unexpected setting '{unknown}'; {hint}");
    }

    /// <summary>Reads the name of a setting and its "=", or returns null if there is none. An "=" in quotes or a formula does not count.</summary>
    private static string? TakeName(ref ReadOnlySpan<char> rest)
    {
        int end = rest.IndexOfAny(EndsOfName);
        if (end < 1 || rest[end] != '=')
            return null;
        string name = rest[..end].ToString();
        rest = rest[(end + 1)..];
        return name;
    }

    private static string TakeValue(ref ReadOnlySpan<char> rest)
    {
        int quoted = rest is ['"', ..] ? rest[1..].IndexOf('"') : -1;
        int length = quoted >= 0 ? quoted + 2 : rest.IndexOfAny(' ', '\t') is >= 0 and var blank ? blank : rest.Length;
        var value = quoted >= 0 ? rest.Slice(1, quoted) : rest[..length];
        rest = rest[length..];
        return value.ToString();
    }
}
