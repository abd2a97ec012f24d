using Slot;
using Slot.Kit;
using Slot.Lobby;

namespace Slot.Tests.Lobby;

public sealed class DockTests : LobbyTest
{
    private readonly Dictionary<LobbyPlace, TestButton> buttons = [];

    public DockTests()
    {
        foreach (var place in Enum.GetValues<LobbyPlace>().Except([LobbyPlace.Profile]))
            LobbyFeatures.Instance.Buttons[place] = () => buttons[place] = new(TestSizeAt(place));
    }

    private TestButton Lotto => buttons[LobbyPlace.Lotto];

    [Theory]
    [InlineData(59, "00:00:59")]
    [InlineData(93_784, "02:03:04")]
    public void Countdown_FollowsServerClockAndThenEnablesButton(int seconds, string shown)
    {
        Sandbox.DeviceClockSkew = TimeSpan.FromDays(3);
        AssertPlayable();
        long end = TimeManager.Instance.ServerUnixTime + seconds;
        Lotto.SetAvailable();
        Lotto.SetCountdown(end * 1000 + 999);
        Assert.Equal(shown, Lotto.Icon.Time.Text);
        Assert.False(Lotto.FindAll<CountBadge>().Single().IsLive);
        Headless.Tap(Lotto);
        Assert.Equal(0, Lotto.Presses);

        Headless.Finish(MainMenuController.Close());
        Headless.Finish(MainMenuController.Open(delayOnShow: true));
        Sandbox.Time.Advance(TimeSpan.FromSeconds(seconds - 3));
        Game.AdvanceUntil(() => Lotto.State == EFeatureButtonState.Available, atMost: 4);
        Assert.Equal(end, TimeManager.Instance.ServerUnixTime);
        Assert.False(Lotto.Icon.TimePlate.IsLive);
        Headless.Tap(Lotto);
        Assert.Equal(1, Lotto.Presses);
    }

    [Fact]
    public void DoubleTapOnFailingButton_RunsOnceAndCanBeRetried()
    {
        AssertPlayable();
        Lotto.SetAvailable();
        Lotto.Fails = true;
        Headless.Tap(Lotto);
        Headless.Tap(Lotto);
        Advance(2);
        AssertSingleFailure("The claim has failed");

        Network.IsDown = true;
        Headless.Finish(InternetHelper.Instance.PingPublicHost());
        Headless.Tap(Lotto);
        Network.IsDown = false;
        Assert.Equal(Text("NO_INTERNET"), Game.AnswerNotice("Ok"));
        Assert.Equal(1, Lotto.Presses);

        Lotto.Fails = false;
        Advance(1);
        Headless.Tap(Lotto);
        Assert.Equal(2, Lotto.Presses);
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 768)]
    [InlineData(1680, 720)]
    public void EveryWindowShape_KeepsAllButtonsVisibleAndClickable(int width, int height)
    {
        AssertPlayable();
        Headless.Resize(width, height);
        Advance(0.1f);
        foreach (var button in buttons.Values)
        {
            Assert.InRange(MathF.Abs(button.WorldPosition.X) + button.Size.X * button.Parent!.Scale / 2, 0, Stage.Size.X / 2);
            button.SetAvailable();
            Headless.Tap(button);
        }
        Assert.All(buttons.Values, button => Assert.Equal(1, button.Presses));
    }

    [Fact]
    public void RegistrationCheck_NamesMissingServicesAndHandlers()
    {
        LobbyFeatures.Instance.ListHandlers.Remove(ListHandler.AdOffers);
        ((Behaviour)Services.Find<INotificationQuestion>()!).Destroy();
        var error = Assert.Throws<InvalidOperationException>(RegistrationCheck.ThrowIfIncomplete);
        Assert.Equal("Nothing is registered for INotificationQuestion, ListHandler.AdOffers.", error.Message);
    }

    /// <summary>Returns the size of the test's button at this place: large in the dock, which must scale it down, and small for offers.</summary>
    private static DockIconSize TestSizeAt(LobbyPlace place) => place >= LobbyPlace.InterGift ? DockIconSize.Small : DockIconSize.Large;

    private sealed class TestButton(DockIconSize size) : DockButton(Skin.Icon.Lotto, "LOTTO", size: size)
    {
        public int Presses { get; private set; }

        public bool Fails { get; set; }

        protected override async Flow OnPressButtonAsync()
        {
            Presses++;
            await RealSeconds(1);
            if (Fails)
                throw new InvalidOperationException("The claim has failed");
        }
    }
}
