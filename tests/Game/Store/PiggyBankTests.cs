using Slot.Lobby;
using Slot.Rewards;
using Slot.Store;

namespace Tests.Store;

public sealed class PiggyBankTests : BuyingTest
{
    /// <summary>With the gift that a bank begins with, it holds fourteen millions.</summary>
    private const long Saved = 1_000_000;

    [Theory]
    [InlineData("$1.99", 14_000_000, KittyBankRewardPopup.Title)]
    [InlineData("$2.49", 17_500_000, KittyBankRewardPopup.Title)]
    [InlineData("$2.99", 5_250_000, KittyBankRewardPopup.SpecialTitle)]
    public void ItIsBrokenOpenAndItsRewardCollectsItself(string price, long reward, string title)
    {
        OpenSale(Saved);

        Buy(price);

        Await<KittyBankRewardPopup>();
        Assert.True(Says(title) && !IsShown<KittyBankPopup>());
        Game.PassUntil(() => !IsShown<KittyBankRewardPopup>(), atMost: 12);
        AssertPlayable();
        AssertBalance(Welcome + reward);
        Assert.Equal(0, KittyBankManager.Instance.KittyBank);
        Assert.False(Content.Current.IsLoaded(StoreLabels.PiggyBank));
    }

    [Fact]
    public void TheSpecialOnePaysAgainAtTheNextDaysEntry()
    {
        OpenSale(Saved);
        Buy("$2.99");
        Sandbox.Time.Advance(TimeSpan.FromDays(1));
        Game.Reopen();
        var reward = LobbyFeatures.Instance.EntrySteps[EntryStep.ShopReward];
        Game.Start();
        LobbyFeatures.Instance.EntrySteps[EntryStep.ShopReward] = reward; // which a veteran would be spared

        Await<KittyBankRewardPopup>();
        Pass(1);
        Game.Press("OK");

        AssertPlayable();
        Assert.False(IsShown<KittyBankRewardPopup>());
        AssertBalance(Welcome + 2 * 5_250_000);
    }

    [Fact]
    public void TheSpecialOnePaysAgainWhereTheProgramStaysOpenOverMidnight()
    {
        OpenSale(Saved);
        Buy("$2.99");
        Await<KittyBankRewardPopup>();
        Game.PassUntil(() => !IsShown<KittyBankRewardPopup>(), atMost: 12);
        AssertPlayable();

        Sandbox.Time.Advance(TimeSpan.FromDays(1));
        Await<KittyBankRewardPopup>();
        Game.Press("OK");

        AssertPlayable();
        AssertBalance(Welcome + 2 * 5_250_000);
    }

    [Fact]
    public void AnEmptyOneCannotBeBought()
    {
        var sale = OpenSale(saved: 0);

        Assert.Equal([false, false, false], sale.FindAll<PriceButton>().Select(price => price.Interactable));
    }

    [Fact]
    public void ItsBannerTellsOfAFailureOnceAndThenOpensIt()
    {
        Game.ReachLobby();
        Pass(1);
        var banner = Stage.FindAll<MainMenu_BannerItemView>().Single(view => view.Name == "Banner_piggy_bank");
        Line.LosesRequest = path => path == Paths.SHOP;
        banner.Button.Click();
        Game.Answer("OK");
        AssertPlayable();

        Line.LosesRequest = null;
        banner.Button.Click();

        Await<KittyBankPopup>();
    }

    private KittyBankPopup OpenSale(long saved)
    {
        Game.ReachLobby();
        Sandbox.FillPiggyBank(saved);
        Headless.Tap(Await<KittyBankButton>());
        return Await<KittyBankPopup>();
    }
}
