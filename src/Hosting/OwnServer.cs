using Server;

namespace Hosting;

/// <summary>A game server in this process. It begins to start at once, on other threads.</summary>
public sealed class OwnServer(ServerOptions options) : IDisposable
{
    private Task<GameServer> starting = GameServer.Start(options);

    /// <summary>Blocks until the server has started.</summary>
    public GameServer Server => starting.GetAwaiter().GetResult();

    /// <summary>The server's address, as soon as it listens. If it has failed to start, it tries again.</summary>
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
}
