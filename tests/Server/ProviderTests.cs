using System.Buffers.Text;
using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Web;

namespace Server.Tests;

public class ProviderTests : ServerTest
{
    private const string Google = "https://accounts.google.com", Apple = "https://appleid.apple.com", ClientId = "our-game";

    private static readonly RSA ProvidersKey = RSA.Create(2048);

    protected override ServerOptions Options =>
        base.Options with { GoogleClientId = ClientId, GoogleClientSecret = "ours", AppleClientId = ClientId, Internet = new StandIn() };

    [Fact]
    public async Task WithoutKeysBothAreNotConfigured()
    {
        await Restart(base.Options);
        var player = await Guest();
        foreach (string path in new[] { Paths.LOGIN_GOOGLE, Paths.LOGIN_APPLE, Paths.LINK_ACCOUNT_GOOGLE, Paths.LINK_ACCOUNT_APPLE })
            await Refused(ErrorCode.NOT_CONFIGURED, player.Post<object>(path, Body(Token(Google))));
    }

    [Theory]
    [InlineData(Google, Paths.LOGIN_GOOGLE, Paths.LINK_ACCOUNT_GOOGLE, "gmail")]
    [InlineData(Apple, Paths.LOGIN_APPLE, Paths.LINK_ACCOUNT_APPLE, "apple")]
    public async Task ALinkedGuestKeepsTheAccountAndComesBackThroughTheProvider(string issuer, string signIn, string link, string kind)
    {
        var player = await Guest();
        string id = player.User.Id;
        await player.SignIn(link, Body(Token(issuer)));
        Assert.Equal((id, kind, "ann@example.org"), (player.User.Id, (await player.Info().Data()).OauthType, player.User.Email));

        await Refused(ErrorCode.ACCOUNT_ALREADY_LINKED, player.Post<object>(link, Body(Token(issuer))));
        await Refused(ErrorCode.ACCOUNT_TAKEN, (await Guest()).Post<object>(link, Body(Token(issuer))));
        await Refused(ErrorCode.GUEST_LOGIN_DISABLED, player.Post<object>(Paths.LOGIN_GUEST, new { player.DeviceId }));
        Assert.False(await player.MayBeGuest());
        Assert.Equal(id, (await Stranger().SignIn(signIn, Body(Token(issuer)))).User.Id);
    }

    [Theory]
    [InlineData(Google, Paths.LOGIN_GOOGLE)]
    [InlineData(Apple, Paths.LOGIN_APPLE)]
    public async Task OnlyFreshTokensThatWereSignedForThisGameCount(string issuer, string path)
    {
        using var forger = RSA.Create(2048);
        string[] tokens =
        [
            "", "a.b.c", Token(issuer, key: forger),
            Token(issuer, audience: "another-game"), Token("https://example.org"), Token(issuer, minutes: -1),
        ];
        foreach (string token in tokens)
            await Refused(ErrorCode.SIGN_IN_FAILED, Stranger().Post<object>(path, Body(token)));
    }

    private static object Body(string token) => new { code = token, identityToken = token };

    private string Token(string issuer, string audience = ClientId, int minutes = 10, RSA? key = null)
    {
        static string Encode(object part) => Base64Url.EncodeToString(Encoding.UTF8.GetBytes(Json.Write(part)));
        long exp = Clock.Now.AddMinutes(minutes).ToUnixTimeSeconds();
        string signed = $"{Encode(new { alg = "RS256" })}.{Encode(new { iss = issuer, aud = audience, sub = "42", email = "ann@example.org", exp })}";
        byte[] signature = (key ?? ProvidersKey).SignData(Encoding.UTF8.GetBytes(signed), HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1);
        return $"{signed}.{Base64Url.EncodeToString(signature)}";
    }

    /// <summary>Publishes the providers' key, and trades a code for the token that it spells.</summary>
    private sealed class StandIn : HttpMessageHandler
    {
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            var key = ProvidersKey.ExportParameters(includePrivateParameters: false);
            var published = new { kty = "RSA", n = Base64Url.EncodeToString(key.Modulus), e = Base64Url.EncodeToString(key.Exponent) };
            if (request.Content is null)
                return Answer(new { keys = new[] { published } });
            var form = HttpUtility.ParseQueryString(await request.Content.ReadAsStringAsync(cancellationToken));
            return form["client_secret"] == "ours" && form["code"] != "" ? Answer(new { id_token = form["code"] }) : new(HttpStatusCode.BadRequest);
        }

        private static HttpResponseMessage Answer(object body) => new() { Content = new StringContent(Json.Write(body)) };
    }
}
