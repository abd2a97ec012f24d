using System.Net;
using System.Security.Cryptography;
using static Server.Tests.FakeProviders;

namespace Server.Tests;

public class SignInProviderTests : ServerTest
{
    protected override ServerOptions Options => WithFakes(base.Options);

    [Fact]
    public async Task MissingKeys_DisableProviderSignIn()
    {
        Assert.Equal(ClientId, (await AnonymousClient().Get<SystemConfigData>(Paths.SYSTEM_CONFIG).Data()).GoogleClientId);
        await Restart(base.Options);
        var player = await Guest();
        Assert.Equal("", (await player.Get<SystemConfigData>(Paths.SYSTEM_CONFIG).Data()).GoogleClientId);
        foreach (string path in new[] { Paths.LOGIN_GOOGLE, Paths.LOGIN_APPLE, Paths.LINK_ACCOUNT_GOOGLE, Paths.LINK_ACCOUNT_APPLE })
            await Refused(ErrorCode.NOT_CONFIGURED, player.Claim<object>(path, Body(Token(Google))));
    }

    [Theory]
    [InlineData(Google, Paths.LOGIN_GOOGLE, Paths.LINK_ACCOUNT_GOOGLE, "gmail")]
    [InlineData(Apple, Paths.LOGIN_APPLE, Paths.LINK_ACCOUNT_APPLE, "apple")]
    public async Task LinkedGuest_KeepsAccountAndSignsInThroughProvider(string issuer, string signIn, string link, string kind)
    {
        var player = await Guest();
        string id = player.User.Id;
        object body = Body(Token(issuer));
        await player.Post<UserRecord>(link, body, "link").Data(); // as if its response was lost
        var linked = await player.Post<UserRecord>(link, body, "link").Data();
        player.AccessToken = linked.AccessToken;
        Assert.Equal((id, kind, "ann@example.org"), (linked.Id, (await player.Info().Data()).OauthType, linked.Email));
        await player.Post<AccessTokenData>(Paths.REFRESH_ACCESS_TOKEN, new { linked.RefreshToken }).Data();

        await Refused(ErrorCode.ACCOUNT_ALREADY_LINKED, player.Claim<object>(link, Body(Token(issuer))));
        await Refused(ErrorCode.ACCOUNT_TAKEN, (await Guest()).Claim<object>(link, Body(Token(issuer))));
        await Refused(ErrorCode.GUEST_LOGIN_DISABLED, player.Post<object>(Paths.LOGIN_GUEST, new { player.DeviceId }));
        Assert.False(await player.CanSignInAsGuest());
        Assert.Equal(id, (await AnonymousClient().SignIn(signIn, Body(Token(issuer)))).User.Id);
    }

    [Theory, InlineData(Google, Paths.LOGIN_GOOGLE), InlineData(Apple, Paths.LOGIN_APPLE)]
    public async Task NewPlayer_HasNameOfProviderAccountAndKeepsOwnChanges(string issuer, string path)
    {
        var player = await AnonymousClient().SignIn(path, Body(Token(issuer)));
        Assert.Equal("Ann", player.User.Name);

        await player.Send<object>(HttpMethod.Put, Paths.USER_INFO_URL, new { name = "Lucky7" }).Data();
        await player.Send<object>(HttpMethod.Put, Paths.USER_AVATAR, new { avatarId = 12, frameId = 6 }).Data();
        await player.SignIn(path, Body(Token(issuer)));
        Assert.Equal(("Lucky7", 12, 6), (player.User.Name, player.User.AvatarId, player.User.FrameId));
    }

