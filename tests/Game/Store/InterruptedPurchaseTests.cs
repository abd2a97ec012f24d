using Protocol.Shop;
using Protocol.Tutorials;
using Slot.Rewards;
using Slot.Store;
using Slot.Tutorials;

namespace Slot.Tests.Store;

/// <summary>Checks purchases that are interrupted at any point: the player can continue, and the order is paid once.</summary>
public sealed class InterruptedPurchaseTests : BuyingTest
{
    public enum LostMessage { OrderResponse, FirstReceipt, Confirmation, SecondReceipt }

    public enum Recovery { KeepsRunning, ReopensProgram, RestartsServer, SignsOutAndIn, BuysAgain }

    [Theory]
    [InlineData(LostMessage.OrderResponse, Recovery.ReopensProgram)]
    [InlineData(LostMessage.OrderResponse, Recovery.BuysAgain)]
    [InlineData(LostMessage.FirstReceipt, Recovery.KeepsRunning)]
    [InlineData(LostMessage.FirstReceipt, Recovery.SignsOutAndIn)]
    [InlineData(LostMessage.Confirmation, Recovery.RestartsServer)]
    [InlineData(LostMessage.SecondReceipt, Recovery.ReopensProgram)]
    public void LostMessage_PaysOrderOnce(LostMessage lost, Recovery recovery)
    {
        var shop = OpenShop();
        Network.LosesResponse = path => lost == LostMessage.OrderResponse && path == PracticePaths.Orders;
        Network.LosesRequest = path => lost switch
        {
            LostMessage.FirstReceipt => path == Paths.IAP_VERIFY_PURCHASE,
            LostMessage.Confirmation => path == PracticePaths.Confirm,
            LostMessage.SecondReceipt => path == Paths.IAP_VERIFY_PURCHASE && Network.SentTo(PracticePaths.Confirm).Count > 0,
            _ => false,
        };
        Buy(OrderStaging.SmallestPrice);
        if (lost == LostMessage.OrderResponse)
            Assert.Equal(Text("NO_INTERNET"), Game.AnswerNotice("OK"));
        Assert.Equal(lost != LostMessage.OrderResponse, ShowsText(Text("PURCHASE_WAITING")));
        Assert.False(LoadingCircleHandler.IsShowing || NotifPopup.Shown.Any());
        AssertBalance(StartBalance);
        Network.LosesResponse = Network.LosesRequest = null;

        if (recovery == Recovery.BuysAgain)
            Buy(OrderStaging.SmallestPrice);
        Close(shop);
        Recover(recovery);
        Game.AdvanceUntil(() => Player.Coin > StartBalance, atMost: 200);
        Advance(60);

        AssertPlayable();
        AssertBalance(StartBalance + SmallestPack);
    }

    [Fact]
    public void UnreachableStore_ShowsNoticeAndAllowsRetry()
    {
        OpenShop();
        Network.LosesRequest = path => path == PracticePaths.Products;
        Game.Press(OrderStaging.SmallestPrice);
        Assert.Equal(Text("NO_INTERNET"), Game.AnswerNotice("OK"));
        Advance(1);
        Assert.False(LoadingCircleHandler.IsShowing || NotifPopup.Shown.Any());

        Network.LosesRequest = null;
        Buy(OrderStaging.SmallestPrice);
        Assert.Equal(StartBalance + SmallestPack, Player.Coin);
    }

    [Fact]
    public void UnverifiedPurchase_EndsWaitAfterTwentySecondsAndPaysLater()
    {
        var shop = OpenShop();
        Network.MockResponse = path => path == Paths.IAP_VERIFY_PURCHASE ? """{"isSuccess":true,"statusCode":200}""" : null;
        Game.Press(OrderStaging.SmallestPrice);
        Game.AnswerNotice("BUY");
        Advance(19);
        Assert.True(LoadingCircleHandler.IsShowing);
        Advance(2);
        Assert.True(!LoadingCircleHandler.IsShowing && ShowsText(Text("PURCHASE_WAITING")));

        Network.MockResponse = null;
        Game.AdvanceUntil(() => Player.Coin > StartBalance, atMost: 200);
        Close(shop);

        AssertPlayable();
        AssertBalance(StartBalance + SmallestPack);
    }

    [Fact]
    public void LatePayment_IsKeptWhenOlderBalanceArrives()
    {
        var shop = OpenShop();
        Network.LosesRequest = path => path == Paths.IAP_VERIFY_PURCHASE;
        Buy(OrderStaging.SmallestPrice);
        Network.LosesRequest = null;
        Headless.Finish(MainNetworkService.GetList()); // so that the failed call is no reason to ask again
        Game.AdvanceUntil(() => Player.Coin > StartBalance, atMost: 200);

        Player.UpdateUserBalance(StartBalance, time: 0, syncCoinDisplay: true);
        Close(shop);
        Advance(5);

        AssertBalance(StartBalance + SmallestPack);
    }

