using Slot.Kit;
using Slot.Lobby;

namespace Slot.Tests.Lobby;

public sealed class EntryTests : LobbyTest
{
    [Fact]
    public void StartAndRestart_PlayLobbyMusic()
    {
        for (int visit = 0; visit < 2; visit++)
        {
            Game.ReachLobby();
            Advance(1);
            Assert.Equal([Content.Get<SoundClip>(MainSoundDefine.SoundSO.BGM)], MusicHeard);
            MainManager.Instance.RestartGame("test", isLogout: false);
        }
    }

    [Theory]
    [InlineData("/get-list", "NO_INTERNET")]
    [InlineData("/slot_icon/", "DOWNLOAD_CONTENT_FAILED")]
    [InlineData("/banner/", "DOWNLOAD_CONTENT_FAILED")]
    public void LostLobbyData_ShowsOneNoticeAndDelaysEntrySteps(string lost, string text)
    {
        var features = AddFeatures();
        MainManager.OnInitialized.Listen(features, () => Player.SetRemoveAds(true));
        Network.LosesRequest = path => path.Contains(lost);
        Game.Start().AdvanceUntil(() => NotifPopup.Shown.Any());
        Advance(300);
        Assert.Single(NotifPopup.Shown);
        Assert.Empty(features.ShownSteps);

        Network.LosesRequest = null;
        Assert.Equal(Text(text), Game.AnswerNotice("OK"));
        AssertPlayable();
        Assert.Equal(["tutorial", "shop reward", "login reward", "super spin"], features.ShownSteps);
        Assert.Equal("Banner 0", Scroller.List.CellAt(0)!.Name);
    }

    [Fact]
    public void PicturesNeverLoad_KeepsLobbyPlayable()
    {
        Network.LosesRequest = path => path.Contains("/slot_icon/") || path.Contains("/banner/");
        for (int tries = 0; tries < 3; tries++)
            Game.Start().AnswerNotice("OK");
        AssertPlayable();
        Assert.Contains(Game.TileOf(Orchardine).FindAll<Label>(), label => label.Text == "Orchardine");
        Download(Orchardine);
    }

    [Fact]
    public void LostOrSlowPopupPictures_ShowNoticeOrLoadingCircle()
    {
        Network.LosesRequest = path => path.Contains("/rewards/");
        Game.ReachLobby();
        Advance(1);
        Game.Press("QUESTS");
        Assert.Equal(Text("DOWNLOAD_CONTENT_FAILED"), Game.AnswerNotice("OK"));
        AssertPlayable();

        Network.LosesRequest = null;
        Network.StallsAt = 0.5f;
        Advance(1);
        Game.Press("QUESTS");
        Game.AdvanceUntil(() => LoadingCircleHandler.IsShowing);
        Network.StallsAt = 1;
        Game.AdvanceUntil(() => Views.IsPopupShown() && !LoadingCircleHandler.IsShowing);
    }

    [Fact]
    public void NoticeBeforeStart_OpensWithoutPictures()
    {
        Stage.Run(NotifPopup.ShowError());
        Game.AnswerNotice("OK");
        Assert.Empty(Game.Failures);
    }

    [Fact]
    public void ReturnFromMachine_OpensOffersInOrderUntilTutorialOrSuperSpinStarts()
    {
        var features = AddFeatures();
        MainManager.OnInitialized.Listen(features, () => Player.SetRemoveAds(true));
        AssertPlayable();
        Player.SetRemoveAds(false);

        features.HasSuperSpin = true;
        Assert.Equal(["tutorial", "shop reward", "login reward", "super spin"], ReturnFromMachine());
        features.HasSuperSpin = false;
        Assert.Equal(["coin bonus", "remove ads"], ReturnFromMachine()[4..]);
        Assert.Equal(["coin bonus"], ReturnFromMachine()[4..]);
        Advance(600);
        features.RunsTutorial = true;
        Assert.Equal(["tutorial"], ReturnFromMachine());
        features.RunsTutorial = false;
        Assert.Equal("remove ads", ReturnFromMachine()[^1]);

        string[] ReturnFromMachine()
        {
            features.ShownSteps.Clear();
            Headless.Finish(Services.Find<IMachineLobby>()!.OpenAfterMachine());
            MainMenuController.StopDelayOnShow();
            Advance(1);
            return [.. features.ShownSteps];
        }
    }

