using Slot.Lobby;
using Slot.Rewards;
using Slot.Store;

namespace Slot.Tests.Store;

public sealed class PiggyBankTests : BuyingTest
{
    private const string Special = "piggy_special";
    private const long Saved = 1_000_000;

    [Theory]
    [InlineData("piggy_1", KittyBankRewardPopup.Title)]
    [InlineData("piggy_2", KittyBankRewardPopup.Title)]
    [InlineData(Special, KittyBankRewardPopup.SpecialTitle)]
    public void Purchase_PaysSavingsAndEmptiesPiggyBank(string product, string title)
    {
        var sale = OpenSale(Saved);
        Advance(0.5f); // until all amounts have been counted up
        string[] shown = [.. sale.FindAll<SpriteText>().Select(amount => amount.Text)];

        var reward = BuySavings(product);

        Assert.Contains((product == Special ? 4 * reward : reward).ConvertFormatWithComma(), shown[1..]);
        Assert.Equal(shown[1], shown[0]); // the smallest offer pays what is saved, without a bonus
        var popup = WaitFor<KittyBankRewardPopup>();
        Assert.True(ShowsText(title) && !IsShown<KittyBankPopup>());
        Game.AdvanceUntil(() => popup.FindAll<Writing>().Any(paid => paid.Text == reward.ConvertFormatWithComma()), atMost: 4);
        Game.AdvanceUntil(() => !IsShown<KittyBankRewardPopup>(), atMost: 12);
        AssertPlayable();
        AssertBalance(StartBalance + reward);
        Assert.Equal(0, KittyBankManager.Instance.KittyBank);
        Assert.False(Content.Current.IsLoaded(StoreLabels.PiggyBank));
    }

    [Fact]
    public void BoughtSpecialPiggyBank_PaysAgainWhenGameStartsNextDay()
    {
        OpenSale(Saved);
        var payment = BuySavings(Special);
        Sandbox.Time.Advance(TimeSpan.FromDays(1));
        Game.Reopen();
        var reward = LobbyFeatures.Instance.EntrySteps[EntryStep.ShopReward];
        Game.Start();
        LobbyFeatures.Instance.EntrySteps[EntryStep.ShopReward] = reward; // the sandbox has removed this step

        WaitFor<KittyBankRewardPopup>();
        Advance(1);
        Game.Press("OK");

        AssertPlayable();
        Assert.False(IsShown<KittyBankRewardPopup>());
        AssertBalance(StartBalance + 2 * payment);
    }

    [Fact]
    public void BoughtSpecialPiggyBank_PaysAgainAtMidnightWithoutRestart()
    {
        OpenSale(Saved);
        var payment = BuySavings(Special);
        WaitFor<KittyBankRewardPopup>();
        Game.AdvanceUntil(() => !IsShown<KittyBankRewardPopup>(), atMost: 12);
        AssertPlayable();

        Sandbox.Time.Advance(TimeSpan.FromDays(1));
        WaitFor<KittyBankRewardPopup>();
        Game.Press("OK");

        AssertPlayable();
        AssertBalance(StartBalance + 2 * payment);
    }

    [Fact]
    public void EmptyPiggyBank_CannotBeBought()
    {
        var sale = OpenSale(saved: 0);

        Assert.Equal([false, false, false], sale.FindAll<PriceButton>().Select(price => price.Interactable));
    }

    [Fact]
    public void FullPiggyBank_HasSignWhenLobbyOpens()
    {
        Game.ReachLobby();
        Sandbox.FillPiggyBank(20_000_000);
        MainManager.Instance.RestartGame("test", isLogout: false);
        AssertPlayable();
        Assert.Equal(1, WaitFor<KittyBankButton>().FindAll<DockIcon>().Single().TimePlate.Opacity);
    }

    [Fact]
    public void FailedBannerPress_ShowsNoticeAndCanBeRetried()
    {
        Game.ReachLobby();
        Advance(1);
        var banner = Stage.FindAll<MainMenu_BannerItemView>().Single(view => view.Name == "Banner_piggy_bank");
        Network.LosesRequest = path => path == Paths.SHOP;
        banner.Button.Click();
        Game.AnswerNotice("OK");
        AssertPlayable();

        Network.LosesRequest = null;
        banner.Button.Click();

        WaitFor<KittyBankPopup>();
    }

    /// <summary>Buys the piggy bank's coins with this product, and returns how many coins all purchases so far have paid together.</summary>
    private LargeNumber BuySavings(string product)
    {
        Buy(OrderStaging.PriceOf(product));
        var paid = Player.Coin - StartBalance;
        Assert.True(paid > Saved);
        return paid;
    }

    private KittyBankPopup OpenSale(long saved)
    {
        Game.ReachLobby();
        Sandbox.FillPiggyBank(saved);
        Headless.TapWhenFree(WaitFor<KittyBankButton>());
        return WaitFor<KittyBankPopup>();
    }
}
