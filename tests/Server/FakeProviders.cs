using System.Buffers.Text;
using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Web;

namespace Server.Tests;

/// <summary>A fake Google and Apple, which publish their signing key and exchange a sign-in code for a token: the code itself.</summary>
internal sealed class FakeProviders : HttpMessageHandler
{
    public const string Google = "https://accounts.google.com", Apple = "https://appleid.apple.com", ClientId = "our-game";
    public const string Picture = "https://example.org/ann.png";

    private static readonly RSA ProvidersKey = RSA.Create(2048);

    public static ServerOptions WithFakes(ServerOptions options) =>
        options with { GoogleClientId = ClientId, GoogleClientSecret = "ours", AppleClientId = ClientId, ProviderHttpHandler = new FakeProviders() };

    /// <param name="nonce">The nonce that the game has sent to the provider.</param>
    public static string Token(string issuer, DateTimeOffset end, string? nonce, string audience = ClientId, RSA? key = null)
    {
        static string Encode(object part) => Base64Url.EncodeToString(Encoding.UTF8.GetBytes(Json.Write(part)));
        long exp = end.ToUnixTimeSeconds();
        var claims = new { iss = issuer, aud = audience, sub = "42", email = "ann@example.org", name = "Ann", picture = Picture, exp, nonce };
        string signed = $"{Encode(new { alg = "RS256" })}.{Encode(claims)}";
        byte[] signature = (key ?? ProvidersKey).SignData(Encoding.UTF8.GetBytes(signed), HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1);
        return $"{signed}.{Base64Url.EncodeToString(signature)}";
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        var key = ProvidersKey.ExportParameters(includePrivateParameters: false);
        var published = new { kty = "RSA", n = Base64Url.EncodeToString(key.Modulus), e = Base64Url.EncodeToString(key.Exponent) };
        if (request.Content is null)
            return Respond(new { keys = new[] { published } });
        var form = HttpUtility.ParseQueryString(await request.Content.ReadAsStringAsync(cancellationToken));
        return form["client_secret"] == "ours" && form["code"] != "" ? Respond(new { id_token = form["code"] }) : new(HttpStatusCode.BadRequest);
    }

    private static HttpResponseMessage Respond(object body) => new() { Content = new StringContent(Json.Write(body)) };
}
