using Slot.Lobby;
using Slot.Rewards;
using Slot.Store;

namespace Slot.Tests.Store;

public sealed class PiggyBankTests : BuyingTest
{
    private const string Special = "piggy_special";
    private const long Saved = 1_000_000;
    private const int SpecialPayments = 4;

    [Theory]
    [InlineData("piggy_1", KittyBankRewardPopup.Title)]
    [InlineData("piggy_2", KittyBankRewardPopup.Title)]
    [InlineData(Special, KittyBankRewardPopup.SpecialTitle)]
    public void Purchase_PaysSavingsAndEmptiesPiggyBank(string product, string title)
    {
        var sale = OpenSale(Saved);
        Advance(0.5f); // until all amounts have been counted up
        Assert.Contains(sale.FindAll<Label>(), rule => rule.Text.Contains($">{SpecialPayments}<"));
        string[] shown = [.. sale.FindAll<SpriteText>().Select(amount => amount.Text)];

        var reward = BuySavings(product);

        Assert.Contains((product == Special ? SpecialPayments * reward : reward).ConvertFormatWithComma(), shown[1..]);
        Assert.Equal(shown[1], shown[0]); // the smallest offer pays what is saved, without a bonus
        WaitForReward(reward);
        Assert.True(ShowsText(title) && !IsShown<KittyBankPopup>());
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

        WaitForReward(payment);
        Game.Press("OK");

        AssertPlayable();
        Assert.False(IsShown<KittyBankRewardPopup>());
        AssertBalance(StartBalance + 2 * payment);
    }

    [Fact]
    public void BoughtSpecialPiggyBank_PaysAgainEachMidnightWithoutRestart()
    {
        OpenSale(Saved);
        var payment = BuySavings(Special);
        WaitFor<KittyBankRewardPopup>();
        Game.AdvanceUntil(() => !IsShown<KittyBankRewardPopup>(), atMost: 12);
        AssertPlayable();

        for (int day = 2; day <= 3; day++)
        {
            Sandbox.Time.Advance(TimeSpan.FromDays(1));
            WaitFor<KittyBankRewardPopup>();
            Game.Press("OK");

            AssertPlayable();
            AssertBalance(StartBalance + day * payment);
        }
    }

    [Fact]
    public void EmptyPiggyBank_CannotBeBought()
    {
        var sale = OpenSale(saved: 0);

        Assert.True(ShowsText(Text("PIGGY_BANK_FILLS")));
        Assert.Equal([false, false, false], sale.FindAll<PriceButton>().Select(price => price.Interactable));
    }

    [Fact]
    public void FullPiggyBank_HasSign()
    {
        OpenSale(20_000_000);
        Assert.True(ShowsText(Text("PIGGY_BANK_FULL")));
        Assert.Equal(1, Stage.FindAll<KittyBankButton>().Single().FindAll<DockIcon>().Single().TimePlate.Opacity);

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

    /// <summary>Waits until the popup with the coins of the piggy bank has opened and has counted up to this amount.</summary>
    private void WaitForReward(LargeNumber coins)
    {
        var popup = WaitFor<KittyBankRewardPopup>();
        Game.AdvanceUntil(() => popup.FindAll<Writing>().Any(paid => paid.Text == coins.ConvertFormatWithComma()), atMost: 4);
    }

    private KittyBankPopup OpenSale(long saved)
    {
        Game.ReachLobby();
        Sandbox.FillPiggyBank(saved);
        Headless.TapWhenFree(WaitFor<KittyBankButton>());
        return WaitFor<KittyBankPopup>();
    }
}
