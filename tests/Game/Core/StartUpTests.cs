using Slot.Lobby;

namespace Slot.Tests.Core;

public sealed class StartUpTests : GameTest
{
    [Fact]
    public void SecondStart_KeepsPlayerWithoutNewSignIn()
    {
        AssertPlayable();
        string id = Player.Id;
        string deviceId = DeviceInfo.GetUDID();
        string token = LocalUserData.Instance.RefreshTokenToken;
        Assert.Equal("10,000,000", Headless.FindLive<CoinBar>()!.CoinText.Text);
        Assert.Equal(20_000 * 12, DataCenter.LevelConfig.GetNextLevelReward(12));
        Assert.Contains(Logged, line => line.StartsWith("Socket: "));
        Assert.DoesNotContain(Logged, line => line.Contains(deviceId) || line.Contains(token));

        Game.Reopen();
        AssertPlayable();
        Assert.Equal(id, Player.Id);
        Assert.Empty(Network.SentTo(Paths.LOGIN_GUEST));
        Assert.NotEqual(token, LocalUserData.Instance.RefreshTokenToken); // the server accepts each token only once
    }

    [Fact]
    public void Start_ShowsVersionAndLogsUserAgentAndConfiguration()
    {
        Game.Start().AdvanceUntil(() => Views.IsSpecificViewShown(LoadingScreen.Id, out _));
        var labels = Views.GetOpenedView(LoadingScreen.Id)!.FindAll<Label>();
        Assert.Contains(labels, label => label.IsLive && label.Text == $"p{DeviceInfo.Version}");

        Game.ReachLobby();
        Assert.Contains(Logged, line => line.StartsWith($"User-Agent: ZorvikSlots/{DeviceInfo.Version}"));
        Assert.Contains(Logged, line => line.Contains("[DataCenter]") && line.Contains(DataCenter.UrlConfig.GetAll()[0].Privacy!));
    }

    [Theory]
    [InlineData(-20)]
    [InlineData(20)]
    public void WrongSystemClock_KeepsAccountAndServerTime(int years)
    {
        Game.ReachLobby();
        string id = Player.Id;
        Game.Reopen().Sandbox.DeviceClockSkew = TimeSpan.FromDays(365 * years);
        AssertPlayable();
        Assert.Equal(id, Player.Id);
        Assert.Empty(Network.SentTo(Paths.LOGIN_GUEST));
        Assert.InRange(Sandbox.Time.GetUtcNow().ToUnixTimeSeconds() - TimeManager.Instance.ServerUnixTime, 0, 1);
    }

