using System.Net;
using Server.Storage;

namespace Server.Commands;

/// <summary>Thrown when a command cannot be carried out. Its message is shown to the user.</summary>
internal sealed class CommandException(string message) : Exception(message);

/// <summary>Parses the command-line options of a server that runs on its own.</summary>
internal static class CommandLine
{
    public const int DefaultPort = 5080;

    public static ServerOptions Parse(string[] flags) => flags.Chunk(2).Aggregate(ServerOptions.FromEnvironment() with { Port = DefaultPort }, Apply);

    /// <summary>Throws if there is no database in the data folder.</summary>
    public static void RequireData(ServerOptions options)
    {
        if (!Database.ExistsIn(options.DataFolder))
            throw new CommandException($"There is no server data in {options.DataFolder}, or this user cannot read it. Name the folder with --data.");
    }

    private static ServerOptions Apply(ServerOptions options, string[] flag) => flag switch
    {
        ["--data", { Length: > 0 } folder] => options with { DataFolder = Path.GetFullPath(folder) },
        ["--host", var text] when IPAddress.TryParse(text, out var host) => options with { Host = host },
        ["--port", var text] when ushort.TryParse(text, out ushort port) => options with { Port = port },
        ["--public-url", var url] when IsWebAddress(url) => options with { PublicUrl = url },
        ["--update-url", var url] when IsWebAddress(url) => options with { UpdateUrl = url },
        ["--offer-walls", "on" or "off"] => options with { OfferWalls = flag[1] == "on" },
        ["--minimum-version", var text] when Version.TryParse(text, out var version) => options with { MinimumVersion = version },
        ["--practice-store", var state and ("on" or "off")] => options with { PracticeStore = state == "on" },
        _ => throw new CommandException($"Invalid or incomplete argument '{string.Join(' ', flag)}'.\n\n{Program.Usage}"),
    };

    private static bool IsWebAddress(string text) => Uri.TryCreate(text, UriKind.Absolute, out var url) && url.Scheme is "http" or "https";
}
