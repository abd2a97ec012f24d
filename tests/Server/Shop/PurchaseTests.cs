using Protocol.Shop;

namespace Server.Tests;

public sealed class PurchaseTests : ServerTest
{
    private const long Welcome = 10_000_000;

    protected override ServerOptions Options => base.Options with { PracticeStore = true };

    [Fact]
    public async Task OrderVerifiedRepeatedly_PaysShownCoinsOnceAfterConfirmation()
    {
        const long SmallestPack = 10_000_000; // at level 6, where packs hold twice as many coins as at level 1
        var player = await Guest();
        Sql("UPDATE players SET level = 6");
        var offer = (await player.Get<DataItem[]>(Paths.SHOP + "?category=CoinShop").Data())[0];
        Assert.Equal(("coins_1", SmallestPack), (offer.Id, offer.Rewards.Coin));
        using var socket = await player.OpenSocket();
        var order = await Order(player, "coins_1").Data();

        await Verify(player, order).Data();
        Assert.Equal(("PENDING", Welcome, false), await NextVerdict());

        await player.Post<object>(PracticePaths.Confirm, order).Data();
        await Task.WhenAll(Enumerable.Range(0, 4).Select(_ => Verify(player, order).Data()));
        for (int repeat = 0; repeat < 4; repeat++)
            Assert.Equal(("COMPLETED", Welcome + SmallestPack, true), await NextVerdict());

        await Restart();
        await Verify(player, order).Data();
        Assert.Equal(Welcome + SmallestPack, await player.Balance());

        async Task<(string, LargeNumber, bool)> NextVerdict()
        {
            var verdict = Json.Read<PurchaseVerdict>((await socket.Receive()).Data!.Value);
            Assert.Equal(order.OrderId, verdict.TransactionId);
            return (verdict.Status, verdict.UserBalance, verdict.IsPaidUser);
        }
    }

    [Fact]
    public async Task ForgedOrForeignReceipt_IsRefused()
    {
        var player = await Guest();
        var thief = await Guest();
        var order = await Order(player, "coins_1").Data();
        await Refused(ErrorCode.INVALID_RECEIPT, thief.Post<object>(PracticePaths.Confirm, order));
        await player.Post<object>(PracticePaths.Confirm, order).Data();

        await Refused(ErrorCode.INVALID_RECEIPT, Verify(thief, order));
        await Refused(ErrorCode.INVALID_RECEIPT, Verify(player, order with { ProductId = "coins_6" }));
        await Refused(ErrorCode.INVALID_RECEIPT, Verify(player, order with { OrderId = "another" }));
        await Refused(ErrorCode.INVALID_RECEIPT, Verify(player, order with { Signature = new('0', order.Signature.Length) }));
        await Refused(ErrorCode.INVALID_RECEIPT, player.Post<object>(Paths.IAP_VERIFY_PURCHASE, new { productId = "coins_1", isEmulator = true }));

        Assert.Equal((Welcome, Welcome), (await player.Balance(), await thief.Balance()));
    }

    /// <summary>Checks that an order pays the amount shown when it was placed, even after a level-up. Ordering again updates the amount.</summary>
    [Theory]
    [InlineData("coins_1", 5_000_000, 50_000_000)]
    [InlineData("piggy_1", 13_001_000, 130_001_000)]
    public async Task LevelUpAfterOrder_KeepsShownAmount(string product, long atLevel1, long atLevel46)
    {
        foreach (var (ordersAgain, paid) in new[] { (false, atLevel1), (true, atLevel46) })
        {
            var player = await Guest();
            Sql($"INSERT INTO piggy_banks VALUES ('{player.User.Id}', 1000)");
            Assert.StartsWith($"{atLevel1:N0} coins", await Title(player, product));
            var order = await Order(player, product).Data();
            await player.Post<object>(PracticePaths.Confirm, order).Data();
            Sql("UPDATE players SET level = 46");
            Assert.StartsWith($"{atLevel46:N0} coins", await Title(player, product));
            if (ordersAgain)
                Assert.Equal(order.OrderId, (await Order(player, product).Data()).OrderId);
            await Verify(player, order).Data();
            Assert.Equal(Welcome + paid, await player.Balance());
        }
    }

