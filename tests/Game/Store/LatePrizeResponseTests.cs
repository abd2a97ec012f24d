using Slot.Lobby;
using Slot.MiniGames;
using Slot.Rewards;
using Slot.Tests.MiniGames;
using Slot.Treasure;

namespace Slot.Tests.Store;

/// <summary>Checks prizes whose response reaches the game after the payment of an order, although the server has booked the prize first.</summary>
public sealed class LatePrizeResponseTests : MiniGameTest
{
    [Theory]
    [InlineData(Paths.PICK_MATCH_TWIN)]
    [InlineData(Paths.LOTTO_START_GAME)]
    [InlineData(Paths.PLAY_RANDOM_DICE)]
    [InlineData(Paths.DAILY_GIFT_CLAIM)]
    [InlineData(Paths.PLAY_MEGA_TREASURE)] // completes a quest, which pays too
    public void PaymentArrivesFirst_ShowsPrizeOnceAndKeepsBoughtCoins(string path)
    {
        StartWith(path == Paths.PICK_MATCH_TWIN ? TwinMatchPlay.SortedDeal : [0]);
        Game.PayBeforeResponse(path, PreparePress(path));
        var paid = Player.Coin;
        FailIfDisplayExceedsBalance();
        if (path != Paths.PLAY_MEGA_TREASURE)
            Headless.PressWhenOffered("COLLECT");
        Game.AdvanceUntil(() => Headless.FindLive<CoinFlyPopup>() != null);
        Game.AdvanceUntil(() => Headless.FindLive<CoinFlyPopup>() == null);
        Advance(1);
        Assert.Equal((paid, paid), (Player.Coin, Player.CoinDisplay.Value));
    }

    /// <summary>Prepares everything for the press that claims the prize at this path, and returns that press as an action.</summary>
    private Action PreparePress(string path)
    {
        switch (path)
        {
            case Paths.PICK_MATCH_TWIN:
                Headless.Open<TwinMatchButton, GameController_TwinMatch>();
                Headless.PressWhenOffered("PICK NOW");
                Headless.PickCards(0);
                return () => Headless.PickCards(1);
            case Paths.LOTTO_START_GAME:
                Headless.Open<LottoButton, GameController_LottosBonus>();
                Headless.PressWhenOffered("SKIP");
                return () => Headless.PressWhenOffered("SHUFFLE");
            case Paths.PLAY_MEGA_TREASURE:
                Headless.Finish(DailyQuestManager.Instance.Init());
                Headless.Open<GoldcairnButton, GoldcairnScene>();
                Advance(1.5f);
                return () => Headless.Tap(Headless.FindLive<MegaTreasure>()!.CollectButton);
            case Paths.DAILY_GIFT_CLAIM:
                return () => Headless.Tap(Headless.FindLive<DailyGiftButton>()!);
            default:
                return () => Headless.Tap(Headless.FindLive<RandomDiceButton>()!);
        }
    }
}
