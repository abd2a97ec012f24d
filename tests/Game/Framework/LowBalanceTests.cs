namespace Tests.Framework;

public sealed class LowBalanceTests : MachineTest
{
    [Theory]
    [InlineData(1, false, "LOW_COINS")]
    [InlineData(0, false, "NO_COINS")]
    [InlineData(0, true, "LOW_COINS_SHOP")]
    public void ThePlayerIsToldOnlyOfWaysThatThereAre(int lowestBets, bool hasShop, string message)
    {
        var shop = new Shop();
        if (hasShop)
            Stage.Add(shop);
        Enter();
        Player.UpdateUserBalance(Machine.Bet.Value.Bets[0].TotalBet * lowestBets, syncCoinDisplay: true);
        Headless.Finish(Flow.All(GetCoinPopupFactory.Show(), GetCoinPopupFactory.Show()));
        Pass(1);

        var popup = Assert.Single(Views.GetOpenedViews(GetCoinPopup.Id));
        Assert.Contains(popup.FindAll<Label>(), label => label.Text == Text(message));
        Headless.Tap(popup.FindAll<Slot.Kit.TextButton>().Single());
        Pass(1);
        Assert.False(Views.IsPopupShown());
        Assert.Equal(hasShop, shop.IsOpen);
    }

    private sealed class Shop : Behaviour, IShop
    {
        public bool IsOpen { get; private set; }

        public async Flow Open(int tab) => IsOpen = await NextFrame;
    }
}
