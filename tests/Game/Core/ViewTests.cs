namespace Slot.Tests.Core;

public sealed class ViewTests : GameTest
{
    public ViewTests()
    {
        Headless.Finish(MainManager.Instance.Prepare());
        Views.Register("Shop", () => new Shop());
    }

    [Fact]
    public void OpenViews_PauseGameUntilClosedAndAreReused()
    {
        Stage.GameTime.Speed = 2;
        var (first, second) = (Open<Shop>("Shop"), Open<Shop>("Shop"));
        Assert.True(Views.Close("Shop"));
        Assert.Equal([first], Views.GetOpenedViews());
        Assert.Equal((true, true, 0f), (PauseGameHandler.IsPausing.Value, Stage.Mixer.IsPaused, Stage.GameTime.Speed));
        first.CloseSelf(destroy: true);
        Assert.Equal((false, false, 2f), (PauseGameHandler.IsPausing.Value, Stage.Mixer.IsPaused, Stage.GameTime.Speed));
        Assert.Same(second, Open<Shop>("Shop"));
        Assert.Equal((2, 1), (second.Opened, second.Closed));
    }

    [Fact]
    public void Press_GoesToLastOpenedViewOfTopLayer()
    {
        List<string> pressed = [];
        EUILayer[] layers = [EUILayer.Popup, EUILayer.AlwaysOnTop, EUILayer.Popup, EUILayer.Loading, EUILayer.Background, EUILayer.Menu];
        foreach (var (i, layer) in layers.Index())
        {
            Views.Register($"{i}", () => new EmptyView(layer)
            {
                Children = [new Node { Order = 900 - i, With = [new Button(() => Press($"{i}"))] }],
            });
            Open<EmptyView>($"{i}");
        }
        Array.ForEach(layers, _ => Headless.Tap(Stage));
        Assert.Equal("1 2 0 3 5 4", string.Join(' ', pressed));

        void Press(string view)
        {
            pressed.Add(view);
            Views.Close(view);
        }
    }

    [Fact]
    public void CurrentView_IsFrontViewUpToGivenLayer()
    {
        Views.Register("Hall", () => new EmptyView(EUILayer.Menu));
        Views.Register("Notice", () => new EmptyView(EUILayer.AlwaysOnTop));
        var hall = Open<EmptyView>("Hall");
        var notice = Open<EmptyView>("Notice");
        Assert.Equal((notice, hall), (Views.GetCurrentView(EUILayer.Loading), Views.GetCurrentView(EUILayer.Popup)));
        notice.CloseSelf();
        Assert.Equal((hall, 1), (Views.GetCurrentView(EUILayer.AlwaysOnTop), Views.GetCurCachedViewCount("Notice")));
        Views.DestroyCachedViews("Notice");
        Assert.Equal((false, 0), (notice.Exists, Views.GetCurCachedViewCount("Notice")));
    }

    [Fact]
    public void Pause_EndsWithLastHolderAndLogsUnknownRelease()
    {
        Stage.GameTime.Speed = 2;
        Array.ForEach(["shop", "shop", "reward"], register => PauseGameHandler.Pause(register));
        Array.ForEach(["shop", "reward", "stranger"], register => PauseGameHandler.Unpause(register));
        Assert.Equal((true, 0f), (PauseGameHandler.IsPausing.Value, Stage.GameTime.Speed));
        Assert.Contains("PauseGameHandler: Not found register: stranger", Logged);
        PauseGameHandler.Unpause("shop");
        Assert.Equal((false, 2f), (PauseGameHandler.IsPausing.Value, Stage.GameTime.Speed));
    }

    [Fact]
    public void InputLocks_AreCountedAndReleasedWithTheirHolder()
    {
        var shop = Open<Shop>("Shop");
        var node = new Node();
        Stage.Add(node);
        Array.ForEach<object>([shop, node, "twice", "twice"], holder => Views.DisableInteract(holder));
        Open<Shop>("Shop");
        shop.CloseSelf();
        node.Destroy();
        Views.EnableInteract("twice");
        Assert.False(Views.Interactable);
        Views.EnableInteract("twice");
        Assert.True(Views.Interactable);
    }

    [Fact]
    public void InputLockWithoutHolder_EndsWithAnyRelease()
    {
        Views.DisableInteract(null);
        Views.DisableInteract("shop");
        Views.EnableInteract("stranger");
        Assert.False(Views.Interactable);
        Views.EnableInteract("shop");
        Assert.True(Views.Interactable);

        Views.DisableInteract(null);
        Assert.False(Views.Interactable);
        Views.EnableInteract(null);
        Assert.True(Views.Interactable);
    }

    [Fact]
    public void PressOnLockedView_DoesNotReachSceneBelow()
    {
        int pressed = 0;
        Stage.Add(new Node { With = [new Button(() => pressed++)] });
        Views.Register("Stall", () => new EmptyView(EUILayer.Popup) { Children = [new Node { With = [new Button()] }] });
        Open<EmptyView>("Stall");
        using (Views.DisableInteract("purchase"))
            Headless.Tap(Stage);
        Assert.Equal(0, pressed);
    }

