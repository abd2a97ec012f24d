using Art;
using Server;

namespace Play;

/// <summary>A game server in this process. It begins to start at once, on other threads.</summary>
public sealed class OwnServer(ServerOptions options) : IDisposable
{
    private static int rehearsals;

    private Task<GameServer> starting = Start(options);

    /// <summary>Waits until it stands.</summary>
    public GameServer Server => starting.GetAwaiter().GetResult();

    /// <summary>Its address, as soon as it listens. If it has failed to start, it tries again.</summary>
    public async Task<Uri> Find()
    {
        if (starting.IsFaulted)
            starting = GameServer.Start(options);
        try
        {
            return new((await starting.ConfigureAwait(false)).Address);
        }
        catch (Exception error)
        {
            throw new IOException($"The game's server does not start. {error.Message}", error);
        }
    }

    public void Dispose()
    {
        Task.WaitAny(starting);
        if (starting.IsCompletedSuccessfully)
            Server.DisposeAsync().AsTask().Wait();
    }

    private static Task<GameServer> Start(ServerOptions options)
    {
        var starting = GameServer.Start(options);
        if (Interlocked.Increment(ref rehearsals) == 1)
        {
            // What fails in these fails again when the game asks, and is told then.
            _ = Task.Run(() => Parallel.ForEach(ArtLibrary.Shared.Labels, label => ArtLibrary.Shared.Describe(label)));
            _ = Task.Run(() => Rehearse(starting));
        }
        return starting;
    }

    /// <summary>
    /// In a new process, the first call of each kind is slow on both sides. These are made while the game still loads its
    /// pictures.
    /// </summary>
    private static async Task Rehearse(Task<GameServer> starting)
    {
        using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        Json.Read<UserResponse>(Json.Write(new UserResponse { Data = new() }));
        Json.Read<GetListResponse>(Json.Write(new GetListResponse { Data = new() }));
        http.BaseAddress = new((await starting).Address);
        Json.Read<SystemConfigResponse>(await http.GetStringAsync(Paths.SYSTEM_CONFIG));
        Json.Read<RemoteConfigRes>(await http.GetStringAsync(Paths.GET_CONFIG_URL.Replace("{version}", DeviceInfo.Version)));
        Json.Read<ContentCatalogue>(await http.GetStringAsync(Paths.Catalogue));
    }
}
