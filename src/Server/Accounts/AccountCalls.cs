using System.Net.Mail;
using Server.Http;
using Server.Players;
using Server.Pushes;
using Server.Storage;
using static Microsoft.AspNetCore.Http.HttpMethods;

namespace Server.Accounts;

internal sealed class AccountCalls(Api api, Database database, Sessions sessions, Sockets sockets, ServerOptions options)
{
    private readonly Providers providers = new(options);

    private DateTimeOffset Now => options.Time.GetUtcNow();

    public void Map()
    {
        api.SelfChecked(Get, Paths.CHECK_GUEST_LOGIN_STATUS, request => CheckGuest(new(OauthTypes.Guest, request.Query("deviceId"))));
        api.SelfChecked(Post, Paths.LOGIN_GUEST, request => SignIn(Identity.OfDevice(request.Body<GuestLoginRequest>().DeviceId)));
        api.SelfChecked(Post, Paths.LOGIN_GOOGLE, async request => await SignIn(await AskGoogle(request)));
        api.SelfChecked(Post, Paths.LOGIN_APPLE, async request => await SignIn(await AskApple(request)));
        api.SelfChecked(Post, Paths.REGISTER_URL, request => Register(request.Body<EmailRequest>()));
        api.SelfChecked(Post, Paths.LOGIN_URL, request => SignInByEmail(request.Body<EmailRequest>()));
        api.SelfChecked(Post, Paths.REFRESH_ACCESS_TOKEN, request => Renew(request.Body<RefreshTokenRequest>()));
        api.SelfChecked(Post, Paths.LINK_ACCOUNT_GOOGLE, request => Link(request, AskGoogle));
        api.SelfChecked(Post, Paths.LINK_ACCOUNT_APPLE, request => Link(request, AskApple));
        api.SelfChecked(Post, Paths.LOGOUT, request => Leave(request, call => Sessions.End(call.Store, call.Player.Id)));
        api.SelfChecked(Delete, Paths.DELETE_ACCOUNT, request => Leave(request, call => call.Store.Delete(call.Player)));
        api.SignedIn(Get, Paths.USER_INFO_URL, call => call.Player.ToRecord(call.Now));
    }

    private Task<Identity> AskGoogle(Request request) => providers.AskGoogle(request.Body<GoogleLoginRequest>());

    private Task<Identity> AskApple(Request request) => providers.AskApple(request.Body<AppleLoginRequest>());

    private Task<AccessTokenData> Renew(RefreshTokenRequest body) => database.Transact(store => sessions.Renew(store, body.RefreshToken));

    /// <summary>It is asked with the hash of the device id, never with the id.</summary>
    private Task<CheckGuestLoginStatusData> CheckGuest(Identity device) => database.Transact(store =>
        new CheckGuestLoginStatusData { GuestLoginEnabled = device.Owner(store) is not { } owner || store.LoadPlayer(owner).IsGuest });

    private async Task<UserRecord> SignIn(Identity identity)
    {
        var user = await database.Transact(store =>
        {
            var player = identity.Owner(store) is { } owner ? store.LoadPlayer(owner) : OpenAccount(store, identity);
            Refusal.Unless(identity.Kind != OauthTypes.Guest || player.IsGuest, ErrorCode.GUEST_LOGIN_DISABLED);
            return player.ToRecord(Now, sessions.Begin(store, player.Id));
        });
        sockets.ForceLogout(user.Id);
        return user;
    }

    private async Task<UserRecord> SignInByEmail(EmailRequest body)
    {
        var identity = Identity.OfEmail(body.Email);
        Refusal.Unless(Passwords.Matches(body.Password ?? "", await database.Transact(identity.PasswordHash)), ErrorCode.SIGN_IN_FAILED);
        return await SignIn(identity);
    }

    private Task<UserRecord> Register(EmailRequest body)
    {
        var identity = Identity.OfEmail(body.Email);
        bool isAddress = MailAddress.TryCreate(identity.Email, out var parsed) && parsed.Address == identity.Email;
        Refusal.Unless(isAddress && body.Password is { Length: >= Passwords.Shortest }, ErrorCode.INVALID_EMAIL_OR_PASSWORD);
        string hash = Passwords.Hash(body.Password);
        return database.Transact(store => OpenAccount(store, identity, hash).ToRecord(Now));
    }

    private Player OpenAccount(Store store, Identity identity, string? passwordHash = null)
    {
        var player = store.CreatePlayer(identity.Kind, identity.Email, identity.Name, Now);
        identity.GiveTo(store, player.Id, passwordHash);
        return player;
    }

    /// <summary>The guest keeps all they have. From now on the linked account opens it, and the device no longer does.</summary>
    private async Task<UserRecord> Link(Request request, Func<Request, Task<Identity>> ask)
    {
        // Asking spends the provider's code. A call with an old token is sent again, so it has to fail before that.
        await api.Transact(request, call => call.Player);
        var identity = await ask(request);
        return await api.Transact(request, call =>
        {
            var (store, player) = (call.Store, call.Player);
            Refusal.Unless(player.IsGuest, ErrorCode.ACCOUNT_ALREADY_LINKED);
            identity.GiveTo(store, player.Id);
            (player.Kind, player.Email) = (identity.Kind, identity.Email);
            store.Save(player);
            return player.ToRecord(call.Now, sessions.Continue(store, player.Id));
        });
    }

    private async Task<object?> Leave(Request request, Action<PlayerCall> leave)
    {
        sockets.Forget(await api.Transact(request, call =>
        {
            leave(call);
            return call.Player.Id;
        }));
        return null;
    }
}
