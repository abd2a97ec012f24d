using Slot.Store;
using Tests.Framework;

namespace Tests.Store;

public sealed class ShopInMachineTests : MachineTest
{
    [Fact]
    public void CoinsBoughtDuringASpinDoNotShowItsWinTwice()
    {
        OpenShopOverAWinningSpin();
        Game.Press("$0.99");
        Game.Answer("BUY");
        Game.AwaitPush(() => !IAPManager.Instance.IsInPurchasingFlow);
        Pass(1);
        Game.Press("COLLECT");
        AssertTheWinComesLater();
    }

    [Fact]
    public void ABonusPickedDuringASpinDoesNotShowItsWinTwice()
    {
        OpenShopOverAWinningSpin();
        Game.Press("FREE");
        Pass(1);
        Headless.Tap(Stage.FindAll<PickYourBonusButton>().Single());
        Pass(1.5f);
        var board = Views.GetOpenedView<FreeBonus>(FreeBonus.Id)!;
        Headless.Tap(board.Items[0]);
        Pass(2.5f);
        Headless.Tap(board.CloseButton);
        AssertTheWinComesLater();
    }

    private void OpenShopOverAWinningSpin()
    {
        Enter();
        Chance.Next(OrchardineOutcomes.FourApples);
        Press("Spin");
        Pass(0.3f);
        Headless.Finish(ShopAccess.Open(ShopUI.CoinTab));
        Pass(1);
    }

    private void AssertTheWinComesLater()
    {
        Pass(5);
        Assert.True(Player.CoinDisplay.Value < Player.Coin);
        Views.Close(ShopUI.Id);
        AwaitState(EGameModeState.ReadyToSpin);
        AssertReady();
    }
}
