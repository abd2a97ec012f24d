using Server.Accounts;
using Server.Features;
using Server.Http;
using Server.Machines;
using Server.Players;
using Server.Pushes;
using Server.Storage;

namespace Server;

/// <summary>A running game server. Several may run in one process, each with a data folder of its own.</summary>
public sealed class GameServer : IAsyncDisposable
{
    private static readonly TimeSpan ShutdownTimeout = TimeSpan.FromSeconds(2);

    /// <summary>How often each WebSocket gets a sign of life, which needs no answer. Some proxies close one that is silent for 30 s.</summary>
    private static readonly TimeSpan PingInterval = TimeSpan.FromSeconds(15);

    private readonly WebApplication app;
    private readonly Database database;
    private readonly Sockets sockets;
    private readonly Api api;
    private int stopped;

    private GameServer(ServerOptions options, Database database)
    {
        this.database = database;
        var sessions = new Sessions(new Tokens(SigningKey.LoadOrCreate(options.DataFolder)), options.Time);
        var features = new FeatureSet();

        app = BuildHost(options);
        sockets = new(database, sessions, app.Lifetime.ApplicationStopping);
        api = new(app, database, sessions, sockets, features, options);

        api.Plain(Paths.Socket, sockets.Serve);
        features.Start(services: [api, database, sessions, sockets, features, options, options.Casino ?? new()]);
        api.RefuseOtherPaths();
    }

    /// <summary>The URL at which the server listens, such as "http://127.0.0.1:50123", without a slash at the end.</summary>
    public string Address { get; private set; } = "";

    public int Port => new Uri(Address).Port;

    /// <summary>The text that players see during maintenance, whose start signs out all connected players. Null if the server is open.</summary>
    public string? Maintenance
    {
        get => api.Maintenance;
        set
        {
            bool closes = api.Maintenance is null;
            api.Maintenance = value;
            if (closes && value is not null)
                sockets.PushToAll(new() { Action = SocketActions.MaintenanceLogout, Message = value, Status = true });
        }
    }

    /// <summary>Starts a server without blocking the caller's thread. The task completes when the server accepts requests.</summary>
    public static Task<GameServer> Start(ServerOptions options) => Task.Run(async () =>
    {
        var database = new Database(options.DataFolder, hasRunBefore: SigningKey.ExistsIn(options.DataFolder));
        GameServer? server = null;
        try
        {
            server = new(options, database);
            await server.app.StartAsync();
            server.Address = server.app.Urls.Single();
            return server;
        }
        catch
        {
            await (server ?? (IAsyncDisposable)database).DisposeAsync();
            throw;
        }
    });

    /// <summary>Ends a player's session and disconnects their game, which shows the same message as after a sign-in on another device.</summary>
    public async Task ForceLogout(string playerId)
    {
        await database.Transact(store => Sessions.End(store, playerId)).ConfigureAwait(false);
        sockets.ForceLogout(playerId);
    }

    /// <summary>Runs an action for a player in a transaction, without a request. For tests.</summary>
    internal Task ActFor(string playerId, Action<PlayerCall> act) => database.Transact(store =>
    {
        act(api.CallOf(store.LoadPlayer(playerId), new(new DefaultHttpContext().Request, body: ""), store));
        return playerId;
    });

    internal int MessagesSentTo(string playerId) => sockets.MessagesSentTo(playerId);

    /// <summary>Waits for the requests that are running, at most <see cref="ShutdownTimeout"/>, then releases the port and the data folder.</summary>
    public ValueTask DisposeAsync() => Interlocked.Exchange(ref stopped, 1) == 1 ? default : new(Task.Run(async () =>
    {
        using var timeout = new CancellationTokenSource(ShutdownTimeout);
        await app.StopAsync(timeout.Token);
        await app.DisposeAsync();
        await database.DisposeAsync();
    }));

    /// <summary>Builds a web server that reads no settings files or environment variables, and logs no URLs, whose queries may be private.</summary>
    private static WebApplication BuildHost(ServerOptions options)
    {
        var builder = WebApplication.CreateEmptyBuilder(new() { ContentRootPath = AppContext.BaseDirectory });
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestBodySize = Request.MaxBodyBytes;
            kestrel.Listen(options.Host, options.Port, new ConnectionLimit(options).ApplyTo);
        });
        builder.WebHost.UseSockets(sockets =>
        {
            sockets.MaxReadBufferSize = 2 * Request.MaxBodyBytes; // the game never sends more than this in advance
            sockets.MaxWriteBufferSize = 16 * 1024; // a client that does not read keeps so many bytes in memory
        });
        builder.Services.AddRoutingCore().AddSingleton<IHostLifetime, EmbeddedLifetime>();

        var app = builder.Build();
        app.UseWebSockets(new() { KeepAliveInterval = PingInterval });
        return app;
    }

    /// <summary>Ignores Ctrl+C and the system's signals. The program that the server runs in handles them.</summary>
    private sealed class EmbeddedLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
