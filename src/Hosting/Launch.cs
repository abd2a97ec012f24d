using System.Runtime;
using Art;
using Server;
using Slot;
using Slot.Core.ContentBundleModule;
using Slot.Kit;
using Slot.Lobby;

namespace Hosting;

/// <summary>One run of the program. The constructor starts all work that needs no window, in parallel and on other threads.</summary>
public sealed class Launch : IDisposable
{
    private readonly InProcessServer? inProcessServer;
    private readonly GameSetup setup;

    /// <summary>The task that prepares the first bundles. Its result keeps them in memory, so that the game loads them immediately.</summary>
    private readonly Task<object> shipped;

    /// <param name="server">The address of the server to join, or null to start a server in this process.</param>
    public Launch(string folder, ServerOptions options, Uri? server = null)
    {
        ProcessMemory.LimitUnusedMemory();

        // The runtime records which methods this run compiles, and compiles those of the previous run in advance, on another core.
        ProfileOptimization.SetProfileRoot(folder);
        ProfileOptimization.StartProfile("compiled-ahead");

        // The tasks below keep many pool threads busy, and the server must not have to wait for one.
        ThreadPool.SetMinThreads(2 * Environment.ProcessorCount, Environment.ProcessorCount);

        // Failures of these tasks are ignored here. If the game needs their results, it tries again and shows the error.
        _ = Task.Run(() => Fonts.Bold); // the drawing library lists all fonts of the system when it first creates a typeface
        bool isNewcomer = server == null && options.HasTutorial && !Directory.Exists(options.DataFolder);
        shipped = Task.Run(() => PrepareArt(servesContent: server == null, isNewcomer));
        if (server == null)
        {
            inProcessServer = new(options);
            _ = Task.Run(() => WarmUp(inProcessServer));
        }
        setup = new()
        {
            DataFolder = folder,
            FindServer = inProcessServer != null ? inProcessServer.Find : () => Task.FromResult(server!),
            ShippedBundles = ArtBundles.Shipped,
            Network = NetworkTo(server),
            ReleaseMemory = ProcessMemory.Release,
            Localization = LocalizedSettings.FromEnvironment(Environment.GetEnvironmentVariable),
        };
    }

    /// <summary>Starts the game on the current stage.</summary>
    public void StartGame()
    {
        var stage = Stage.Current;
        SlotGame.Start(setup);
        ContentBundleManager.I.OnInitialized.Listen(stage, () => stage.Icon = Skin.Get(Skin.Title.Icon));
    }

    public void Dispose() => inProcessServer?.Dispose();

    /// <summary>
    /// Creates the HTTP handler for the game's requests. It uses no proxy for a server on this computer, since a proxy could not reach it. It follows
    /// no redirects, because a server could use them to call services in the player's home network.
    /// </summary>
    private static SocketsHttpHandler NetworkTo(Uri? server) => server is { IsLoopback: false }
        ? new() { AllowAutoRedirect = false, ConnectCallback = new RoamingConnections().Open }
        : new() { AllowAutoRedirect = false, UseProxy = false };

    /// <summary>Makes the bundles in the order in which the game will need them. The result keeps the first ones in memory.</summary>
    private static async Task<object> PrepareArt(bool servesContent, bool isNewcomer)
    {
        var library = ArtLibrary.Shared;

        // Memory is usually released behind the loading screen, but rendering may end after that. The short pause that this causes does not disturb
        // the player, who is waiting for the result or has just reached the lobby.
        library.AfterPainting = ProcessMemory.Release;
        var common = library.MakeBundle(SourceFolder.CommonLabel);

        // Keeps the mascot's bundle open, so that the cache does not delete it while the player signs in.
        var mascot = isNewcomer ? library.OpenBundle(Mascot.Label) : null;

        // If the common bundle is ready, this is not the first start. The lobby's pictures have been downloaded already, and need not be made again.
        if (!common.IsCompleted)
        {
            ProfileOptimization.StartProfile(null); // stops recording, so that the next start does not compile the painters, which it will not need
            foreach (string label in servesContent ? MainMenuController.PictureLabels : [])
                _ = library.MakeBundle(label);
            _ = library.MakeBundle(ContentBundleManager.MusicLabel);
        }
        return (mascot, Content.OpenAhead(await common));
    }

    /// <summary>Sends a few start-up requests in advance, since the first ones in a process are slow on client and server.</summary>
    private static async Task WarmUp(InProcessServer server)
    {
        var finding = server.Find();
        using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        Json.Read<UserResponse>(Json.Write(new UserResponse { Data = new() }));
        Json.Read<GetListResponse>(Json.Write(new GetListResponse { Data = new() }));
        http.BaseAddress = await finding;
        Json.Read<SystemConfigResponse>(await http.GetStringAsync(Paths.SYSTEM_CONFIG));
        Json.Read<RemoteConfigRes>(await http.GetStringAsync(Paths.GET_CONFIG_URL.Replace("{version}", DeviceInfo.Version)));
        Json.Read<ContentCatalogue>(await http.GetStringAsync(Paths.Catalogue));
    }
}
