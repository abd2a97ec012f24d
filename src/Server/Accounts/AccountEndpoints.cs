using System.Net.Mail;
using Server.Features;
using Server.Http;
using Server.Players;
using Server.Pushes;
using Server.Storage;
using static Microsoft.AspNetCore.Http.HttpMethods;

namespace Server.Accounts;

internal sealed class AccountEndpoints(Api api, Database database, Sessions sessions, Sockets sockets, ServerOptions options) : ServerFeature
{
    /// <summary>The maximum length of an email address (RFC 5321).</summary>
    private const int MaxEmailLength = 254;

    private readonly Providers providers = new(options);
    private readonly Passwords passwords = new();

    private DateTimeOffset Now => options.Time.GetUtcNow();

    public override void Map()
    {
        api.SelfChecked(Get, Paths.CHECK_GUEST_LOGIN_STATUS, request => CheckGuest(new(OauthTypes.Guest, request.Query("deviceId"))));
        api.SelfChecked(Post, Paths.LOGIN_GUEST, request => SignIn(request, Identity.OfDevice(request.Body<GuestLoginRequest>().DeviceId)));
        api.SelfChecked(Post, Paths.LOGIN_GOOGLE, async request => await SignIn(request, await VerifyGoogleSignIn(request)));
        api.SelfChecked(Post, Paths.LOGIN_APPLE, async request => await SignIn(request, await VerifyAppleSignIn(request)));
        api.SelfChecked(Post, Paths.REGISTER_URL, Register);
        api.SelfChecked(Post, Paths.LOGIN_URL, SignInByEmail);
        api.SelfChecked(Post, Paths.REFRESH_ACCESS_TOKEN, request => Renew(request.Body<RefreshTokenRequest>()));
        api.SelfChecked(Post, Paths.LINK_ACCOUNT_GOOGLE, request => Link(request, VerifyGoogleSignIn));
        api.SelfChecked(Post, Paths.LINK_ACCOUNT_APPLE, request => Link(request, VerifyAppleSignIn));
        api.SelfChecked(Post, Paths.LOGOUT, request => Leave(request, hasLeft: (_, _) => true, call => Sessions.End(call.Store, call.Player.Id)));
        api.SelfChecked(Delete, Paths.DELETE_ACCOUNT, request => Leave(request, hasLeft: IsDeleted, call => call.Store.Delete(call.Player)));
        api.SignedIn(Get, Paths.USER_INFO_URL, call => call.UserRecord());
    }

    private Task<Identity> VerifyGoogleSignIn(Request request) =>
        providers.VerifyGoogleSignIn(request.Body<GoogleLoginRequest>(), new(options.PublicUrl ?? request.LocalUrl));

    private Task<Identity> VerifyAppleSignIn(Request request) => providers.VerifyAppleSignIn(request.Body<AppleLoginRequest>());

    private Task<AccessTokenData> Renew(RefreshTokenRequest body)
    {
        var claims = sessions.Verify(body.RefreshToken, TokenUse.Refresh) ?? throw new Refusal(ErrorCode.INVALID_REFRESH_TOKEN);
        return database.Transact(store => sessions.Renew(store, claims));
    }

    /// <summary>Returns whether the device can sign in as a guest, which it cannot once its account has been linked.</summary>
    private Task<CheckGuestLoginStatusData> CheckGuest(Identity device) => database.Transact(store =>
        new CheckGuestLoginStatusData { GuestLoginEnabled = device.Owner(store) is not { } owner || store.LoadPlayer(owner).IsGuest });

    private Task<UserRecord> SignIn(Request request, Identity identity) => database.Transact(store =>
    {
        var player = identity.Owner(store) is { } owner ? store.LoadPlayer(owner) : OpenAccount(store, identity);
        Refusal.Unless(identity.Kind != OauthTypes.Guest || player.IsGuest, ErrorCode.GUEST_LOGIN_DISABLED);
        store.AfterCommit(() => sockets.ForceLogout(player.Id));
        var call = api.CallOf(player, request, store);
        call.Raise(new SignedIn(identity.PictureUrl));
        return call.UserRecord(sessions.Begin(store, player.Id));
    });

    private async Task<UserRecord> SignInByEmail(Request request)
    {
        var body = request.Body<EmailRequest>();
        var identity = Identity.OfEmail(body.Email);
        string? hash = await database.Transact(identity.PasswordHash);
        Refusal.Unless(await passwords.Matches(body.Password ?? "", hash), ErrorCode.SIGN_IN_FAILED);
        return await SignIn(request, identity);
    }

    private async Task<UserRecord> Register(Request request)
    {
        var body = request.Body<EmailRequest>();
        var identity = Identity.OfEmail(body.Email);
        bool isAddress = identity.Email.Length <= MaxEmailLength
            && MailAddress.TryCreate(identity.Email, out var parsed) && parsed.Address == identity.Email;
        Refusal.Unless(isAddress && body.Password is { Length: >= Passwords.MinLength }, ErrorCode.INVALID_EMAIL_OR_PASSWORD);
        string hash = await passwords.Hash(body.Password);
        return await database.Transact(store => api.CallOf(OpenAccount(store, identity, hash), request, store).UserRecord());
    }

    private Player OpenAccount(Store store, Identity identity, string? passwordHash = null)
    {
        var player = store.CreatePlayer(identity.Kind, identity.Email, identity.Name, Now);
        identity.LinkTo(store, player.Id, passwordHash);
        return player;
    }

    /// <summary>Links a guest's account to a Google or Apple account. From then on, the player signs in with that instead of the device.</summary>
    private async Task<UserRecord> Link(Request request, Func<Request, Task<Identity>> verify)
    {
        // The provider accepts its code only once. So an expired access token has to be refused before the code is used, since the game sends the
        // request again with a new token. A repeated request, whose response was lost, finds the account linked already.
        if (await api.Transact(request, call => StoredResponses.Find(call) is null ? null : Record(call)) is { } linked)
            return linked;
        var identity = await verify(request);
        return await api.Transact(request, call =>
        {
            var player = call.Player;
            Refusal.Unless(player.IsGuest, ErrorCode.ACCOUNT_ALREADY_LINKED);
            identity.LinkTo(call.Store, player.Id);
            player.Kind = identity.Kind;
            player.Email = identity.Email;
            call.Store.Save(player);
            call.Raise(new SignedIn(identity.PictureUrl));
            StoredResponses.Keep(call, data: null); // tokens are never stored: a repeat gets new ones
            return Record(call);
        });

        UserRecord Record(PlayerCall call) => call.UserRecord(sessions.Continue(call.Store, call.Player.Id));
    }

    private static bool IsDeleted(Store store, string player) => store.Text($"SELECT id FROM players WHERE id = {player}") is null;

    /// <summary>Logs the player out or deletes their account. A repeated request succeeds too, although the session has ended.</summary>
    private async Task<object?> Leave(Request request, Func<Store, string, bool> hasLeft, Action<PlayerCall> leave)
    {
        bool isRepeat = sessions.Verify(request.AccessToken, TokenUse.Access) is { } claims
            && await database.Transact(store => !Sessions.IsRunning(store, claims) && hasLeft(store, claims.Sub));
        return isRepeat ? null : await api.Transact<object?>(request, call =>
        {
            leave(call);
            call.Store.AfterCommit(() => sockets.Disconnect(call.Player.Id));
            return null;
        });
    }
}
