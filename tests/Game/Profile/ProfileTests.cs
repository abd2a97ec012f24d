using System.Net;
using System.Net.Sockets;
using System.Text;
using Server.Tests;
using Slot.Kit;
using Slot.Profile;
using Slot.Tests.Network;

namespace Slot.Tests.Profile;

public sealed class ProfileTests : GameTest
{
    public ProfileTests()
    {
        Sandbox.Options = FakeProviders.WithFakes(Sandbox.Options);
        Game.ReachLobby();
        GoogleBrowser.Install(Sandbox.Time.GetUtcNow().AddHours(1));
        Player.UpdateUserExp(level: 12, exp: 0, nextLevelExp: 100);
        OpenProfile();
    }

    private UserProfileButton ProfileButton => Stage.FindAll<UserProfileButton>().Single();

    private TextField Field => Views.GetOpenedView(UserProfileUI.Id)!.FindAll<TextField>().Single();

    [Fact]
    public void InvalidName_IsRejectedAndValidOneSaved()
    {
        string before = Player.Name;
        PressSign(Skin.Sign.Pen);
        foreach (string refused in (string[])["ab", "thirteenchars", "a_b", "<b>Ann</b>"])
        {
            Headless.Type(refused);
            Headless.Press(Key.Enter);
            Assert.Equal((true, refused), (Field.IsFocused, Field.Text));
            PressSign(Skin.Sign.Check);
            Assert.Equal((true, refused), (Field.IsLive, Field.Text));
            Field.Focus();
        }
        Headless.Type(before);
        PressSign(Skin.Sign.Check);
        Assert.Equal(before, Player.Name);

        PressSign(Skin.Sign.Pen);
        Headless.Type("Lucky7");
        PressSign(Skin.Sign.Check);
        Assert.Equal("Lucky7", Player.Name);
        Assert.True(IsShown("Lucky7") && IsShown("Success !"));
        Assert.Empty(NotifPopup.Shown);
    }

    [Fact]
    public void LostAvatarRequest_CanBeRetried()
    {
        Press("AVATAR");
        Headless.Tap(Stage.FindAll<UserProfileAvatarItem>()[11]);
        Press("FRAMES");
        Headless.Tap(Stage.FindAll<UserProfileFrameItem>()[5]);
        Network.LosesRequest = path => path == Paths.USER_AVATAR;
        Press("CONFIRM");
        Game.AnswerNotice("OK");
        Assert.Equal((1, 1), (Player.AvatarId, Player.FrameId));

        Network.LosesRequest = null;
        Advance(1);
        Press("CONFIRM");
        AssertShows(Views.GetOpenedView(UserProfileUI.Id)!.FindAll<Portrait>().First(portrait => portrait.IsLive), avatar: 12, frame: 6);
        Player.MayBeOutOfDate = false; // otherwise the lobby's list would be fetched, and would update the button, too
        PressSign(Skin.Sign.Close);
        AssertShows(ProfileButton.Portrait, avatar: 12, frame: 6);
        Game.Reopen().ReachLobby();
        Advance(1);
        AssertShows(ProfileButton.Portrait, avatar: 12, frame: 6);
    }

    [Fact]
    public void AccountPicture_IsDownloadedOnceAndKeptIfNextDownloadFails()
    {
        var manager = UserProfileManager.Instance;
        using var host = new TcpListener(IPAddress.Loopback, 0);
        host.Start();
        using var picture = Headless.TakeScreenshot();
        var served = ServeOnce(host, picture.Encode().ToArray());
        Env.customServerAPI = $"http://{host.LocalEndpoint}";
        Env.useCustomServer = true;
        string address = $"{Env.DOMAIN}/ann";

        Player.UpdateUserAvatar(ProfileRules.OwnPicture, frameId: 1);
        var own = Load(address);
        Assert.NotNull(own);
        Assert.Same(own, ProfileButton.Portrait.Avatar.Sprite);
        Assert.StartsWith("GET /ann?sz=96 ", Headless.Finish(Stage.WaitForTask(served)));
        host.Stop();
        int logged = Headless.LoggedLines.Count;
        Assert.Equal((own, logged), (Load(address), Headless.LoggedLines.Count)); // a second download would fail, and be logged
        Assert.Same(own, Load(address + "/other"));
        Assert.Null(Load(""));

        Sprite? Load(string url)
        {
            Player.AvatarURL = url;
            Headless.Finish(manager.LoadDataAsync());
            return manager.GetAvatar(ProfileRules.OwnPicture);
        }
    }

