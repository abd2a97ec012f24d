using System.Net.WebSockets;
using System.Text.Json;
using Server.Accounts;
using Server.Http;
using Server.Storage;

namespace Server.Pushes;

/// <summary>The players who are listening. Push after the transaction, so that nobody hears of what may yet be undone.</summary>
internal sealed class Sockets(Database database, Sessions sessions, CancellationToken stopping)
{
    /// <summary>A stranger is hung up on. A game whose token was old calls again with its new one.</summary>
    private static readonly TimeSpan TimeToVerify = TimeSpan.FromSeconds(30);

    private readonly Dictionary<string, SocketConnection> connections = [];
    private readonly Lock gate = new();

    public void Map(Api api) => api.Plain(Paths.Socket, Serve);

    /// <summary>Reaches the player if they are listening.</summary>
    public void Push(string player, SocketResponse frame)
    {
        lock (gate)
            connections.GetValueOrDefault(player)?.Send(frame);
    }

    public void PushToAll(SocketResponse frame)
    {
        lock (gate)
            foreach (var connection in connections.Values)
                connection.Send(frame);
    }

    /// <summary>The last thing that a session hears when another has taken its place.</summary>
    public void ForceLogout(string player)
    {
        Push(player, new() { Action = SocketActions.ForceLogout, Message = Shipped.Texts["SIGNED_IN_ELSEWHERE"], Status = true });
        Forget(player);
    }

    public void Forget(string player)
    {
        lock (gate)
            connections.Remove(player);
    }

    private async Task Serve(HttpContext context)
    {
        Refusal.Unless(context.WebSockets.IsWebSocketRequest, ErrorCode.BAD_REQUEST);
        using var closing = CancellationTokenSource.CreateLinkedTokenSource(stopping, context.RequestAborted);
        using var socket = await context.WebSockets.AcceptWebSocketAsync();
        var connection = new SocketConnection(socket, closing.Token);
        closing.CancelAfter(TimeToVerify);
        try
        {
            await connection.Run(async text =>
            {
                if (await Verify(connection, text))
                    closing.CancelAfter(Timeout.Infinite);
            });
        }
        catch (Exception end) when (end is WebSocketException or OperationCanceledException)
        {
            // Connections drop all the time. The game calls again.
        }
        finally
        {
            Assign(connection, player: null);
        }
    }

    /// <summary>The game takes the next frame for the answer, so that is sent before any push can be.</summary>
    private Task<bool> Verify(SocketConnection connection, string text) => database.Transact(store =>
    {
        string? player = sessions.PlayerOf(store, TokenIn(text));
        connection.Send(new() { Action = SocketActions.VerifyAccessToken, Status = player is not null });
        if (player is not null)
            Assign(connection, player);
        return player is not null;
    });

    /// <summary>A connection belongs to whoever proved themselves on it last, and a player hears on their newest connection.</summary>
    private void Assign(SocketConnection connection, string? player)
    {
        lock (gate)
        {
            if (connection.Player is { } earlier && connections.GetValueOrDefault(earlier) == connection)
                connections.Remove(earlier);
            connection.Player = player;
            if (player is not null)
                connections[player] = connection;
        }
    }

    private static string? TokenIn(string text)
    {
        try
        {
            bool asks = Json.Read<SocketResponse>(text).Action == SocketActions.VerifyAccessToken;
            return asks ? Json.Read<VerifyAccessRequest>(text).AccessToken : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