    [Fact]
    public void BalanceMarkedOutOfDateDuringRequest_StaysMarked()
    {
        OpenShop();
        var list = MainNetworkService.GetList();

        Player.MayBeOutOfDate = true;
        Headless.Finish(list);

        Assert.True(Player.MayBeOutOfDate);
    }

    [Theory]
    [InlineData(Paths.SLOT_START_GAME)]
    [InlineData(Paths.GET_LIST)]
    [InlineData(Paths.USER_INFO_URL)]
    [InlineData(Paths.SHOP_REWARD_CLAIM)]
    [InlineData(Paths.DAILY_GIFT_CLAIM)]
    [InlineData(Paths.TUTORIAL_REWARD_CLAIM)]
    public void PaymentDuringRequest_IsKeptWhenResponseArrives(string call)
    {
        OpenShop();
        Stage.Run(call switch
        {
            Paths.SLOT_START_GAME => SlotService.StartGame<BaseMachineDataStart>("slot-1-1"),
            Paths.GET_LIST => MainNetworkService.GetList(),
            Paths.USER_INFO_URL => UserService.LoadUserData(),
            Paths.SHOP_REWARD_CLAIM => ShopRewardServices.ClaimReward(),
            Paths.DAILY_GIFT_CLAIM => DailyGiftManager.Instance.ClaimDailyGift(),
            _ => TutorialService.FetchTutorial(new() { From = (int)ETutorialState.GuideCollectGift }, isShowLoading: false),
        });

        Player.AddCoinDisplay(Player.TakePayment(StartBalance + 500, Sandbox.Time.GetUtcNow().AddSeconds(1).ToUnixTimeMilliseconds()));
        Advance(2);

        Assert.Equal((StartBalance + 500, StartBalance + 500), (Player.Coin, Player.CoinDisplay.Value));
    }

    [Theory]
    [InlineData(1, 500)]
    [InlineData(-1, 0)]
    [InlineData(-5 * 3600, 500)] // the server's clock has been put back
    public void Payment_AddsCoinsUnlessNewerBalanceIncludesThem(int secondsAfterResponse, long gain)
    {
        const long ResponseTime = 1_800_000_000_000;
        Player.UpdateUserBalance(new Gateway { UserBalance = 1000, TimeServer = ResponseTime });
        Assert.Equal(gain, Player.TakePayment(1500, ResponseTime + secondsAfterResponse * 1000));
    }

    [Fact]
    public void PurchaseAfterServerClockSetBack_AddsBoughtCoins()
    {
        var serverTime = new SteppedTime();
        Sandbox.Options = Sandbox.Options with { Time = serverTime };
        OpenShop();
        Player.UpdateUserBalance(new Gateway { UserBalance = StartBalance, TimeServer = serverTime.GetUtcNow().ToUnixTimeMilliseconds() });
        serverTime.Advance(TimeSpan.FromMinutes(-1));
        Advance(16);
        Buy(OrderStaging.SmallestPrice);
        Assert.Equal(StartBalance + SmallestPack, Player.Coin);
    }

    [Fact]
    public void SignOutDuringPurchase_AllowsNextPurchase()
    {
        OpenShop();
        Game.Press(OrderStaging.SmallestPrice);
        Game.AdvanceUntil(() => NotifPopup.Shown.Any());

        Recover(Recovery.SignsOutAndIn);
        AssertPlayable();
        var shop = OpenShop();
        Buy(OrderStaging.SmallestPrice);
        Close(shop);

        AssertBalance(StartBalance + SmallestPack);
    }

    [Fact]
    public void SignOutBeforeStoreResponds_ShowsNoPurchasePrompt()
    {
        OpenShop();
        SignInByHand();
        Transport.Instance.Delay = 10;
        Game.Press(OrderStaging.SmallestPrice);
        Advance(1);
        Transport.Instance.Delay = 0;
        ForceSignOut();
        Advance(20);
        Assert.Empty(NotifPopup.Shown);
    }

    private void Recover(Recovery recovery)
    {
        switch (recovery)
        {
            case Recovery.ReopensProgram:
                Game.Reopen();
                break;
            case Recovery.RestartsServer:
                Sandbox.StopServer();
                Sandbox.StartServer();
                Assert.NotNull(Sandbox.Server);
                break;
            case Recovery.SignsOutAndIn:
                MainManager.Instance.RestartGame("test", isLogout: true);
                Advance(0.1f);
                break;
        }
        Game.ReachLobby();
    }
}
