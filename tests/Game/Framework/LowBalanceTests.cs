using Slot.Store;

namespace Tests.Framework;

public sealed class LowBalanceTests : MachineTest
{
    [Fact]
    public void OnePopupLeadsToTheShop()
    {
        Enter();
        Headless.Finish(Flow.All(GetCoinPopupFactory.Show(), GetCoinPopupFactory.Show()));
        Pass(1);
        Assert.Single(Views.GetOpenedViews(GetCoinPopup.Id));

        Game.Press("GET COINS");

        Game.PassUntil(() => Views.IsSpecificViewShown(ShopUI.Id, out _));
        Assert.Empty(Views.GetOpenedViews(GetCoinPopup.Id));
    }
}
