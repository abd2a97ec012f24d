using System.Security.Cryptography;
using System.Text;

namespace Protocol;

// The bodies are classes, not records: a record would print its secrets when it is logged.

public sealed class GuestLoginRequest
{
    /// <summary>The guest account's only key, and so a secret: 128 random bits as text, 22 to 128 characters.</summary>
    public string DeviceId { get; init; } = "";

    public string? AdsId { get; init; }
    public string Platform { get; init; } = "";

    /// <summary>Names a device without opening its account: for the database, and for a query, which proxies write into their logs.</summary>
    public static string HashOf(string deviceId) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(deviceId)));
}

/// <summary>Signs in with a Google account, or links one.</summary>
public sealed class GoogleLoginRequest
{
    public string Code { get; init; } = "";
    public string? AdsId { get; init; }
    public string Platform { get; init; } = "";

    /// <summary>Where the browser came back to. Google wants to see it again with the code.</summary>
    public string? RedirectUri { get; init; }

    /// <summary>The secret behind the challenge that the browser was sent off with (RFC 7636).</summary>
    public string? CodeVerifier { get; init; }

    /// <summary>
    /// The game hands it to Google, which signs it into what it tells the server: for which server the player has signed in. Otherwise whoever runs
    /// one server could open the player's account on another.
    /// </summary>
    /// <param name="server">The address at which the game has joined it.</param>
    public static string NonceFor(Uri server)
    {
        string name = $"{server.Scheme}://{server.IdnHost}:{server.Port}{server.AbsolutePath.TrimEnd('/')}";
        return Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(name)));
    }
}

/// <summary>Signs in with an Apple account, or links one.</summary>
public sealed class AppleLoginRequest
{
    public string IdentityToken { get; init; } = "";
    public string? AdsId { get; init; }
    public string? FullName { get; init; }
}

/// <summary>Registers or signs in.</summary>
public sealed class EmailRequest
{
    public string Email { get; init; } = "";
    public string Password { get; init; } = "";
    public string? AdsId { get; init; }
    public string? Platform { get; init; }
}

/// <summary>Renews a session, or ends it.</summary>
public sealed class RefreshTokenRequest
{
    public string RefreshToken { get; init; } = "";
}

public sealed class AccessTokenData
{
    public string AccessToken { get; init; } = "";
    public string RefreshToken { get; init; } = "";
}

public sealed record CheckGuestLoginStatusData
{
    public bool GuestLoginEnabled { get; init; }
}

public sealed class UserResponse : ResponseData<UserRecord>;

public sealed class CheckGuestLoginStatus : ResponseData<CheckGuestLoginStatusData>;

public sealed class RefreshAccessToken : ResponseData<AccessTokenData>;
