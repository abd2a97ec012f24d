using System.Security.Cryptography;
using Server.Http;
using Server.Storage;

namespace Server.Accounts;

/// <summary>The sessions of signed-in players. A player has one at a time, and its tokens stop working when it ends.</summary>
internal sealed class Sessions(Tokens tokens, TimeProvider time)
{
    private static readonly TimeSpan AccessLife = TimeSpan.FromDays(1), RefreshLife = TimeSpan.FromDays(90);

    /// <summary>Starts a new session, which replaces the player's old one.</summary>
    public AccessTokenData Begin(Store store, string player)
    {
        string session = NewId();
        string token = NewId();
        store.Run($"INSERT OR REPLACE INTO sessions (player, id, newest_token, spent_token) VALUES ({player}, {session}, {token}, '')");
        return Issue(player, session, token);
    }

    /// <summary>
    /// Exchanges a refresh token for new tokens. It stays valid until a new refresh token is used: the response may get lost. If it is exchanged
    /// several times, all new tokens are valid until then: on a bad line, a request may arrive after its repetition.
    /// </summary>
    public AccessTokenData Renew(Store store, TokenClaims claims)
    {
        string token = NewId();
        int renewed = store.Run($"""
            UPDATE sessions SET newest_token = {token}, spent_token = {claims.Jti}
            WHERE player = {claims.Sub} AND id = {claims.Sid}
                AND ({claims.Jti} IN (newest_token, spent_token) OR {claims.Parent} = spent_token)
            """);
        Refusal.Unless(renewed == 1, ErrorCode.INVALID_REFRESH_TOKEN);
        return Issue(claims.Sub, claims.Sid, token, parent: claims.Jti);
    }

    /// <summary>Issues new tokens for the player's current session.</summary>
    public AccessTokenData Continue(Store store, string player) => store.All(
        $"SELECT id, newest_token, spent_token FROM sessions WHERE player = {player}",
        row => Issue(player, row.GetString(0), row.GetString(1), row.GetString(2))).Single();

    /// <returns>Whether the player had a session.</returns>
    public static bool End(Store store, string player) => store.Run($"DELETE FROM sessions WHERE player = {player}") > 0;

    public static bool IsRunning(Store store, TokenClaims claims) =>
        store.Text($"SELECT player FROM sessions WHERE player = {claims.Sub} AND id = {claims.Sid}") is not null;

    /// <summary>Returns the claims of a token, or null if it is forged, expired or for another use. Its session may have ended already.</summary>
    public TokenClaims? Verify(string? token, TokenUse use) =>
        tokens.Verify(token) is { } claims && claims.Use == use && claims.Exp > SecondsAfter(TimeSpan.Zero) ? claims : null;

    private AccessTokenData Issue(string player, string session, string token, string? parent = null) => new()
    {
        AccessToken = tokens.Sign(new(TokenUse.Access, player, session, token, SecondsAfter(AccessLife), parent)),
        RefreshToken = tokens.Sign(new(TokenUse.Refresh, player, session, token, SecondsAfter(RefreshLife), parent)),
    };

    private long SecondsAfter(TimeSpan span) => (time.GetUtcNow() + span).ToUnixTimeSeconds();

    private static string NewId() => RandomNumberGenerator.GetHexString(24, lowercase: true);
}
