using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Slot.Core;

/// <summary>Creates and reads JSON Web Tokens (RFC 7519). The signature of a token is not checked here, but by the server.</summary>
public static class JwtUtility
{
    private const string DeviceIdKey = "DeviceId", Header = """{"alg":"HS256","typ":"JWT"}""";

    private static readonly JsonSerializerOptions WithFields = new() { IncludeFields = true };

    /// <summary>Returns the payload as JSON text, or null if the token does not have three parts. Throws if the payload is invalid.</summary>
    public static string? DecodeJwt(string token)
    {
        if (token.Split('.') is not [_, var piece, _])
        {
            Log.Error("Invalid JWT token");
            return null;
        }
        string payload = Base64UrlDecode(piece);
        JsonDocument.Parse(payload).Dispose();
        return payload;
    }

    /// <summary>Returns whether the token has expired by this computer's clock, which may be wrong. Throws if the token has no expiry.</summary>
    public static bool IsTokenExpired(string token)
    {
        long? expiry = DecodeJwt(token) is { } payload ? Json.Read<Claims>(payload).Exp : null;
        return (expiry ?? throw new FormatException("The token has no expiry time")) < TimeManager.Instance.LocalUnixTime;
    }

    public static string EncodeJwt(object payload, string secret)
    {
        byte[] claims = JsonSerializer.SerializeToUtf8Bytes(payload, WithFields);
        string signed = $"{Base64UrlEncode(Encoding.UTF8.GetBytes(Header))}.{Base64UrlEncode(claims)}";
        return $"{signed}.{CreateSignature(signed, secret)}";
    }

    public static string CreateSignature(string text, string secret) =>
        Base64UrlEncode(HMACSHA256.HashData(Encoding.UTF8.GetBytes(secret), Encoding.UTF8.GetBytes(text)));

    public static string Base64UrlEncode(byte[] bytes) => Base64Url.EncodeToString(bytes);

    public static string Base64UrlDecode(string text) => Encoding.UTF8.GetString(Base64Url.DecodeFromChars(text));

    /// <summary>Returns this installation's id. Unlike <see cref="DeviceInfo.GetUDID"/>, it gives access to no account.</summary>
    public static string GetDeviceId()
    {
        if (!Preferences.Current.Has(DeviceIdKey))
            Preferences.Current.SetString(DeviceIdKey, $"{Guid.NewGuid()}");
        return Preferences.Current.GetString(DeviceIdKey);
    }

    private sealed record Claims(long? Exp);
}
