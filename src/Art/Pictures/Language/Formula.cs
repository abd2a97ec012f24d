using System.Globalization;
using System.Text;

namespace Art;

/// <summary>Evaluates formulas, which are written in braces: a name, or arithmetic with names and numbers. All values are strings.</summary>
internal sealed class Formula
{
    /// <summary>The binary operators, grouped by precedence from the lowest to the highest.</summary>
    private static readonly string[] Operators = ["<>=", "+-", "*/%"];

    private readonly IReadOnlyDictionary<string, string> names;
    private readonly RecipeLine line;
    private readonly string written;
    private int place;

    private Formula(string written, IReadOnlyDictionary<string, string> names, RecipeLine line)
    {
        this.written = written;
        this.names = names;
        this.line = line;
    }

    /// <summary>The next character that is not a space, or '\0' at the end.</summary>
    private char Next
    {
        get
        {
            while (place < written.Length && char.IsWhiteSpace(written[place]))
                place++;
            return place < written.Length ? written[place] : '\0';
        }
    }

    /// <summary>Returns the text with each formula replaced by its value. Without a regular expression, the game's first start is faster.</summary>
    public static string FillIn(string text, IReadOnlyDictionary<string, string> names, RecipeLine line)
    {
        if (!text.Contains('{'))
            return text;
        var filled = new StringBuilder();
        var rest = text.AsSpan();
        while (rest.IndexOf('}') is >= 0 and var close)
        {
            if (rest[..close].LastIndexOf('{') is >= 0 and var open)
                filled.Append(rest[..open]).Append(ValueOf(rest[(open + 1)..close].ToString(), names, line));
            else
                filled.Append(rest[..(close + 1)]);
            rest = rest[(close + 1)..];
        }
        return filled.Append(rest).ToString();
    }

    /// <summary>Converts a number to text, with four decimals at most.</summary>
    public static string Write(double number) => (Math.Round(number, 4) + 0).ToString(CultureInfo.InvariantCulture);

    private static string ValueOf(string written, IReadOnlyDictionary<string, string> names, RecipeLine line)
    {
        if (names.TryGetValue(written, out string? known))
            return known;
        var formula = new Formula(written, names, line);
        string value = formula.Binary(precedence: 0);
        return formula.Next == '\0' ? value : throw formula.Error($"unexpected '{formula.TakeToken()}'");
    }

    private static bool IsInWord(char sign) => char.IsLetterOrDigit(sign) || sign is '#' or '.' or '_';

    private string Binary(int precedence)
    {
        if (precedence == Operators.Length)
            return Single();
        string value = Binary(precedence + 1);
        while (Operators[precedence].Contains(Next))
            value = Apply(written[place++], value, Binary(precedence + 1));
        return value;
    }

    private string Apply(char sign, string a, string b) => Write(sign == '=' ? (a == b ? 1 : 0) : Calculate(sign, Number(a), Number(b)));

    private static double Calculate(char sign, double a, double b) => sign switch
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
        if (Take('-'))
            return Write(-Number(Single()));
        if (Take('('))
            return Arguments() is [var only] ? only : throw Error("unexpected ','");
        string token = TakeToken();
        if (!char.IsLetter(token[0]))
            return token.TrimStart('#');
        return Take('(') ? Call(token, Arguments()) : names.GetValueOrDefault(token) ?? throw Error($"unknown name '{token}'");
    }

    private List<string> Arguments()
    {
        List<string> values = [Binary(precedence: 0)];
        while (Take(','))
            values.Add(Binary(precedence: 0));
        return Take(')') ? values : throw Error("missing ')'");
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
        _ => throw Error($"invalid call of '{function}'; the functions are mix(colour,colour,share), min, max, abs, floor, sin, cos and luck"),
    };

    private static string Mix(SKColor from, SKColor to, float share) => $"{(uint)Rgb.Mix(from, to, share).ToColor() & 0xFFFFFF:X6}";

    private bool Take(char sign)
    {
        if (Next != sign)
            return false;
        place++;
        return true;
    }

    /// <summary>Reads a whole name, number or colour, or otherwise a single character.</summary>
    private string TakeToken()
    {
        if (Next == '\0')
            throw Error("unexpected end");
        int start = place++;
        while (IsInWord(written[start]) && place < written.Length && IsInWord(written[place]))
            place++;
        return written[start..place];
    }

    private double Number(string value) =>
        double.TryParse(value, CultureInfo.InvariantCulture, out double number) ? number : throw Error($"'{value}' is not a number");

    private RecipeException Error(string message) => line.Error($"{{{written}}}: {message}");
}
