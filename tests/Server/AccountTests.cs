using System.Buffers.Text;
using System.Text;
using System.Text.Json;

namespace Server.Tests;

public class AccountTests : ServerTest
{
    [Fact]
    public async Task GuestSignIn_RestoresAccountOfSameDevice()
    {
        var player = await Guest();
        var first = player.User;
        await Restart();
        var info = await player.Info();

        Assert.Equal((10_000_000, 1, 2_000_000, "guest"), (first.Coin, first.Level, first.NextLevelExp, first.OauthType));
        Assert.Equal(Clock.Now.ToUnixTimeMilliseconds(), info.Data!.TimeServer);
        Assert.Equal(27, info.RawData!.Value.GetPropertyCount());
        Assert.Equal(first.Id, (await player.SignIn()).User.Id);
        Assert.NotEqual(first.Id, (await Guest()).User.Id);
    }

    [Fact]
    public async Task StoredFiles_ContainNoPlainSecretsOrDeletedAddresses()
    {
        var player = await Guest();
        await AnonymousClient().Post<UserRecord>(Paths.REGISTER_URL, new { email = "ann@example.org", password = "orchard-gate" }).Data();
        await Refused(ErrorCode.BAD_REQUEST, AnonymousClient().Post<object>(Paths.LOGIN_GUEST, new { deviceId = "guessable" }));
        object leaver = new { email = "bob@example.org", password = "river-stone" };
        await AnonymousClient().Post<UserRecord>(Paths.REGISTER_URL, leaver).Data();
        await (await AnonymousClient().SignIn(Paths.LOGIN_URL, leaver)).Send<object>(HttpMethod.Delete, Paths.DELETE_ACCOUNT).Data();
        await Server.DisposeAsync();

        string stored = string.Concat(Directory.GetFiles(Folder).Select(file => File.ReadAllText(file, Encoding.Latin1)));
        Assert.Contains(player.User.Id, stored);
        Assert.All([player.DeviceId, player.User.RefreshToken!, "orchard-gate", "bob@example.org"], secret => Assert.DoesNotContain(secret, stored));
        if (!OperatingSystem.IsWindows())
            foreach (string file in Directory.GetFiles(Folder))
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
    }

    [Fact]
    public async Task InvalidAccessToken_IsRefused()
    {
        var player = await Guest();
        var victim = await Guest();
        string[] own = player.AccessToken!.Split('.'), other = victim.AccessToken!.Split('.');
        string unsigned = Base64Url.EncodeToString("""{"alg":"none"}"""u8);
        string?[] tokens = [null, "", "a.b.c", player.User.RefreshToken, $"{own[0]}.{other[1]}.{own[2]}", $"{unsigned}.{other[1]}."];
        foreach (string? token in tokens)
            await Refused(ErrorCode.INVALID_TOKEN, new TestClient(Server.Address) { AccessToken = token }.Spin());

        // A new signing key makes all earlier tokens invalid.
        File.Delete(Path.Combine(Folder, "signing.key"));
        await Restart();
        await Refused(ErrorCode.INVALID_TOKEN, victim.Spin());
        Assert.Equal(10_000_000, (await victim.SignIn()).User.Coin);
    }

    [Fact]
    public async Task RefreshToken_WorksUntilNewOneIsUsedOrItExpires()
    {
        var player = await Guest();
        Task<ResponseData<AccessTokenData>> Renew(string? refreshToken) =>
            player.Post<AccessTokenData>(Paths.REFRESH_ACCESS_TOKEN, new { refreshToken });
        Clock.Now += TimeSpan.FromDays(2);
        await Refused(ErrorCode.INVALID_TOKEN, player.Info());
        await Refused(ErrorCode.INVALID_REFRESH_TOKEN, Renew(player.AccessToken));

        var second = await Renew(player.User.RefreshToken).Data();
        var toDelayedRequest = await Renew(player.User.RefreshToken).Data(); // sent first, but slower: the game does not get this response
        var third = await Renew(second.RefreshToken).Data();
        await Refused(ErrorCode.INVALID_REFRESH_TOKEN, Renew(toDelayedRequest.RefreshToken));
        await Refused(ErrorCode.INVALID_REFRESH_TOKEN, Renew(player.User.RefreshToken));
        player.AccessToken = third.AccessToken;
        await player.Info().Data();

        // The game reads from a refresh token when it expires.
        long end = JsonElement.Parse(Base64Url.DecodeFromChars(third.RefreshToken.Split('.')[1])).GetProperty("exp").GetInt64();
        Clock.Now = DateTimeOffset.FromUnixTimeSeconds(end);
        await Refused(ErrorCode.INVALID_REFRESH_TOKEN, Renew(third.RefreshToken));
        await player.SignIn();
    }

