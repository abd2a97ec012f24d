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
    private static readonly TimeSpan TimeToProveOneself = TimeSpan.FromSeconds(30);

    private readonly Dictionary<string, SocketLine> lines = [];
    private readonly Lock gate = new();

    public void Map(Api api) => api.Plain(Paths.Socket, Serve);

    /// <summary>Reaches the player if they are listening.</summary>
    public void Push(string player, SocketResponse frame)
    {
        lock (gate)
            lines.GetValueOrDefault(player)?.Send(frame);
    }

    public void PushToAll(SocketResponse frame)
    {
        lock (gate)
            foreach (var line in lines.Values)
                line.Send(frame);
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
            lines.Remove(player);
    }

    private async Task Serve(HttpContext context)
    {
        Refusal.Unless(context.WebSockets.IsWebSocketRequest, ErrorCode.BAD_REQUEST);
        using var hangUp = CancellationTokenSource.CreateLinkedTokenSource(stopping, context.RequestAborted);
        using var socket = await context.WebSockets.AcceptWebSocketAsync();
        var line = new SocketLine(socket, hangUp.Token);
        hangUp.CancelAfter(TimeToProveOneself);
        try
        {
            await line.Run(async text =>
            {
                if (await Verify(line, text))
                    hangUp.CancelAfter(Timeout.Infinite);
            });
        }
        catch (Exception end) when (end is WebSocketException or OperationCanceledException)
        {
            // Lines drop all the time. The game calls again.
        }
        finally
        {
            Assign(line, player: null);
        }
    }

    /// <summary>The game takes the next frame for the answer, so that is sent before any push can be.</summary>
    private Task<bool> Verify(SocketLine line, string text) => database.Transact(store =>
    {
        string? player = sessions.PlayerOf(store, TokenIn(text));
        line.Send(new() { Action = SocketActions.VerifyAccessToken, Status = player is not null });
        if (player is not null)
            Assign(line, player);
        return player is not null;
    });

    /// <summary>A line belongs to whoever proved themselves on it last, and a player hears on their newest line.</summary>
    private void Assign(SocketLine line, string? player)
    {
        lock (gate)
        {
            if (line.Player is { } earlier && lines.GetValueOrDefault(earlier) == line)
                lines.Remove(earlier);
            line.Player = player;
            if (player is not null)
                lines[player] = line;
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