    [Theory]
    [InlineData("Shop", true)]
    [InlineData("Shpo", false)]
    public void OpeningView_PassesViewOrNullToCallbackAndListeners(string name, bool opens)
    {
        List<BaseUIView?> received = [];
        List<bool> lockChanges = [];
        Views.OnOpenedView.Listen(Stage, received.Add);
        Views.OnInteractableChanged.Listen(Stage, lockChanges.Add);

        var view = Headless.Finish(Views.OpenAsync(name, received.Add, controlInteract: false));

        Assert.Equal(opens, view != null);
        Assert.Equal([view, view], received);
        Assert.Empty(lockChanges);
        Assert.Equal(!opens, Logged.Contains($"No view is registered as \"{name}\""));
    }

    [Theory]
    [InlineData("close", "closed")]
    [InlineData("destroy", "closed")]
    [InlineData("destroy caller", "")]
    public void ShowAsync_WaitsUntilViewClosesAndClosesItIfCancelled(string end, string expected)
    {
        string result = "";
        var machine = new Node();
        Stage.Add(machine);
        machine.Run(ShowShop());
        var shop = Views.GetOpenedView("Shop")!;
        Action ending = end switch { "close" => () => shop.CloseSelf(), "destroy" => shop.Destroy, _ => machine.Destroy };
        ending();
        Advance(0.1f);
        Assert.Equal(expected, result);
        Assert.Empty(Views.GetOpenedViews());
        Assert.False(PauseGameHandler.IsPausing.Value);

        async Flow ShowShop()
        {
            await Views.ShowAsync("Shop");
            result += "closed";
        }
    }

    [Theory]
    [InlineData("unregistered")]
    [InlineData("no content")]
    [InlineData("broken template")]
    [InlineData("broken opening")]
    public void ViewFailsToOpen_ReturnsFalseAndUnlocksInput(string view)
    {
        Game.ReachLobby();
        Views.Register("no content", () => new Shop(), "nowhere");
        Views.Register("broken template", () => throw new InvalidOperationException("broken"));
        Views.Register("broken opening", () => new Shop());
        Assert.False(Headless.Finish(Views.ShowAsync<Shop>(view, _ => throw new InvalidOperationException("broken"))));
        if (view.StartsWith("broken"))
            AssertSingleFailure("broken");
        if (view == "no content")
            Assert.Equal(Text("DOWNLOAD_CONTENT_FAILED"), Game.AnswerNotice("OK"));
        Assert.Empty(Views.GetOpenedViews(view));
        AssertPlayable();
    }

    [Fact]
    public void ViewContent_IsLoadedFirstAndUnloadedWhenLastViewIsDestroyed()
    {
        Game.ReachLobby();
        const string label = "orchardine";
        Views.Register("Rules", () => Content.Current.IsLoaded(label) ? new Shop() : throw new InvalidOperationException("Not loaded"), label);
        var (first, second) = (Open<Shop>("Rules"), Open<Shop>("Rules"));
        first.CloseSelf();
        second.CloseSelf(destroy: true);
        Advance(0.1f);
        Assert.True(Content.Current.IsLoaded(label));
        Views.DestroyCachedViews("Rules");
        Advance(0.1f);
        Assert.False(Content.Current.IsLoaded(label));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.2f)]
    public void LoadingCircle_StaysUntilLastHolderReleasesIt(float secondsUntilFirstRelease)
    {
        Views.Register(LoadingCircleHandler.ViewId, () => new Circle());
        var first = LoadingCircleHandler.Show("first", delayVisible: 3);
        LoadingCircleHandler.Show("second");
        Advance(secondsUntilFirstRelease);
        first.Dispose();
        Assert.Equal(3, Assert.IsType<Circle>(Assert.Single(Views.GetOpenedViews())).Delay);
        LoadingCircleHandler.Hide("second");
        Advance(0.1f);
        Assert.Empty(Views.GetOpenedViews());
    }

    [Fact]
    public void HideDuringFadeIn_ClosesFaderEvenWhilePaused()
    {
        List<string> events = [];
        PauseGameHandler.Pause("popup");
        FaderUI.Show(() => events.Add("in"));
        Advance(0.5f);
        FaderUI.Hide(() => events.Add("out"));
        Advance(1.1f);
        Assert.Equal(["in", "out"], events);
        Assert.Empty(Views.GetOpenedViews());
    }

    [Fact]
    public void NoticesOfSameFailure_MergeAndRunAllActions()
    {
        List<string> events = [];
        Views.DisableInteract("whoever waits for the notice");
        Stage.Run(NotifPopup.ShowInternetError());
        Stage.Run(NotifPopup.ShowInternetError("Retry", () => events.Add("retry")));
        Stage.Run(ShowError());
        Assert.Single(NotifPopup.Shown);
        Assert.Equal(Text("NO_INTERNET"), Game.AnswerNotice("Retry"));
        Advance(0.1f);
        Assert.Equal(["retry", "ok", "went on"], events);

        async Flow ShowError()
        {
            await NotifPopup.ShowResponseError(new(), buttonAction: () => events.Add("ok"));
            events.Add("went on");
        }
    }

    private T Open<T>(string view) where T : class => Headless.Finish(Views.OpenAsync<T>(view))!;

    private sealed class Shop() : EmptyView(pauseGame: true)
    {
        public int Opened { get; private set; }

        public int Closed { get; private set; }

        protected override void OnOpen() => Opened++;

        protected override void OnClose() => Closed++;
    }

    private sealed class Circle : EmptyView, ILoadingCircle
    {
        public float Delay { get; private set; }

        public void Init(float delayVisible) => Delay = delayVisible;
    }
}
