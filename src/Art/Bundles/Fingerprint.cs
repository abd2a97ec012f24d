using System.Security.Cryptography;
using System.Text;

namespace Art;

/// <summary>Short names for long texts, the same on every machine.</summary>
public static class Fingerprint
{
    private const int Bytes = 12;

    private static readonly string[] CodeFiles = ListCode();

    public static string Of(params IEnumerable<string> texts) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\0', texts))), 0, Bytes);

    /// <summary>The fingerprint of the code in these folders: a changed kit repaints the pictures and leaves the sounds alone.</summary>
    public static string OfCode(params string[] folders) =>
        Of(CodeFiles.Where(file => folders.Any(folder => file.StartsWith(folder + '/', StringComparison.Ordinal))));

    public static string OfAllCode() => Of(CodeFiles);

    private static string[] ListCode()
    {
        using var list = new StreamReader(typeof(Fingerprint).Assembly.GetManifestResourceStream("code.txt")!);
        return [.. list.ReadToEnd().Replace('\\', '/').Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries).Order(StringComparer.Ordinal)];
    }
}