    [Theory]
    [InlineData("POST", Paths.LOGOUT, true)]
    [InlineData("DELETE", Paths.DELETE_ACCOUNT, false)]
    public async Task LogoutOrAccountDeletion_InvalidatesOnlyOwnTokens(string method, string path, bool accountStays)
    {
        var (player, otherPlayer) = (await Guest(), await Guest());
        var before = player.User;
        await player.Spin().Data();
        await player.Send<object>(new(method), path).Data();
        await player.Send<object>(new(method), path).Data(); // as if the first response was lost

        await otherPlayer.Info().Data();
        await Refused(ErrorCode.INVALID_TOKEN, player.Info());
        await Refused(ErrorCode.INVALID_REFRESH_TOKEN, player.Post<object>(Paths.REFRESH_ACCESS_TOKEN, new { before.RefreshToken }));
        var earlier = new TestClient(Server.Address) { AccessToken = player.AccessToken };
        Assert.Equal(accountStays, (await player.SignIn()).User.Id == before.Id);
        if (accountStays)
            await Refused(ErrorCode.INVALID_TOKEN, earlier.Send<object>(HttpMethod.Delete, Paths.DELETE_ACCOUNT));
        Assert.Single(Audit.Of(Folder, before.Id).RequestIds);
    }

    [Fact]
    public void DeletingPlayer_KeepsOnlyLedger() => Assert.Equal("ledger", Scalar("""
        SELECT group_concat(tables.name) FROM sqlite_schema tables JOIN pragma_table_info(tables.name) columns ON columns.name = 'player'
        WHERE NOT EXISTS (SELECT * FROM pragma_foreign_key_list(tables.name) WHERE "table" = 'players' AND on_delete = 'CASCADE')
        """));

    [Fact]
    public async Task EmailAccount_RequiresValidCredentials()
    {
        var client = AnonymousClient();
        Task<ResponseData<UserRecord>> Call(string path, string email, string? password) => client.Post<UserRecord>(path, new { email, password });
        var registered = await Call(Paths.REGISTER_URL, "ann@example.org", "orchard-gate").Data();

        await Refused(ErrorCode.ACCOUNT_TAKEN, Call(Paths.REGISTER_URL, "ANN@example.org", "another-one"));
        await Refused(ErrorCode.INVALID_EMAIL_OR_PASSWORD, Call(Paths.REGISTER_URL, "bob@example.org", "short"));
        await Refused(ErrorCode.INVALID_EMAIL_OR_PASSWORD, Call(Paths.REGISTER_URL, "bob", "orchard-gate"));
        await Refused(ErrorCode.INVALID_EMAIL_OR_PASSWORD, Call(Paths.REGISTER_URL, new string('b', 250) + "@example.org", "orchard-gate"));
        await Refused(ErrorCode.SIGN_IN_FAILED, Call(Paths.LOGIN_URL, "ann@example.org", "another-one"));
        await Refused(ErrorCode.SIGN_IN_FAILED, Call(Paths.LOGIN_URL, "bob@example.org", null));
        Assert.Equal(registered.Id, (await Call(Paths.LOGIN_URL, "ann@example.org", "orchard-gate").Data()).Id);
    }
}
