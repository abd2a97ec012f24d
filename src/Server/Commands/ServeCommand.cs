using System.Net;
using System.Net.Sockets;
using Art;
using Server.Storage;

namespace Server.Commands;

/// <summary>Runs the server as a program of its own, until it is stopped.</summary>
internal static class ServeCommand
{
    /// <summary>The name of a file in the data folder. While the file exists, the server is closed, and players are shown its text.</summary>
    public const string MaintenanceFile = "maintenance.txt";

    private static readonly TimeSpan PollInterval = TimeSpan.FromSeconds(1);

    private static string DefaultText => Shipped.Texts[nameof(ErrorCode.MAINTENANCE)];

    public static async Task Run(ServerOptions options)
    {
        if (options is { GoogleKeys: not null, PublicUrl: null })
            throw new CommandException("Google's keys are set, so --public-url is required, too: the address that players give to their game."
                + " A sign-in is valid only for the server for which it was made.");

        using var timer = new PeriodicTimer(PollInterval);
        using var signals = new SignalHandler(timer.Dispose);

        RequireBundleCache();
        bool isNew = !Database.ExistsIn(options.DataFolder);
        await using var server = await Start(options);
        Console.WriteLine($"Listening{(IPAddress.IsLoopback(options.Host) ? ", for this computer only," : "")} on {server.Address}");
        Console.WriteLine($"Player data is stored in {options.DataFolder}{(isNew ? ", which is new: nobody has played here yet" : "")}");
        do
            FollowMaintenanceFile(server, Path.Combine(options.DataFolder, MaintenanceFile));
        while (await timer.WaitForNextTickAsync());
    }

    private static async Task<GameServer> Start(ServerOptions options)
    {
        try
        {
            return await GameServer.Start(options);
        }
        catch (SocketException failure)
        {
            throw new CommandException($"Cannot listen on {options.Host}, port {options.Port}: {failure.Message}");
        }
    }

    /// <summary>Throws if content bundles cannot be stored, since games could not load their content then.</summary>
    private static void RequireBundleCache()
    {
        try
        {
            var art = ArtLibrary.Shared;
            art.ThrowIfCacheIsUnusable();
            art.Describe(art.Labels[0]);
        }
        catch (DirectoryNotFoundException)
        {
            throw; // the game's own content is missing, and the message says so
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            throw new CommandException($"Cannot prepare the content bundles, which are stored in this user's home. {failure.Message}\n"
                + "If the home is not writable, set HOME to a folder that this user can write to.");
        }
    }

    private static void FollowMaintenanceFile(GameServer server, string path)
    {
        try
        {
            string? text = File.Exists(path) ? File.ReadAllText(path).Trim() : null;
            if (text is null || text.Split().All(TypeFace.Default.CanWrite))
                server.Maintenance = text == "" ? DefaultText : text;
            else
                ShowDefaultText($"the game cannot show all letters of {path}");
        }
        catch (UnauthorizedAccessException)
        {
            ShowDefaultText($"this user cannot read {path}");
        }
        catch (IOException)
        {
            // The file is being written or deleted at the moment. The next poll reads it again.
        }

        void ShowDefaultText(string why)
        {
            if (server.Maintenance != DefaultText)
                Console.WriteLine($"The server is closed for maintenance, but {why}, so players see the default text.");
            server.Maintenance = DefaultText;
        }
    }
}
