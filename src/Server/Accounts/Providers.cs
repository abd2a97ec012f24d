using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using Server.Http;

namespace Server.Accounts;

/// <summary>Signs players in with Google and Apple. Accepts only identity tokens that Google or Apple has signed for this game.</summary>
internal sealed class Providers(ServerOptions options)
{
    private const string GoogleCodeExchange = "https://oauth2.googleapis.com/token";

    private static readonly Issuer Google = new("https://www.googleapis.com/oauth2/v3/certs", "https://accounts.google.com", "accounts.google.com");
    private static readonly Issuer Apple = new("https://appleid.apple.com/auth/keys", "https://appleid.apple.com");

    /// <summary>Sends all requests, over shared connections. If each request opened its own, a flood of sign-ins would delay everybody's.</summary>
    private readonly HttpClient http = new(options.ProviderHttpHandler ?? new HttpClientHandler()) { Timeout = TimeSpan.FromSeconds(10) };

    private readonly LogThrottle unreachable = new(options);

    /// <param name="server">The URL at which players reach this server. A sign-in that was made for another server is refused.</param>
    public async Task<Identity> VerifyGoogleSignIn(GoogleLoginRequest request, Uri server)
    {
        var (clientId, secret) = options.GoogleKeys ?? throw new Refusal(ErrorCode.NOT_CONFIGURED);

        var form = new Dictionary<string, string?>
        {
            ["grant_type"] = "authorization_code",
            ["client_id"] = clientId,
            ["client_secret"] = secret,
            ["code"] = request.Code,
            ["redirect_uri"] = request.RedirectUri,
            ["code_verifier"] = request.CodeVerifier,
        };
        var grant = await Fetch<Grant>(GoogleCodeExchange, new FormUrlEncodedContent(form.Where(entry => entry.Value is not null)));
        var person = await Verify(grant.IdToken, Google, clientId);
        Refusal.Unless(person.Nonce == GoogleLoginRequest.NonceFor(server), ErrorCode.SIGNED_IN_FOR_ANOTHER_SERVER);
        return new(OauthTypes.Gmail, person.Sub, person.Email ?? "", person.Name, person.Picture);
    }

    public async Task<Identity> VerifyAppleSignIn(AppleLoginRequest request)
    {
        if (options.AppleClientId is not { Length: > 0 } clientId)
            throw new Refusal(ErrorCode.NOT_CONFIGURED);

        var person = await Verify(request.IdentityToken, Apple, clientId);
        return new(OauthTypes.Apple, person.Sub, person.Email ?? "", request.FullName);
    }

    private async Task<Person> Verify(string? token, Issuer issuer, string clientId)
    {
        if (token?.Split('.') is not [var header, var claims, var signature] || !Base64Url.IsValid(signature))
            throw new Refusal(ErrorCode.SIGN_IN_FAILED);

        var published = await Fetch<KeySet>(issuer.KeysUrl);
        byte[] signed = Encoding.UTF8.GetBytes($"{header}.{claims}");
        Refusal.Unless(published.Keys.Any(key => key.HasSigned(signed, Base64Url.DecodeFromChars(signature))), ErrorCode.SIGN_IN_FAILED);

        var person = Json.Read<Person>(JsonElement.Parse(Base64Url.DecodeFromChars(claims)));
        bool current = person.Exp > options.Time.GetUtcNow().ToUnixTimeSeconds();
        Refusal.Unless(current && person.Aud == clientId && issuer.Names.Contains(person.Iss), ErrorCode.SIGN_IN_FAILED);
        return person;
    }

    private async Task<T> Fetch<T>(string url, HttpContent? form = null)
    {
        try
        {
            using var response = await (form is null ? http.GetAsync(url) : http.PostAsync(url, form));
            Refusal.Unless(response.IsSuccessStatusCode, ErrorCode.SIGN_IN_FAILED);
            return Json.Read<T>(await response.Content.ReadAsStringAsync());
        }
        catch (Exception failure) when (failure is HttpRequestException or TaskCanceledException)
        {
            unreachable.Report($"Players cannot sign in, since there is no response from {url}: {failure.Message}");
            throw new Refusal(ErrorCode.SIGN_IN_FAILED);
        }
    }

    private sealed record Issuer(string KeysUrl, params string[] Names);

    private sealed record Grant([property: JsonPropertyName("id_token")] string? IdToken);

    private sealed record Person(string Iss, string Aud, string Sub, long Exp, string? Email, string? Name, string? Picture, string? Nonce);

    private sealed record KeySet(Key[] Keys);

    private sealed record Key(string Kty, string N, string E)
    {
        public bool HasSigned(byte[] data, byte[] signature)
        {
            if (Kty != "RSA")
                return false;
            using var rsa = RSA.Create(new RSAParameters { Modulus = Base64Url.DecodeFromChars(N), Exponent = Base64Url.DecodeFromChars(E) });
            return rsa.VerifyData(data, signature, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1);
        }
    }
}
