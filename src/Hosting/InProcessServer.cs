using Server;

namespace Hosting;

/// <summary>A game server in this process. It starts immediately, on other threads.</summary>
public sealed class InProcessServer(ServerOptions options) : IDisposable
{
    private Task<GameServer> starting = GameServer.Start(options);

    /// <summary>Blocks until the server has started.</summary>
    public GameServer Server => starting.GetAwaiter().GetResult();

    /// <summary>Waits until the server has started, and returns its address. If an earlier start has failed, the server is started again.</summary>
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
            throw new IOException($"The game's server cannot start. {error.Message}", error);
        }
    }

    public void Dispose()
    {
        Task.WaitAny(starting);
        if (starting.IsCompletedSuccessfully)
            Server.DisposeAsync().AsTask().Wait();
    }
}
