using Slot.Lobby;
using Slot.Rewards;
using Slot.Store;

namespace Gallery.Store;

/// <summary>A page about the shop or another offer, with helpers for films that wait for a view or confirm a purchase.</summary>
public abstract class BuyingPage : GamePage
{
    protected static T Shown<T>() where T : Node => Stage.Current.FindAll<T>().First(node => node.IsLive);

    protected static void WaitFor<T>(Film film) where T : Node =>
        film.Headless.AdvanceUntil(() => Stage.Current.FindAll<T>().Any(node => node.IsLive));

    protected static void Confirm(Film film)
    {
        WaitFor<NotifPopup>(film);
        film.Take(after: 1, "The store asks");
        film.Press("BUY");
        Playtest.HoldUntil(() => !IAPManager.Instance.IsInPurchasingFlow);
    }
}

public sealed class ShopPage : BuyingPage
{
    public override void Pose(Film film)
    {
        film.Press("SHOP");
        WaitFor<ShopUI>(film);
        film.Take(after: 1.5f);
    }
}

public sealed class BuyingCoinsPage : BuyingPage
{
    public override void Pose(Film film)
    {
        film.Press("SHOP");
        WaitFor<ShopUI>(film);
        film.Take(after: 1, "The packs");
        film.Press(OrderStaging.PriceOf("coins_5"));
        Confirm(film);
        film.Take(after: 1, "Bought");
        film.Press("COLLECT");
        film.Take(after: 1.3f, "Collected");
    }
}

/// <summary>Shows the shop during a sale, with bonuses and long amounts.</summary>
public sealed class ShopSalePage : BuyingPage
{
    public override void Pose(Film film)
    {
        film.Press("SHOP");
        WaitFor<ShopItemView>(film);
        foreach (var (place, tile) in Shown<ShopUI>().FindAll<ShopItemView>().Index())
            tile.SetData(new() { Rewards = new() { Coin = (LargeNumber)(1234567 * Math.Pow(10, place)) }, BonusSale = 30 * place });
        film.Headless.Advance(1.5f);
        ShopUI.ShowCommingSoon();
        film.Headless.Advance(0.3f);
        film.TakeShapes();
    }
}

public sealed class FreeThingsPage : BuyingPage
{
    public override void Pose(Film film)
    {
        Run(ShopAccess.Open(ShopUI.FreeTab));
        WaitFor<ShopUI>(film);
        film.Take(after: 1.5f);
    }
}

public sealed class PiggyBankPage : BuyingPage
{
    public override void Pose(Film film)
    {
        Sandbox.FillPiggyBank(20_000_000);
        film.Headless.TapWhenFree(Shown<KittyBankButton>());
        WaitFor<KittyBankPopup>(film);
        film.Take(after: 1.2f);
    }
}

public sealed class BuyingPiggyBankPage : BuyingPage
{
    public override void Pose(Film film)
    {
        Sandbox.FillPiggyBank(3_480_000);
        film.Headless.TapWhenFree(Shown<KittyBankButton>());
        WaitFor<KittyBankPopup>(film);
        film.Take(after: 1.3f, "Three ways to open it");
        film.Press(OrderStaging.PriceOf("piggy_special"));
        Confirm(film);
        WaitFor<KittyBankRewardPopup>(film);
        film.Take(after: 1.2f, "It breaks");
        film.Take(after: 2.3f, "The first of four payments");
    }
}

public sealed class RemoveAdsPage : BuyingPage
{
    public override void Pose(Film film)
    {
        film.Headless.TapWhenFree(Shown<RemoveAdsButton>());
        film.Take(after: 1.5f, "The offer");
        UIManager.Instance.Close(RemoveAdsPopup.Id);
        Run(UIManager.Instance.OpenAsync(RestorePurchaseFAQPopup.Id));
        film.Take(after: 1.5f, "Help on restoring");
    }
}

public sealed class BannersPage : BuyingPage
{
    public override void Pose(Film film)
    {
        var carousel = Shown<MainMenu_BannerView>().Carousel;
        for (int page = 0; page < carousel.PageCount; page++)
        {
            film.Headless.AdvanceUntil(() => carousel.Page == page);
            film.Take(after: 1);
        }
    }
}
