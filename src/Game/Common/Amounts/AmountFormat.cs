namespace Slot.Core;

/// <summary>How an amount of coins is written as text. Digits are cut off, never rounded up, so that no text shows too many coins.</summary>
public readonly record struct AmountFormat
{
    /// <summary>The length of a buffer that can hold any amount in any format.</summary>
    public const int MaxLength = 2 * LargeNumber.MaxLength;

    private const int GroupLength = 3;

    private readonly Form form;
    private readonly int digits;

    private AmountFormat(Form form, int digits = 0)
    {
        this.form = form;
        this.digits = digits;
    }

    private enum Form { Full, Plain, Short, Long, Mixed }

    /// <summary>All digits, with commas: 1,234,567. The default.</summary>
    public static AmountFormat Full => default;

    /// <summary>All digits, without commas: 1234567.</summary>
    public static AmountFormat Plain => new(Form.Plain);

    /// <summary>The leading digits and a suffix: 1.2M, or 1.2 Million with a long suffix. A minus sign is left out.</summary>
    public static AmountFormat Short(int decimals, bool longSuffix = false) => new(longSuffix ? Form.Long : Form.Short, decimals);

    /// <summary>With commas: all digits if there are fewer than the limit, or else the leading ones and a suffix, such as 12,345,678K.</summary>
    public static AmountFormat Mixed(int limit) => new(Form.Mixed, Math.Max(limit, 2));

    public string Text(LargeNumber amount) => new(Write(amount, stackalloc char[MaxLength]));

    /// <summary>Writes the amount into <paramref name="buffer"/> without allocating memory, and returns the filled part.</summary>
    public ReadOnlySpan<char> Write(LargeNumber amount, Span<char> buffer)
    {
        Span<char> plain = stackalloc char[LargeNumber.MaxLength];
        if (!amount.TryFormat(plain, out int length))
            throw new OverflowException($"The amount has more than {LargeNumber.MaxLength} digits");
        plain = plain[..length];
        return buffer[..(form switch
        {
            Form.Full => WriteWithCommas(plain, buffer),
            Form.Plain => Append(buffer, 0, plain),
            Form.Mixed => WriteMixed(plain, buffer),
            _ => WriteShort(plain.TrimStart('-'), buffer),
        })];
    }

    /// <summary>Writes a number with commas between its thousands, but not after a decimal point. Returns how many characters it wrote.</summary>
    internal static int WriteWithCommas(ReadOnlySpan<char> text, Span<char> buffer)
    {
        int first = text.StartsWith('-') ? 1 : 0, end = text.Contains('.') ? text.IndexOf('.') : text.Length, length = 0;
        for (int i = 0; i < text.Length; i++)
        {
            if (i > first && i < end && (end - i) % GroupLength == 0)
                buffer[length++] = ',';
            buffer[length++] = text[i];
        }
        return length;
    }

    private int WriteShort(ReadOnlySpan<char> text, Span<char> buffer)
    {
        int group = (text.Length - 1) / GroupLength, lead = text.Length - group * GroupLength;
        int length = Append(buffer, 0, text[..lead]);
        var decimals = digits > 0 && text.Length - lead > digits ? text.Slice(lead, digits).TrimEnd('0') : [];
        if (!decimals.IsEmpty)
            length = Append(buffer, Append(buffer, length, "."), decimals);
        string suffix = form == Form.Long ? LargeNumberUtils.GetSuffixAbbreviation(group) : LargeNumberUtils.GetSuffixShortAbbreviation(group);
        return Append(buffer, length, suffix);
    }

    private int WriteMixed(ReadOnlySpan<char> text, Span<char> buffer)
    {
        int count = text.TrimStart('-').Length;
        int group = count < digits ? 0 : (count - digits) / GroupLength + 1, cut = group * GroupLength;
        return Append(buffer, WriteWithCommas(cut < count ? text[..^cut] : "0", buffer), LargeNumberUtils.GetSuffixShortAbbreviation(group));
    }

    private static int Append(Span<char> buffer, int length, ReadOnlySpan<char> text)
    {
        text.CopyTo(buffer[length..]);
        return length + text.Length;
    }
}
