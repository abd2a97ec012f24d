using Slot.Lobby;
using Slot.MiniGames;

namespace Slot.Tests.MiniGames;

public sealed class RandomDiceTests : MiniGameTest
{
    private const long Unit = 50_000;

    private RandomDiceButton Button => Headless.FindLive<RandomDiceButton>()!;

    [Theory]
    [InlineData(1)]
    [InlineData(6)]
    public void WholeGame_ShowsServerFacePaysOnceAndStartsWait(int face)
    {
        StartWith(face - 1);
        Headless.Open<RandomDiceButton, RandomDiceController>();
        var collect = Headless.WaitForButton("COLLECT");
        var die = Headless.FindLive<DiceTable>()!.Roller.dicesList[0];
        Assert.Equal(face, die.diceRoll);
        Assert.Same(RandomDicePictures.Face(face), die.Model.Faces[face - 1].Sprite);
        Assert.Contains(RandomDicePictures.Icon(face), ShownPictures);
        Assert.Contains($"{Unit:N0}", ShownTexts);
        Assert.Contains($"{face * Unit:N0}", ShownTexts);
        Assert.Equal(StartBalance, Player.CoinDisplay.Value);

        Headless.Tap(collect);
        Headless.Tap(collect);
        Advance(1);
        Assert.Equal(StartBalance + face * Unit, Player.CoinDisplay.Value);
        AssertBackInLobby(StartBalance + face * Unit);
        Assert.Equal(EFeatureButtonState.Countdown, Button.State);
        Assert.False(Content.TryGet<Sprite>(RandomDicePictures.Table, out _));

        Sandbox.Time.Advance(TimeSpan.FromHours(4));
        Headless.Open<RandomDiceButton, RandomDiceController>();
        Headless.WaitForButton("COLLECT");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ShopAndDiceOpenedAtOnce_ShowOnlyFirst(bool isShopFirst)
    {
        StartWith(2);
        Transport.Instance.Delay = 0.5f;
        Func<Flow> shop = () => ShopAccess.Open(tab: 0), dice = RandomDiceManager.Instance.Play;
        Stage.Run((isShopFirst ? shop : dice)());
        Stage.Run((isShopFirst ? dice : shop)());
        Game.AdvanceUntil(() => Views.IsPopupShown() && !LoadingCircleHandler.IsShowing);
        Advance(3);
        Assert.Equal((isShopFirst, !isShopFirst), (ShopAccess.IsShopping, Headless.FindLive<DiceTable>() != null));
    }

    [Fact]
    public void CoinFlightWithoutPayment_RestoresDisplayedBalance()
    {
        StartWith();
        Headless.Finish(CoinFlyPopupFactory.ShowAdd(500_000, new(default(Vector2))));
        Advance(6);
        AssertBackInLobby(StartBalance);
    }

    [Fact]
    public void ResponseWithoutDice_PaysWithoutThrow()
    {
        StartWith();
        var play = new RandomDiceDataModel { totalReward = "700", userBalance = $"{StartBalance + 700}" };
        Network.MockData(Paths.PLAY_RANDOM_DICE, play);
        Headless.Open<RandomDiceButton, RandomDiceController>();
        var collect = Headless.WaitForButton("COLLECT");
        Assert.Contains("TOTAL", ShownTexts);
        Assert.Null(Headless.FindLive<DiceTable>());
        Headless.Tap(collect);
        AssertBackInLobby(StartBalance + 700);
    }

    [Fact]
    public void LostResponse_PaysOnceAndStartsWait()
    {
        StartWith(2);
        Network.LosesResponse = path => path == Paths.PLAY_RANDOM_DICE;
        Headless.Tap(Button);
        DismissNotices();
        Game.AdvanceUntil(() => Button.State == EFeatureButtonState.Countdown);
        AssertBackInLobby(StartBalance + 3 * Unit);
    }
}
