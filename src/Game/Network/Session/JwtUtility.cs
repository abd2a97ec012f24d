using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Slot.Core;

/// <summary>JSON Web Tokens (RFC 7519). Reading one checks no signature: that is the server's business.</summary>
public static class JwtUtility
{
    private const string DeviceIdKey = "DeviceId", Header = """{"alg":"HS256","typ":"JWT"}""";

    private static readonly JsonSerializerOptions WithFields = new() { IncludeFields = true };

    /// <summary>The payload as JSON text; null if the token does not have three pieces. Throws if the payload is no JSON in Base64url.</summary>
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

    /// <summary>By this computer's date, which may be wrong. Throws if the token does not say when it expires.</summary>
    public static bool IsTokenExpired(string token)
    {
        long? expiry = DecodeJwt(token) is { } payload ? Json.Read<Claims>(payload).Exp : null;
        return (expiry ?? throw new FormatException("The token does not say when it expires")) < TimeManager.Instance.LocalUnixTime;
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

    /// <summary>An id of this installation. Unlike <see cref="DeviceInfo.GetUDID"/>, it gives access to no account.</summary>
    public static string GetDeviceId()
    {
        if (!Preferences.Current.Has(DeviceIdKey))
            Preferences.Current.SetString(DeviceIdKey, $"{Guid.NewGuid()}");
        return Preferences.Current.GetString(DeviceIdKey);
    }

    private sealed record Claims(long? Exp);
}