    [Fact]
    public async Task TwoPiggyBankOrders_PaySavingsOnce()
    {
        var player = await Guest();
        Sql("INSERT INTO piggy_banks SELECT id, 1000 FROM players");
        var first = await Order(player, "piggy_1").Data();
        await Buy(player, "piggy_2");
        await player.Post<object>(PracticePaths.Confirm, first).Data();
        await Verify(player, first).Data();
        Assert.Equal(Welcome + 13_001_000 * 5 / 4 + 13_000_000, await player.Balance());
    }

    [Fact]
    public async Task OwnedOrUnknownProductOrEmptyPiggyBank_IsRefused()
    {
        var player = await Guest();
        await Buy(player, "remove_ads");
        await Buy(await Guest(), "remove_ads"); // not refused, since this player does not own it yet

        await Refused(ErrorCode.ALREADY_OWNED, Order(player, "remove_ads"));
        await Refused(ErrorCode.PIGGY_BANK_EMPTY, Order(player, "piggy_2"));
        await Refused(ErrorCode.UNKNOWN_PRODUCT, Order(player, "coins_7"));
    }

    [Fact]
    public async Task ClosedStore_OffersNothingAndRefusesOldOrders()
    {
        var player = await Guest();
        var order = await Order(player, "coins_1").Data();
        await player.Post<object>(PracticePaths.Confirm, order).Data();

        await Restart(base.Options);

        await Refused(ErrorCode.NOT_CONFIGURED, Verify(player, order));
        await Refused(ErrorCode.NOT_CONFIGURED, Order(player, "coins_1"));
        Assert.Empty(await player.Get<DataItem[]>(Paths.SHOP + "?category=CoinShop").Data());
    }

    [Fact]
    public async Task SpecialPiggyBanks_PayInFullInDailyInstalments()
    {
        var player = await Guest();
        await BuySpecial(player, saved: 1001);
        Assert.Equal((0, 4_875_375), await Claim(player, daysLater: 0));
        Assert.Equal((4_875_375, 4_875_375), await Claim(player, daysLater: 5));
        Assert.Equal((0, 4_875_375), await Claim(player, daysLater: -1));

        await AdvanceDays(player, 1);
        await BuySpecial(player, saved: 400);

        Assert.Equal((0, 4_875_150), await Claim(player, daysLater: 0));
        Assert.Equal((8_125_400, 8_125_400), await Claim(player, daysLater: 1));
        Assert.Equal((8_125_400, 8_125_400), await Claim(player, daysLater: 1));
        Assert.Equal((8_125_401, 8_125_401), await Claim(player, daysLater: 1));
        Assert.Equal((0, 0), await Claim(player, daysLater: 1));
        Assert.Equal(Welcome + 19_501_501 + 19_500_600, await player.Balance());
    }

    private static async Task<string> Title(TestClient player, string productId) =>
        (await player.Get<PracticeProduct[]>(PracticePaths.Products).Data()).Single(product => product.Id == productId).Title;

    private static Task<ResponseData<PracticeOrder>> Order(TestClient player, string productId) =>
        player.Claim<PracticeOrder>(PracticePaths.Orders, new { productId });

    private static Task<ResponseData<object>> Verify(TestClient player, PracticeOrder order) => player.Post<object>(
        Paths.IAP_VERIFY_PURCHASE,
        new VerifyPurchaseRequest { ProductId = order.ProductId, PurchaseToken = order.Signature, TransactionId = order.OrderId });

    private static async Task Buy(TestClient player, string productId)
    {
        var order = await Order(player, productId).Data();
        await player.Post<object>(PracticePaths.Confirm, order).Data();
        await Verify(player, order).Data();
    }

    private Task BuySpecial(TestClient player, long saved)
    {
        Sql($"INSERT OR REPLACE INTO piggy_banks SELECT id, {saved} FROM players");
        return Buy(player, "piggy_special");
    }

    private async Task<(long Paid, long Shown)> Claim(TestClient player, int daysLater)
    {
        await AdvanceDays(player, daysLater);
        var user = await player.Send<UserRecord>(HttpMethod.Get, Paths.SHOP_REWARD_CLAIM, id: TestClient.NewId()).Data();
        return ((long)(user.Coin - player.User.Coin), (long)(user.RewardShopPerDay.FirstOrDefault()?.Reward ?? 0));
    }
}
