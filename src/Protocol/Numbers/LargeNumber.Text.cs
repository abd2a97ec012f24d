using System.Buffers;
using System.Globalization;
using System.Numerics;

namespace Protocol;

public readonly partial struct LargeNumber
{
    /// <summary>The maximum length of a text that can be parsed. A buffer of this length has room for the whole part of any parsed number.</summary>
    public const int MaxLength = 200;

    private const int FloatLength = 32;
    private const int DigitsThatFit = 37;

    private static readonly SearchValues<char> Digits = SearchValues.Create("0123456789");

    /// <summary>Parses a text such as "-12.5" or "1.2e9". Null and "" give 0; an invalid text throws a <see cref="FormatException"/>.</summary>
    public LargeNumber(string? text) => this = Parse(text);

    /// <summary>Converts the value by its shortest decimal text: 0.7f becomes exactly 0.7, not the binary fraction that is stored.</summary>
    public LargeNumber(float value) => this = AsWritten(value);

    /// <inheritdoc cref="LargeNumber(float)"/>
    public LargeNumber(double value) => this = AsWritten(value);

    /// <summary>How many digits the whole part has, without the sign. 0 has one.</summary>
    public int DigitCount
    {
        get
        {
            var magnitude = Sign < 0 ? -this : this;
            return magnitude.TryFormat(stackalloc char[MaxLength], out int length) ? length : magnitude.ToString().Length;
        }
    }

    public static LargeNumber Parse(ReadOnlySpan<char> text) =>
        TryParse(text, out var number) ? number : throw new FormatException($"Not a decimal number with fewer than {MaxLength} digits.");

    public static bool TryParse(ReadOnlySpan<char> text, out LargeNumber number)
    {
        number = default;
        if (text.IsEmpty)
            return true;
        if (text.Length > MaxLength || !TrySplitExponent(ref text, out int exponent))
            return false;

        bool negative = text.StartsWith('-');
        text = negative ? text[1..] : text;
        int point = text.IndexOf('.');
        var whole = point < 0 ? text : text[..point];
        var fraction = point < 0 ? [] : text[(point + 1)..];
        if (whole.Length + fraction.Length == 0 || whole.ContainsAnyExcept(Digits) || fraction.ContainsAnyExcept(Digits))
            return false;
        if (whole.Length + exponent >= MaxLength)
            return false;

        var magnitude = FromDigits(whole, fraction, whole.Length + exponent + FractionDigits);
        number = negative ? -magnitude : magnitude;
        return true;
    }

    /// <summary>Writes the same text as <see cref="ToString"/> into the span. Returns false if the span is too short.</summary>
    public bool TryFormat(Span<char> destination, out int written) => IsSmall
        ? (small / Scale).TryFormat(destination, out written, provider: CultureInfo.InvariantCulture)
        : (large / Scale).TryFormat(destination, out written, provider: CultureInfo.InvariantCulture);

    /// <summary>Returns the sign and the digits of the whole part. The fraction is dropped.</summary>
    public override string ToString() =>
        IsSmall ? (small / Scale).ToString(CultureInfo.InvariantCulture) : (large / Scale).ToString(CultureInfo.InvariantCulture);

    /// <summary>Returns the complete number, such as "-12.5". A whole number has no decimal point.</summary>
    public string ToExactString()
    {
        if (this == Whole)
            return ToString();
        string digits = BigInteger.Abs(Scaled).ToString(CultureInfo.InvariantCulture).PadLeft(FractionDigits + 1, '0');
        return $"{(Sign < 0 ? "-" : "")}{digits[..^FractionDigits]}.{digits[^FractionDigits..].TrimEnd('0')}";
    }

    private static LargeNumber AsWritten<T>(T value) where T : ISpanFormattable
    {
        Span<char> text = stackalloc char[FloatLength];
        value.TryFormat(text, out int length, default, CultureInfo.InvariantCulture);
        return Parse(text[..length]);
    }

    private static bool TrySplitExponent(ref ReadOnlySpan<char> text, out int exponent)
    {
        exponent = 0;
        int mark = text.IndexOfAny('e', 'E');
        if (mark < 0)
            return true;
        bool valid = short.TryParse(text[(mark + 1)..], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out short read);
        exponent = read;
        text = text[..mark];
        return valid;
    }

    /// <summary>Returns a number from its first <paramref name="count"/> digits, filled up with zeros. The last nine are its fraction.</summary>
    private static LargeNumber FromDigits(ReadOnlySpan<char> whole, ReadOnlySpan<char> fraction, int count)
    {
        if (count <= 0)
            return Zero;
        Span<char> digits = stackalloc char[Math.Max(count, whole.Length + fraction.Length)];
        digits.Fill('0');
        whole.CopyTo(digits);
        fraction.CopyTo(digits[whole.Length..]);
        if (count > DigitsThatFit)
            return FromScaled(BigInteger.Parse(digits[..count]));

        Int128 scaled = 0;
        foreach (char digit in digits[..count])
            scaled = scaled * 10 + (digit - '0');
        return FromScaled(scaled);
    }
}
