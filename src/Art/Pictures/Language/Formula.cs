using System.Globalization;
using System.Text.RegularExpressions;

namespace Art;

/// <summary>What stands between braces: a name, or arithmetic on names and numbers. Every value is a text.</summary>
internal sealed partial class Formula
{
    /// <summary>From the loosest to the tightest.</summary>
    private static readonly string[] Operators = ["<>=", "+-", "*/%"];

    private readonly Queue<string> tokens;
    private readonly IReadOnlyDictionary<string, string> names;
    private readonly Line line;
    private readonly string written;

    private Formula(string written, IReadOnlyDictionary<string, string> names, Line line)
    {
        this.written = written;
        this.names = names;
        this.line = line;
        tokens = new(Token().Matches(written).Select(token => token.Value));
    }

    /// <summary>The text with every formula replaced by its value.</summary>
    public static string FillIn(string text, IReadOnlyDictionary<string, string> names, Line line) =>
        text.Contains('{') ? Braces().Replace(text, braces => ValueOf(braces.Value[1..^1], names, line)) : text;

    public static string Write(double number) => (Math.Round(number, 4) + 0).ToString("0.####", CultureInfo.InvariantCulture);

    private static string ValueOf(string written, IReadOnlyDictionary<string, string> names, Line line)
    {
        if (names.TryGetValue(written, out string? known))
            return known;
        var formula = new Formula(written, names, line);
        string value = formula.Chain(level: 0);
        return formula.tokens.TryPeek(out string? rest) ? throw formula.Error($"'{rest}' is out of place") : value;
    }

    private string Chain(int level)
    {
        if (level == Operators.Length)
            return Single();
        string value = Chain(level + 1);
        while (tokens.TryPeek(out string? sign) && sign.Length == 1 && Operators[level].Contains(tokens.Peek()))
            value = Apply(tokens.Dequeue()[0], value, Chain(level + 1));
        return value;
    }

    private string Apply(char sign, string a, string b) => Write(sign == '=' ? (a == b ? 1 : 0) : Reckon(sign, Number(a), Number(b)));

    private static double Reckon(char sign, double a, double b) => sign switch
    {
        '<' => a < b ? 1 : 0,
        '>' => a > b ? 1 : 0,
        '+' => a + b,
        '-' => a - b,
        '*' => a * b,
        '/' => a / b,
        _ => a % b,
    };

    private string Single()
    {
        string token = tokens.TryDequeue(out string? next) ? next : throw Error("it ends too early");
        if (token == "-")
            return Write(-Number(Single()));
        if (token == "(")
            return Arguments() is [var only] ? only : throw Error("a comma is out of place");
        if (!char.IsLetter(token[0]))
            return token.TrimStart('#');
        return Take("(") ? Call(token, Arguments()) : names.GetValueOrDefault(token) ?? throw Error($"nothing is called '{token}'");
    }

    private List<string> Arguments()
    {
        List<string> values = [Chain(level: 0)];
        while (Take(","))
            values.Add(Chain(level: 0));
        return Take(")") ? values : throw Error("a ')' is missing");
    }

    private string Call(string function, List<string> values) => (function, values) switch
    {
        ("mix", [var from, var to, var share]) => Mix(Notation.Colour(from, line), Notation.Colour(to, line), (float)Number(share)),
        ("min", _) => Write(values.Min(Number)),
        ("max", _) => Write(values.Max(Number)),
        ("abs", [var value]) => Write(Math.Abs(Number(value))),
        ("floor", [var value]) => Write(Math.Floor(Number(value))),
        ("sin", [var degrees]) => Write(double.SinPi(Number(degrees) / 180)),
        ("cos", [var degrees]) => Write(double.CosPi(Number(degrees) / 180)),
        ("luck", _) => Write(Convert.ToUInt16(Fingerprint.Of(values)[..4], 16) / (double)ushort.MaxValue),
        _ => throw Error("the functions are mix(colour,colour,share), min, max, abs, floor, sin, cos and luck"),
    };

    private static string Mix(SKColor from, SKColor to, float share) => $"{(uint)Rgb.Mix(from, to, share).ToColor() & 0xFFFFFF:X6}";

    private bool Take(string sign) => tokens.TryPeek(out string? next) && next == sign && tokens.TryDequeue(out _);

    private double Number(string value) =>
        double.TryParse(value, CultureInfo.InvariantCulture, out double number) ? number : throw Error($"'{value}' is not a number");

    private RecipeException Error(string message) => line.Error($"{{{written}}}: {message}");

    [GeneratedRegex(@"\{[^{}]*\}")]
    private static partial Regex Braces();

    [GeneratedRegex(@"[#\w.]+|\S")]
    private static partial Regex Token();
}
