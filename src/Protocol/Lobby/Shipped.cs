using System.Text.Json;

namespace Protocol;

/// <summary>The files of content/ that are compiled into client and server, because the client needs them before it has a connection.</summary>
public static class Shipped
{
    /// <summary>All machines, in the lobby's order.</summary>
    public static IReadOnlyList<GameModeConfigData> Machines => field ??= Read<GameModeConfigData[]>("machines.json");

    /// <summary>The English texts by key, from all files of content/texts. Each key may be in only one of the files.</summary>
    public static IReadOnlyDictionary<string, string> Texts => field ??= typeof(Shipped).Assembly.GetManifestResourceNames()
        .Where(name => name.StartsWith("texts/", StringComparison.Ordinal))
        .SelectMany(Read<Dictionary<string, string>>)
        .ToDictionary();

    /// <exception cref="InvalidDataException">The file is not valid.</exception>
    private static T Read<T>(string name)
    {
        using var file = new StreamReader(typeof(Shipped).Assembly.GetManifestResourceStream(name)!);
        try
        {
            return Json.Read<T>(file.ReadToEnd());
        }
        catch (JsonException failure)
        {
            throw new InvalidDataException($"content/{name}: {failure.Message}", failure);
        }
    }
}
