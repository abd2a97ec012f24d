using System.Net.WebSockets;
using System.Text.Json;
using Microsoft.AspNetCore.Http.Features;
using Server.Accounts;
using Server.Http;
using Server.Storage;

namespace Server.Pushes;

/// <summary>The WebSocket connections of the players. Within a call, use <see cref="PlayerCall.Push"/>, which sends after the commit.</summary>
internal sealed class Sockets(Database database, Sessions sessions, CancellationToken stopping)
{
    private readonly Dictionary<string, SocketConnection> connections = [];
    private readonly Lock gate = new();

    /// <summary>Sends a message to the player's game, if it is connected.</summary>
    public void Push(string player, SocketResponse message)
    {
        lock (gate)
            connections.GetValueOrDefault(player)?.Send(message);
    }

    /// <summary>Returns how many messages have been queued or sent on the player's current connection, or 0 if there is none.</summary>
    public int MessagesSentTo(string player)
    {
        lock (gate)
            return connections.GetValueOrDefault(player)?.MessagesSent ?? 0;
    }

    public void PushToAll(SocketResponse message)
    {
        lock (gate)
            foreach (var connection in connections.Values)
                connection.Send(message);
    }

    /// <summary>Tells the player's game that its session has been replaced by another sign-in, and disconnects it.</summary>
    public void ForceLogout(string player)
    {
        Push(player, new() { Action = SocketActions.ForceLogout, Message = Shipped.Texts["SIGNED_IN_ELSEWHERE"], Status = true });
        Disconnect(player);
    }

    public void Disconnect(string player)
    {
        lock (gate)
            if (connections.Remove(player, out var connection))
                connection.Close();
    }

    public async Task Serve(HttpContext context)
    {
        Refusal.Unless(context.WebSockets.IsWebSocketRequest, ErrorCode.BAD_REQUEST);
        using var closing = CancellationTokenSource.CreateLinkedTokenSource(stopping, context.RequestAborted);
        using var socket = await context.WebSockets.AcceptWebSocketAsync();
        var connection = new SocketConnection(socket, context.Features.GetRequiredFeature<GuardedConnection>(), closing);
        try
        {
            await connection.Run(text => Verify(connection, text));
        }
        catch (Exception end) when (end is WebSocketException or OperationCanceledException)
        {
            // Connections are often lost. The game connects again.
        }
        finally
        {
            Assign(connection, token: null);
        }
    }

    /// <summary>Checks the access token in a message. Responds before any push, since the game takes the next message for the response.</summary>
    private async Task Verify(SocketConnection connection, string text)
    {
        bool accepted = sessions.Verify(TokenIn(text), TokenUse.Access) is { } claims && await database.Transact(store =>
        {
            if (!Sessions.IsRunning(store, claims) || !connection.KeepOpen())
                return false;
            connection.Send(new() { Action = SocketActions.VerifyAccessToken, Status = true });
            Assign(connection, claims);
            return true;
        });
        if (!accepted)
            connection.Send(new() { Action = SocketActions.VerifyAccessToken, Status = false });
    }

    /// <summary>
    /// Assigns the connection to the player of a token, or to none if null. A player has only one connection, so the previous one is closed. If that
    /// one has sent another token, its game may be running on another computer, with a copy of the same data, and is logged out. But an older token,
    /// which expires earlier, logs no game out: it may come late, from a connection that the same game has given up.
    /// </summary>
    private void Assign(SocketConnection connection, TokenClaims? token)
    {
        lock (gate)
        {
            if (connection.Token is { } earlier && connections.GetValueOrDefault(earlier.Sub) == connection)
                connections.Remove(earlier.Sub);
            connection.Token = token;
            if (token is null)
                return;
            if (connections.GetValueOrDefault(token.Sub)?.Token is { } other && other.Jti != token.Jti && other.Exp <= token.Exp)
                ForceLogout(token.Sub);
            else
                Disconnect(token.Sub);
            connections[token.Sub] = connection;
        }
    }

    private static string? TokenIn(string text)
    {
        try
        {
            bool isVerification = Json.Read<SocketResponse>(text).Action == SocketActions.VerifyAccessToken;
            return isVerification ? Json.Read<VerifyAccessRequest>(text).AccessToken : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