    [Theory]
    [InlineData(Paths.Ping, "Retry")]
    [InlineData(Paths.SYSTEM_CONFIG, "Retry")]
    [InlineData(Paths.Catalogue, "OK")]
    [InlineData("/metadata/", "Retry")]
    [InlineData(Paths.Texts, "Retry")]
    [InlineData(Paths.CHECK_GUEST_LOGIN_STATUS, "Retry")]
    [InlineData(Paths.REFRESH_ACCESS_TOKEN, "Retry")]
    [InlineData(Paths.USER_INFO_URL, "Retry")]
    [InlineData(Paths.Socket, "Retry")]
    public void ConnectionLostAtAnyStep_ShowsOneNoticeAndResumes(string step, string button)
    {
        Game.ReachLobby();
        string id = Player.Id;
        var network = Game.Reopen().Sandbox.Network;
        network.LosesRequest = path => network.IsDown |= path.Contains(step);
        Game.Start().AnswerNotice(button);
        Game.AdvanceUntil(() => NotifPopup.Shown.Any());
        Advance(300); // however long the player stays away, no second notice opens
        Assert.Single(NotifPopup.Shown);

        network.LosesRequest = null;
        network.IsDown = false;
        Game.AnswerNotice(button);
        AssertPlayable();
        Assert.Equal(id, Player.Id);
        Assert.Empty(network.SentTo(Paths.LOGIN_GUEST));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.05f)]
    [InlineData(2)]
    public void SlowConnection_DelaysStartInProportion(float delay)
    {
        Game.ReachLobby();
        double[] times = [MeasureStart(), MeasureStart()];
        Assert.Equal(times[0], times[1]);
        Assert.InRange(times[0], 7 * delay, 12 * delay + 3);

        double MeasureStart()
        {
            Game.Reopen();
            Transport.Instance.Delay = delay;
            Game.ReachLobby();
            double duration = Stage.RealTime.Now;
            Advance(2 * delay); // the lobby asks for the login reward behind the loading circle
            AssertPlayable();
            return duration;
        }
    }

    [Theory]
    [InlineData("1", true)]
    [InlineData("1.0.0.0", true)]
    [InlineData("soon", true)]
    [InlineData("", true)]
    [InlineData("99.1", false)]
    public void MinimumVersion_ForcesUpdateOnlyIfNewer(string minimum, bool isAllowed)
    {
        Network.MockResponse = path => path == Paths.SYSTEM_CONFIG ? Envelope($$"""{"forceVersionBuild":"{{minimum}}"}""") : null;
        if (!isAllowed)
        {
            Assert.Contains(minimum, Game.Start().AnswerNotice("Update"));
            Network.MockResponse = null;
            Assert.Contains("no download page", Game.AnswerNotice("OK"));
        }
        AssertPlayable();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void UpdateButton_OpensLinkOrShowsItWithoutBrowser(bool hasBrowser)
    {
        const string Link = "https://example.org/download";
        List<string> opened = [];
        Stage.Browser = page =>
        {
            opened.Add(page.AbsoluteUri);
            return hasBrowser;
        };
        Network.MockResponse = path => path == Paths.SYSTEM_CONFIG ? Envelope($$"""{"forceVersionBuild":"99","updateUrl":"{{Link}}"}""") : null;
        Assert.Contains("example.org", Game.Start().AnswerNotice("Update"));
        if (!hasBrowser)
            Assert.EndsWith(Link, Game.AnswerNotice("OK"));

        Game.AdvanceUntil(() => NotifPopup.Shown.Any());
        Assert.Equal([Link], opened);
        Assert.Equal("Update", NotifPopup.Shown.Single().Parameters.Buttons.Single().text);
    }

    [Fact]
    public void LostEncryptionKey_AsksBeforeCreatingNewAccount()
    {
        Game.ReachLobby();
        string id = Player.Id, keyPath = Path.Combine(Game.Folder, Preferences.KeyFileName);
        byte[] backup = File.ReadAllBytes(keyPath);

        LoseBothKeys();
        Assert.Contains(keyPath, Game.Start().AnswerNotice("Quit"));
        Advance(10);
        Assert.True(Stage.WantsToQuit);
        Game.Reopen();
        File.WriteAllBytes(keyPath, backup);
        AssertPlayable();
        Assert.Equal(id, Player.Id);

        LoseBothKeys();
        Game.Start().AnswerNotice("Start anew");
        AssertPlayable();
        string newId = Player.Id;
        Assert.NotEqual(id, newId);
        Game.Reopen();
        AssertPlayable();
        Assert.Equal(newId, Player.Id);

        void LoseBothKeys()
        {
            Game.Reopen();
            Array.ForEach(Directory.GetFiles(Game.Folder, "*.key"), file => File.WriteAllBytes(file, new byte[backup.Length]));
        }
    }

    [Theory]
    [InlineData(Paths.SYSTEM_CONFIG, """{"isSuccess":true,"statusCode":200,"data":{"status":7}}""")]
    [InlineData(Paths.SYSTEM_CONFIG, """{"isSuccess":true,"statusCode":200}""")]
    [InlineData(Paths.CHECK_GUEST_LOGIN_STATUS, "<html>Welcome to our hotel</html>")]
    [InlineData("/metadata/", """{"isSuccess":true,"statusCode":200,"data":{"configs":{"allConfigs":[]}}}""")]
    [InlineData("/metadata/", """{"isSuccess":true,"statusCode":200,"data":{"configs":{"allConfigs":{},"localizationLinks":{"en":"nowhere"}}}}""")]
    [InlineData(Paths.Texts, "[]")]
    public void InvalidResponse_OffersRetry(string step, string body)
    {
        Network.MockResponse = path => path.Contains(step) ? body : null;
        Game.Start().AnswerNotice("Retry");
        Network.MockResponse = null;
        AssertPlayable();
    }

    [Fact]
    public void RemoteConfiguration_SkipsInvalidKeysAndKeepsShippedTexts()
    {
        string configs = Json.Write("""{"Version":1,"levelConfig":7,"news":[],"slot-2-1Config":[{"grandPoolScale":"9"}]}""");
        string metadata = Envelope($$"""{"configs":{"localizationLinks":{"en":"http://127.0.0.1/words"},"allConfigs":{{configs}} } }""");
        Network.MockResponse = path =>
            path.Contains("/metadata/") ? metadata
            : path == "/words" ? """{"NO_INTERNET":"other","HELLO":{"english":"Hello {0}","vietnamese":"Chao {0}"}}"""
            : null;
        AssertPlayable();
        Assert.Equal((0, 9f), (DataCenter.LevelConfig.GetNextLevelReward(3), DataCenter.Slot2_1Config.GetGrandPoolScale()));
        Assert.Equal("[Ignore] Parser for news is not found", Assert.Single(Logged, line => line.StartsWith("[Ignore]")));
        Assert.Equal([Text("NO_INTERNET"), "UNKNOWN"], new[] { "NO_INTERNET", "UNKNOWN" }.Select(LocalizationHelper.GetLocalizedValue));

        var label = new Label(TextStyle.Outlined(30)) { With = [new LocalizedRichText()] };
        Stage.Add(label);
        label.Get<LocalizedRichText>().SetText("HELLO", "Ann");
        Assert.Equal("Hello Ann", label.Text);
        LocalizationManager.ChangeLanguage(Language.Vietnamese);
        Assert.Equal("Chao Ann", label.Text);
    }

    [Fact]
    public void OptionalSteps_RunOnceDespiteFailedDownloadsAndRestart()
    {
        ((Behaviour)Services.Find<INotificationQuestion>()!).Destroy();
        ((Behaviour)Services.Find<ITutorial>()!).Destroy();
        Stage.Get<AdvertiseIdManager>().Destroy();
        var features = new Features();
        Services.Add(features);
        MainManager.OnInitialized.Listen(features, () =>
            features.Steps.Add(Slot.Store.IAPManager.Instance.IsInitialized ? "initialized" : "too early"));
        Network.LosesRequest = path => path.Contains("/orchardine/") ? throw new DiskFullException(new()) : false;
        Game.Start().AdvanceUntil(() => NotifPopup.Shown.Any());
        Network.LosesRequest = path => path.Contains("/orchardine/");
        Assert.Equal(Text("DISK_FULL"), Game.AnswerNotice("Retry"));
        Assert.Equal(Text("DOWNLOAD_CONTENT_FAILED"), Game.AnswerNotice("Retry"));
        Network.LosesRequest = null;
        AssertPlayable();
        Assert.True(Stage.Get<BundleCache>().IsCached("orchardine"));

        MainManager.Instance.RestartGame("Logout", isLogout: true);
        AssertPlayable();
        Assert.Equal(["notifications", "advertising id", "initialized"], features.Steps);
    }

    [Fact]
    public void ConfiguredLoadingDelay_ExtendsLoadingScreenWithNearlyFullBar()
    {
        MainManager.OnInitialized.Listen(Stage, () => Player.AdMobInfo = new() { DelayLoading = 3 });
        Game.Start().AdvanceUntil(() => Views.IsSpecificViewShown(MainMenu.Id, out _));
        Advance(2.9f);
        Assert.False(MainManager.IsDoneInitialLoading);
        Assert.InRange(Headless.FindLive<MainLoadingMenu>()!.Progress, 0.9f, 1);
        Game.AdvanceUntil(() => MainManager.IsDoneInitialLoading, atMost: 1);
        Assert.False(Stage.YieldsToBackgroundWork); // otherwise, a computer without a graphics card would draw the whole game at a low frame rate
    }

    [Fact]
    public void ServerCannotStart_OffersRetry()
    {
        File.WriteAllText(Sandbox.Options.DataFolder, "a file where its folder should be");
        Game.Start().AdvanceUntil(() => NotifPopup.Shown.Any());
        File.Delete(Sandbox.Options.DataFolder);
        Assert.Contains("server cannot start", Game.AnswerNotice("Retry"));
        AssertPlayable();
    }

    [Fact]
    public void SecondInstance_IsRefusedUntilFirstEnds()
    {
        using var first = SingleInstance.Claim(Game.Folder);
        Assert.True(first != null && SingleInstance.Claim(Game.Folder) == null);
        using (new System.Threading.Timer(_ => first.Dispose(), state: null, dueTime: 200, period: Timeout.Infinite))
        using (var second = SingleInstance.Claim(Game.Folder, patience: TimeSpan.FromMinutes(1)))
            Assert.NotNull(second);
        string lockFile = Path.Combine(Game.Folder, "running");
        if (!OperatingSystem.IsWindows())
            File.SetUnixFileMode(lockFile, UnixFileMode.UserWrite | UnixFileMode.UserRead | UnixFileMode.OtherRead);
        using var next = SingleInstance.Claim(Game.Folder);
        Assert.NotNull(next);
        if (!OperatingSystem.IsWindows()) // a user who may read the file could lock it, and keep the game from starting
            Assert.Equal(UnixFileMode.UserWrite | UnixFileMode.UserRead, File.GetUnixFileMode(lockFile));
    }

    private static string Envelope(string data) => $$"""{"isSuccess":true,"statusCode":200,"data":{{data}} }""";

    private sealed class Features : Behaviour, INotificationQuestion, IAdvertisingId, ITutorial
    {
        public List<string> Steps { get; } = [];

        public string TutorialSlotId => "slot-1-1";

        public string? GetAdvertisingId() => null;

        public async Flow TryShowAndWait() => Steps.Add("notifications");

        async Flow IAdvertisingId.Initialize() => Steps.Add("advertising id");

    }
}