    [Theory]
    [InlineData("Zoë Nguyễn Жанна Ζωή", "Zoë Nguyễn Жанна Ζωή")]
    [InlineData("Somchai (สมชาย)", "Somchai")]
    [InlineData("สมชาย & มาลี", null)]
    [InlineData("Ann\n0123456789ABCDEF  Bob", null)]
    public async Task NameThatCannotBeShown_IsShortenedOrReplacedByGuestName(string fullName, string? shown)
    {
        var player = await AnonymousClient().SignIn(Paths.LOGIN_APPLE, new { identityToken = Token(Apple), fullName });
        Assert.Equal(shown ?? $"Guest{player.User.Id[..6]}", player.User.Name);
    }

    [Theory, InlineData(Paths.LOGIN_GOOGLE), InlineData(Paths.LINK_ACCOUNT_GOOGLE)]
    public async Task PictureOfGoogleAccount_CanBeChosenAsAvatar(string path)
    {
        var player = await Guest();
        var user = await player.Claim<UserRecord>(path, Body(Token(Google))).Data();
        Assert.Equal(Picture, user.AvatarURL);

        player.AccessToken = user.AccessToken;
        foreach (int avatarId in new[] { ProfileRules.OwnPicture, 12, ProfileRules.OwnPicture }) // also after another avatar
            await player.Send<object>(HttpMethod.Put, Paths.USER_AVATAR, new { avatarId, frameId = 1 }).Data();
    }

    [Theory]
    [InlineData(Google, Paths.LOGIN_GOOGLE)]
    [InlineData(Apple, Paths.LOGIN_APPLE)]
    public async Task ForgedForeignOrExpiredToken_IsRefused(string issuer, string path)
    {
        using var otherKey = RSA.Create(2048);
        string[] tokens =
        [
            "", "a.b.c", Token(issuer, key: otherKey),
            Token(issuer, audience: "another-game"), Token("https://example.org"), Token(issuer, minutes: -1),
        ];
        foreach (string token in tokens)
            await Refused(ErrorCode.SIGN_IN_FAILED, AnonymousClient().Post<object>(path, Body(token)));
    }

    [Theory]
    [InlineData("http://127.0.0.1:1")]
    [InlineData(null)]
    public async Task GoogleTokenForOtherServer_IsRefused(string? tokenServerUrl)
    {
        string? nonce = tokenServerUrl == null ? null : GoogleLoginRequest.NonceFor(new(tokenServerUrl));
        string token = FakeProviders.Token(Google, Clock.Now.AddMinutes(10), nonce);
        await Refused(ErrorCode.SIGNED_IN_FOR_ANOTHER_SERVER, AnonymousClient().Post<object>(Paths.LOGIN_GOOGLE, Body(token)));
        await Refused(ErrorCode.SIGNED_IN_FOR_ANOTHER_SERVER, (await Guest()).Claim<object>(Paths.LINK_ACCOUNT_GOOGLE, Body(token)));

        await Restart(Options with { PublicUrl = "HTTP://127.0.0.1:1/" });
        if (tokenServerUrl != null)
            await AnonymousClient().SignIn(Paths.LOGIN_GOOGLE, Body(token));
    }

    [Fact]
    public async Task UnreachableProviders_RefuseSignInsAndAreLoggedInOneLine()
    {
        using var offline = new HttpClientHandler { Proxy = new WebProxy("127.0.0.1", 1) };
        await Restart(Options with { ProviderHttpHandler = offline });
        await Refused(ErrorCode.SIGN_IN_FAILED, AnonymousClient().Post<object>(Paths.LOGIN_GOOGLE, Body(Token(Google))));
        await Refused(ErrorCode.SIGN_IN_FAILED, AnonymousClient().Post<object>(Paths.LOGIN_APPLE, Body(Token(Apple))));
        Assert.DoesNotContain('\n', Assert.Single(Failures));
        Failures.Clear();
    }

    private static object Body(string token) => new { code = token, identityToken = token, fullName = "Ann" };

    private string Token(string issuer, string audience = ClientId, int minutes = 10, RSA? key = null) =>
        FakeProviders.Token(issuer, Clock.Now.AddMinutes(minutes), GoogleLoginRequest.NonceFor(new(Server.Address)), audience, key);
}
