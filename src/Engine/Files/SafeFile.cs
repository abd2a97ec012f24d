using System.Text.Json;

namespace Engine;

/// <summary>Files that a crash or a full disk must not ruin.</summary>
public static class SafeFile
{
    private static readonly JsonSerializerOptions Strict = new() { RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true };

    /// <summary>What a disk may answer at any time: full, gone, locked, forbidden.</summary>
    public static bool IsDiskTrouble(Exception error) => error is IOException or UnauthorizedAccessException;

    /// <summary>Writes to the side and then replaces, so the file is always whole: the old one or the new one. Only its owner may read it.</summary>
    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        string next = path + ".new";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) // there the user's data folder is private as a whole
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var file = new FileStream(next, options))
        {
            file.Write(bytes);
            file.Flush(flushToDisk: true);
        }
        File.Move(next, path, overwrite: true);
    }

    /// <summary>Null if there is no such file, or if it was broken and has been put aside.</summary>
    public static T? ReadJson<T>(string path) where T : class
    {
        if (!File.Exists(path))
            return null;
        try
        {
            return JsonSerializer.Deserialize<T>(File.ReadAllBytes(path), Strict) ?? throw new JsonException("It holds nothing");
        }
        catch (Exception error) when (error is JsonException || IsDiskTrouble(error))
        {
            PutAside(path, error.Message);
            return null;
        }
    }

    /// <summary>Moves a broken file out of the way, under a name of its own, and says so. Somebody may still want to mend it.</summary>
    public static void PutAside(string path, string why)
    {
        string aside = path + ".broken";
        for (int number = 2; Path.Exists(aside); number++)
            aside = $"{path}.broken-{number}";
        try
        {
            File.Move(path, aside);
            Log.Warning($"{path} is broken, and was put aside as {Path.GetFileName(aside)}: {why}");
        }
        catch (Exception error) when (IsDiskTrouble(error))
        {
            Log.Error($"{path} is broken ({why}), and could not be put aside: {error.Message}");
        }
    }
}