    [Fact]
    public void AccountPictureOnOtherHost_IsNotRequested()
    {
        using TcpListener server = new(IPAddress.Loopback, 0), otherHost = new(IPAddress.Loopback, 0);
        server.Start();
        otherHost.Start();
        var served = ServeOnce(server, [], $"302 Found\r\nLocation: http://{otherHost.LocalEndpoint}/");
        Env.customServerAPI = $"http://{server.LocalEndpoint}";
        Env.useCustomServer = true;

        foreach (string address in new[] { $"{Env.DOMAIN}/ann", $"http://{otherHost.LocalEndpoint}/" })
        {
            Player.AvatarURL = address;
            Headless.Finish(UserProfileManager.Instance.LoadDataAsync());
        }
        Headless.Finish(Stage.WaitForTask(served));
        Assert.False(otherHost.Pending());
    }

    [Fact]
    public void GuestLinkedToGoogle_CanSignOutReturnAndDeleteAccount()
    {
        string id = Player.Id;
        PressSign(Skin.Sign.Copy);
        Assert.Equal(id, Stage.Keyboard.Clipboard.Text);
        Assert.True(IsShown("Level 12"));
        Assert.False(IsShown("SIGN OUT") || IsShown("Delete account"));
        Player.CoinDisplay.Value = 7_654_321; // as after a purchase from this page
        Assert.True(IsShown("7,654,321"));

        Press("LINK GOOGLE");
        Game.WaitForPush(() => IsShown("ann@example.org"));
        Assert.True(IsShown("Google ID:"));
        Sandbox.SignsInByItself = false;
        Press("SIGN OUT");
        WaitForSignInPopup();
        Assert.False(IsShown("PLAY AS GUEST"));
        Press("Sign in with Google");
        Game.AnswerNotice("Agree");
        AssertPlayable();
        Assert.Equal(id, Player.Id);

        OpenProfile();
        Press("Delete account");
        Game.AnswerNotice("NO");
        Advance(1);
        Assert.Empty(Network.SentTo(Paths.DELETE_ACCOUNT));
        Press("Delete account");
        Sandbox.SignsInByItself = true;
        Game.AnswerNotice("YES");
        Game.AdvanceUntil(() => UserService.IsLoggedIn && Player.Id != id);
        AssertPlayable();
    }

    [Fact]
    public void GuestWhoseGoogleAccountHasPlayer_CanSignInAsThatPlayer()
    {
        var google = Headless.Finish(GoogleAuthentication.Instance.SignIn());
        var request = new GoogleLoginRequest { Code = google.AuthCode!, RedirectUri = google.RedirectUri, CodeVerifier = google.CodeVerifier };
        var playerElsewhere = Headless.Finish(APISupport.Post<UserResponse>(Env.LOGIN_GOOGLE, request, authorization: false)).Data!;

        Press("LINK GOOGLE");
        Sandbox.SignsInByItself = false;
        Game.AnswerNotice("Sign in");
        WaitForSignInPopup();
        Assert.True(IsShown("PLAY AS GUEST"));
        Press("Sign in with Google");
        Game.AnswerNotice("Agree");
        AssertPlayable();
        Assert.Equal(playerElsewhere.Id, Player.Id);
    }

    /// <summary>Serves a single request, and returns the first line of that request.</summary>
    private static Task<string> ServeOnce(TcpListener host, byte[] body, string status = "200 OK") => Task.Run(() =>
    {
        using var caller = host.AcceptTcpClient();
        var reader = new StreamReader(caller.GetStream());
        string request = reader.ReadLine()!;
        while (reader.ReadLine() is not (null or ""))
            continue;
        caller.GetStream().Write([.. Encoding.ASCII.GetBytes($"HTTP/1.1 {status}\r\nContent-Length: {body.Length}\r\nConnection: close\r\n\r\n"), .. body]);
        return request;
    });

    private void OpenProfile()
    {
        Advance(1);
        Headless.Tap(ProfileButton);
        Advance(1);
    }

    private void Press(string text)
    {
        Game.Press(text);
        Advance(0.6f);
    }

    private void PressSign(string sign)
    {
        Headless.Tap(Views.GetOpenedView(UserProfileUI.Id)!.FindAll<Image>().First(image => image.IsLive && image.Sprite == Skin.Get(sign)));
        Advance(0.6f);
    }

    private bool IsShown(string text) => Stage.FindAll<Label>().Any(label => label.IsLive && label.Text == text);

    private static void AssertShows(Portrait portrait, int avatar, int frame)
    {
        Assert.Same(Skin.Get($"Profile/Avatar/{avatar}"), portrait.Avatar.Sprite);
        Assert.Same(Skin.Get($"Profile/Frame/{frame}"), portrait.Frame.Sprite);
    }
}
