using System.Net;
using Art;
using Server.Http;
using Server.Machines;

namespace Server;

/// <summary>The options of a server. The defaults suit a server that runs beside a single player's game.</summary>
public sealed record ServerOptions
{
    internal static Version OwnVersion { get; } = new(typeof(ServerOptions).Assembly.GetName().Version!.ToString(fieldCount: 3));

    /// <summary>The folder of the database and the signing key.</summary>
    public string DataFolder { get => field ??= DefaultFolder; init; }

    public IPAddress Host { get; init; } = IPAddress.Loopback;

    /// <summary>The port on which the server listens, or 0 for any free one.</summary>
    public int Port { get; init; }

    /// <summary>The URL at which players reach a server behind a proxy. If null, the server takes the URL from each request instead.</summary>
    public string? PublicUrl { get; init; }

    /// <summary>The oldest version of the game that can play. Older ones must update, since they may not understand this server's bundles.</summary>
    public Version MinimumVersion { get; init; } = OwnVersion;

    /// <summary>The page where players can download the newest version, or empty if there is none.</summary>
    public string UpdateUrl { get; init; } = "";

    /// <summary>Whether the shop shows its two offer walls. They are empty, since there are no partners.</summary>
    public bool OfferWalls { get; init; }

    /// <summary>Whether the practice store is open, where everything costs nothing. The game opens it on the server that it starts itself.</summary>
    public bool PracticeStore { get; init; }

    /// <summary>Whether this is the server inside a player's own game, which only that computer can reach.</summary>
    public bool IsInGame { get; init; }

    public string? GoogleClientId { get; init; }
    public string? GoogleClientSecret { get; init; }
    public string? AppleClientId { get; init; }

    /// <summary>The client id and secret for signing in with Google, or null unless both are set.</summary>
    internal (string ClientId, string Secret)? GoogleKeys =>
        this is { GoogleClientId: { Length: > 0 } clientId, GoogleClientSecret: { Length: > 0 } secret } ? (clientId, secret) : null;

    /// <summary>Whether new players play the tutorial. If not, they get no gift for it.</summary>
    public bool HasTutorial { get; init; } = true;

    /// <summary>The most connections that can be open at the same time. A player has two or three.</summary>
    internal int MaxConnections { get; init; } = ConnectionLimit.Default;

    /// <summary>Sends the requests to Google and Apple. If null, the default handler of <see cref="HttpClient"/> does.</summary>
    public HttpMessageHandler? ProviderHttpHandler { get; init; }

    public TimeProvider Time { get; init; } = TimeProvider.System;

    /// <summary>The random number generator for every outcome. Only code in the server's own process can replace it.</summary>
    public IChance Chance { get; init; } = new SecureChance();

    /// <summary>The machines that can be played, or null for those in the game's own content.</summary>
    public Casino? Casino { get; init; }

    /// <summary>Makes the content bundles. If null, they are made from the game's own content.</summary>
    public ArtLibrary? Art { get; init; }

    /// <summary>Called with each message for the log. It never contains a request's query, headers or body.</summary>
    public Action<string> Log { get; init; } = Console.Error.WriteLine;

    /// <summary>Writes a message to the log. If that fails, the message is lost, but no call fails.</summary>
    internal void Report(string message)
    {
        try
        {
            Log(message);
        }
        catch (IOException)
        {
            // The log itself has failed, so this cannot be reported.
        }
    }

    /// <summary>Returns options with the Google and Apple keys from the environment. On a command line, other users could see the keys.</summary>
    public static ServerOptions FromEnvironment() => new()
    {
        GoogleClientId = Environment.GetEnvironmentVariable("ZORVIK_GOOGLE_CLIENT_ID"),
        GoogleClientSecret = Environment.GetEnvironmentVariable("ZORVIK_GOOGLE_CLIENT_SECRET"),
        AppleClientId = Environment.GetEnvironmentVariable("ZORVIK_APPLE_CLIENT_ID"),
    };

    /// <summary>The data folder if no other is set. Read only when it is needed, since not every user has a home folder.</summary>
    private static string DefaultFolder => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "ZorvikSlots", "server");

    /// <summary>Returns only the name of the type. Otherwise, a record would print every option, including the secret.</summary>
    public override string ToString() => nameof(ServerOptions);
}
