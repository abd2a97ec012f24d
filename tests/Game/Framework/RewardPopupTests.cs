namespace Slot.Tests.Framework;

public sealed class RewardPopupTests : PopupTest
{
    private const long Reward = 5_000;

    private readonly List<string> events = [];

    [Fact]
    public void ReplacedCoinFlight_KeepsCoinsAndReleasesInputLock()
    {
        Player.UpdateUserBalance(StartBalance + 113, time: 0);
        Headless.Finish(CoinFlyPopupFactory.ShowAdd(100, Flight("first") with { DisableInteract = true }));
        Advance(1);
        Assert.False(Views.Interactable);

        Player.SpendCoinDisplay(7);
        var second = Headless.Finish(CoinFlyPopupFactory.ShowAdd(20, Flight("second")))!;
        Assert.True(Views.Interactable);
        Assert.Equal(StartBalance + 113, ShownBalance);
        Assert.Equal($"{StartBalance + 93:N0}", second.CoinBar.CoinText.Text);

        Advance(3.5f);
        Assert.Equal($"{StartBalance + 113:N0}", second.CoinBar.CoinText.Text);
        Assert.Equal(["first closed", "second arrived", "second closed"], events);
        Assert.False(IsOpen(CoinFlyPopup.Id));
    }

    [Fact]
    public void GrowingCoinBar_StaysInsideWindow()
    {
        var bar = Headless.Finish(CoinFlyPopupFactory.ShowAdd(100, Flight("gift")))!.CoinBar;
        Advance(1.4f);
        float largest = 1;
        for (int frame = 0; frame < 80; frame++)
        {
            Advance(0.02f);
            largest = Math.Max(largest, bar.TextContainer.Scale);
            var corner = bar.CoinIconRectTf.PointOnStage(new(0.08f, 0.92f)); // within the icon's dark rim
            Assert.InRange(corner.X, -Stage.Size.X / 2, 0);
            Assert.InRange(corner.Y, 0, Stage.Size.Y / 2);
        }
        Assert.True(largest > 1.4f);
    }

    [Fact]
    public void ShorterAmountMadeOfPictures_StaysCentred()
    {
        var coin = Content.Get<Sprite>(Slot.Kit.Skin.Coin);
        var amount = new RendererTweenCurrency();
        Stage.Current.Add(amount);
        amount.AssignData([coin, coin, coin, coin]);
        amount.AssignData([coin, coin]);
        Assert.Equal([-48f, 48f], amount.FindAll<Image>().Where(figure => figure.IsLive).Select(figure => figure.WorldPosition.X));
    }

    [Fact]
    public void StartingCoinFlightOnArrivalOfAnother_CompletesBoth()
    {
        Player.SpendCoinDisplay(3); // as if they were won, but not shown yet
        var first = Flight("first") with { OnFlyComplete = () => Stage.Run(CoinFlyPopupFactory.ShowAdd(2, Flight("second"))) };
        Headless.Finish(CoinFlyPopupFactory.ShowAdd(1, first));
        Advance(7);
        Assert.Equal(["first closed", "second arrived", "second closed"], events);
        Assert.Equal(StartBalance, ShownBalance);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void CoinFlightWithInputLock_EndsDespitePause(bool lockedByFlight)
    {
        using var pause = PauseGameHandler.Pause(this);
        using (lockedByFlight ? null : Views.DisableInteract(this))
            Headless.Finish(CoinFlyPopupFactory.ShowSync(Flight("gift") with { DisableInteract = lockedByFlight }));
        Advance(3.5f);
        Assert.True(Views.Interactable);
        Assert.False(IsOpen(CoinFlyPopup.Id));
    }

    [Fact]
    public void PressOrTimeoutDuringAd_DoesNotCollectAgain()
    {
        var ads = new Ads();
        Stage.Add(ads);
        var waiting = ShowReward(new() { ShowInterAds = true, AutoCloseTime = 0.5f });
        Advance(3.1f);
        for (int press = 0; press < 4; press++)
        {
            Press("COLLECT");
            Advance(0.2f);
        }
        Assert.Equal(StartBalance, ShownBalance);

        Headless.Finish(waiting);
        Assert.Equal((StartBalance + Reward, 1), (ShownBalance, ads.Played));
        Assert.Equal(["collected", "closed"], events);
    }

    [Fact]
    public void ReplacingCoinFlightOfReward_StillClosesPopup()
    {
        var waiting = ShowReward(new() { IsPauseGame = true });
        Advance(20);
        Assert.True(PauseGameHandler.IsPausing.Value);
        Press("COLLECT");
        Advance(0.5f);
        Player.Coin += 1;
        Headless.Finish(CoinFlyPopupFactory.ShowAdd(1, Flight("other")));

        Headless.Finish(waiting, atMost: 1);
        Assert.Equal(StartBalance + Reward + 1, ShownBalance);
        AssertPlayable();
    }

    [Fact]
    public void NextReward_ShowsOwnTitleAndIsNotClosedByPreviousCoinFlight()
    {
        Headless.Finish(ShowReward(new() { Title = "DAILY GIFT", AutoCloseTime = 1 }));
        var next = ShowReward(new() { Title = "PIGGY BANK" });
        Advance(1.7f);
        Assert.Contains("PIGGY BANK", ShownTexts);
        Press("COLLECT"); // while the amount is still counting up
        Advance(0.1f);
        Assert.Contains(Stage.FindAll<CollectPopup>().Single().FindAll<SpriteText>(), amount => amount.Text == $"{Reward:N0}");
        Headless.Finish(next);
        Assert.Equal(StartBalance + 2 * Reward, ShownBalance);
    }

    [Fact]
    public void CoinFlight_LeavesPendingQuestRewardOutOfShownBalance()
    {
        const int Quest = 300;
        Player.UpdateUserBalance(new Gateway { UserBalance = StartBalance + Quest, QuestReward = Quest });
        Headless.Finish(CoinFlyPopupFactory.ShowAdd(100, Flight("gift")));
        Assert.Equal(StartBalance, ShownBalance);
        Player.AddQuestRewardToDisplay(Quest);
        Assert.Equal(StartBalance + Quest, ShownBalance);
    }

    [Fact]
    public void FailingCollectCallback_StillPaysAndCloses()
    {
        Headless.Finish(ShowReward(new() { AutoCloseTime = 1, OnCollect = () => throw new InvalidOperationException("broken") }));
        AssertSingleFailure("broken");
        Assert.Equal(StartBalance + Reward, ShownBalance);
    }

    private CoinFlight Flight(string name) =>
        new(default(Vector2)) { OnFlyComplete = () => events.Add($"{name} arrived"), OnClose = () => events.Add($"{name} closed") };

    /// <summary>Shows the popup for a reward that the server has paid already. The flow ends when the popup is closed.</summary>
    private Flow ShowReward(CollectPopupData data)
    {
        Player.Coin += Reward;
        return Stage.Meanwhile(GUICollectPopupFactory.ShowAndWaitUntilClose(
            data with { EndValue = Reward, OnCollect = data.OnCollect ?? (() => events.Add("collected")) }, () => events.Add("closed")));
    }
}
