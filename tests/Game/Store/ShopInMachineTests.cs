using Slot.Store;
using Tests.Framework;

namespace Tests.Store;

public sealed class ShopInMachineTests : MachineTest
{
    [Fact]
    public void CoinsBoughtDuringASpinDoNotShowItsWinTwice()
    {
        Enter();
        Chance.Next(OrchardineOutcomes.FourApples);
        Press("Spin");
        Pass(0.3f);
        Headless.Finish(ShopAccess.Open(ShopUI.CoinTab));
        Pass(1);
        Game.Press("$0.99");
        Game.Answer("BUY");
        Game.AwaitPush(() => !IAPManager.Instance.IsInPurchasingFlow);
        Pass(1);
        Game.Press("COLLECT");
        Pass(4);
        Assert.True(Player.CoinDisplay.Value < Player.Coin);

        Views.Close(ShopUI.Id);

        AwaitState(EGameModeState.ReadyToSpin);
        AssertReady();
    }
}
