namespace Protocol;

/// <summary>The two files of content/ that are built into client and server alike, since the client needs them before any network.</summary>
public static class Shipped
{
    /// <summary>All machines, in the lobby's order.</summary>
    public static IReadOnlyList<GameModeConfigData> Machines => field ??= Read<GameModeConfigData[]>("machines.json");

    /// <summary>The English texts by key.</summary>
    public static IReadOnlyDictionary<string, string> Texts => field ??= Read<Dictionary<string, string>>("texts.json");

    private static T Read<T>(string name)
    {
        using var file = new StreamReader(typeof(Shipped).Assembly.GetManifestResourceStream(name)!);
        return Json.Read<T>(file.ReadToEnd());
    }
}
