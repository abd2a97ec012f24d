using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;

namespace Server.Accounts;

internal enum TokenUse { Access, Refresh }

/// <summary>
/// The JWT claims of a token: its use, the player, the session, the id of the token pair, the expiry in Unix seconds, and the id of the pair that was
/// exchanged for this one, if any.
/// </summary>
internal sealed record TokenClaims(TokenUse Use, string Sub, string Sid, string Jti, long Exp, string? Parent = null);

/// <summary>Signs and verifies this server's JSON Web Tokens. The algorithm is fixed; the one that a token's header names is ignored.</summary>
internal sealed class Tokens(byte[] key)
{
    private static readonly string Header = Base64Url.EncodeToString("""{"alg":"HS256","typ":"JWT"}"""u8);

    public string Sign(TokenClaims claims)
    {
        string signed = $"{Header}.{Base64Url.EncodeToString(Encoding.UTF8.GetBytes(Json.Write(claims)))}";
        return $"{signed}.{Signature(signed)}";
    }

    /// <summary>Returns the claims of a token, or null if this server has not signed it. Does not check the expiry.</summary>
    public TokenClaims? Verify(string? token)
    {
        if (token?.Split('.') is not [var header, var claims, var signature])
            return null;
        return CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(signature), Encoding.UTF8.GetBytes(Signature($"{header}.{claims}")))
            ? Json.Read<TokenClaims>(Encoding.UTF8.GetString(Base64Url.DecodeFromChars(claims)))
            : null;
    }

    private string Signature(string signed) => Base64Url.EncodeToString(HMACSHA256.HashData(key, Encoding.UTF8.GetBytes(signed)));
}