    [Fact]
    public void ShopOpenDuringEntry_DelaysEntryPopups()
    {
        var features = AddFeatures();
        AssertPlayable();
        features.ShownSteps.Clear();
        Headless.Finish(ShopAccess.Open(0));
        MainMenuController.StopDelayOnShow();
        Advance(3);
        Assert.Equal(["tutorial"], features.ShownSteps);

        Views.CloseCurrentInLayer(EUILayer.Popup);
        Advance(1);
        Assert.Equal(["tutorial", "shop reward", "login reward", "super spin"], features.ShownSteps[..4]);
    }

    [Fact]
    public void FailedGuestSignIn_CanBeRetried()
    {
        Assert.Equal(["PLAY AS GUEST"], ReachSignIn());
        Network.LosesRequest = path => path == Paths.LOGIN_GUEST;
        Game.Press("PLAY AS GUEST");
        Game.AnswerNotice("OK");
        Network.LosesRequest = null;
        Advance(0.1f);
        Game.Press("PLAY AS GUEST");
        AssertPlayable();
    }

    [Fact]
    public void LinkedGuest_IsOfferedOnlyGoogleAndAskedBeforeBrowserOpens()
    {
        int pages = 0;
        string clientId = "";
        Stage.Browser = _ => ++pages > 0;
        Network.MockResponse = path => path switch
        {
            Paths.CHECK_GUEST_LOGIN_STATUS => """{"isSuccess":true,"statusCode":200,"data":{"guestLoginEnabled":false}}""",
            Paths.SYSTEM_CONFIG => $$$"""{"isSuccess":true,"statusCode":200,"data":{"googleClientId":"{{{clientId}}}"}}""",
            _ => null,
        };
        Assert.Equal(["TRY AGAIN"], ReachSignIn());

        clientId = "our-game"; // the server has its keys again
        Game.Press("TRY AGAIN");
        Game.AdvanceUntil(() => SignInButtons is ["Sign in with Google"]);
        Advance(1);
        Stage.TaskTimeout = TimeSpan.Zero;
        foreach (var (answer, expected) in (ReadOnlySpan<(string, int)>)[("Cancel", 0), ("Agree", 1)])
        {
            Game.Press("Sign in with Google");
            Game.AnswerNotice(answer);
            Assert.Equal(expected, pages);
        }
    }

    private string[] SignInButtons =>
        [.. Views.GetOpenedView(UserService.LoginPopupId)!.FindAll<TextButton>().Select(button => button.Text)];

    private Features AddFeatures()
    {
        Sandbox.PlayerKind = PlayerKind.Regular;
        (Services.Find<ILobbyTutorial>() as Behaviour)?.Destroy();
        var features = new Features();
        Services.Add(features);
        return features;
    }

    /// <summary>Starts the game, waits for the sign-in popup, and returns the labels of its buttons.</summary>
    private IEnumerable<string> ReachSignIn()
    {
        Sandbox.SignsInByItself = false;
        Game.Start();
        WaitForSignInPopup();
        Advance(1);
        return SignInButtons;
    }

    private sealed class Features : Behaviour, ILobbyTutorial
    {
        public List<string> ShownSteps { get; } = [];

        public bool RunsTutorial { get; set; }

        public bool HasSuperSpin { get; set; }

        public async Flow<bool> CheckTutorial() => await Record("tutorial") && RunsTutorial;

        protected override void OnCreated()
        {
            var steps = LobbyFeatures.Instance.EntrySteps;
            steps[EntryStep.RemoveAds] = () => Record("remove ads");
            steps[EntryStep.CoinBonus] = () => Record("coin bonus");
            steps[EntryStep.SuperSpin] = () => HasSuperSpin ? Flow.All(Record("super spin"), MainMenuController.Close()) : Record("super spin");
            steps[EntryStep.LoginReward] = () => Record("login reward");
            steps[EntryStep.ShopReward] = () => Record("shop reward");
        }

        private async Flow Record(string step)
        {
            await NextFrame;
            ShownSteps.Add(step);
        }
    }
}
