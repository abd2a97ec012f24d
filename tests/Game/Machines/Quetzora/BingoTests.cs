using Protocol.SlotGroup6;
using Server.Machines.Group6;
using Slot.Core.ContentBundleModule;
using Slot.Machines.Quetzora;
using static Playtesting.QuetzoraOutcomes;
using static Slot.Machines.Quetzora.Quetzora.AudioClip;

namespace Slot.Tests.Machines.Quetzora;

public sealed class BingoTests : QuetzoraTest
{
    private BingoBoard Card => Find<BingoBoard>();

    [Theory]
    [InlineData(SlotConstants.SLOT_SYMBOL_BALL_ID, BingoMark.Tick, NORMAL_BINGO_NUMBER)]
    [InlineData(SlotConstants.SLOT_SYMBOL_SPECIAL_BALL_ID, BingoMark.Special, SPECIAL_BINGO_NUMBER)]
    [InlineData(SlotConstants.SLOT_SYMBOL_TREASURE_BALL_ID, BingoMark.TreasureTick, TREASURE_BINGO_NUMBER)]
    public void LandedBall_MarksCardAndRestartKeepsMarksAndPrizes(int ball, BingoMark mark, string sound)
    {
        Headless.Finish(Staging.Place(WithBalls(0, 6)));
        Enter();
        var before = MarksOf(Card);
        Spin(Ball(ball));
        WaitUntilIdle();
        Game.AdvanceUntil(() => Find<ProgressTreasureBonus>().NewestStep.Active || ball != SlotConstants.SLOT_SYMBOL_TREASURE_BALL_ID);
        var after = MarksOf(Card);
        // The special ball flies to the free centre, which always looks the same.
        Assert.Equal(ball == SlotConstants.SLOT_SYMBOL_SPECIAL_BALL_ID ? [] : [mark], after.Where((it, cell) => it != before[cell]));
        Assert.Contains(Stage.Mixer.Voices, voice => voice.Clip == Content.Get<SoundClip>(sound));
        AssertBallHasLeftItsReel();
        var prizes = Prizes();

        RestartAndEnter(responseDelay: 0);
        Assert.Equal(after, MarksOf(Card));
        Assert.Equal(prizes, Prizes());
        AssertBallHasLeftItsReel();
        AssertIdle();

        (string Ticket, LargeNumber Grand) Prizes() =>
            (Find<TicketPrize>().FindAll<SpriteText>().Single().Text, Find<Calendar>().Jackpots.GetWinValue("GRAND"));
    }

    [Fact]
    public void JackpotsAndAverageBet_FollowChosenBetButAverageOnlyUntilFirstBall()
    {
        Enter();
        Assert.Equal("10,000", AverageBet());
        Machine.SetCurBetElementIndex(1);
        Assert.All(Machine.Model.Jackpots, tier =>
            Assert.Equal(Machine.GetCurBetElement().TotalBet * tier.Bets, Find<Calendar>().Jackpots.GetWinValue(tier.Name)));
        string chosen = Machine.GetCurBetElement().TotalBet.ConvertFormatWithComma();
        Assert.Equal(chosen, AverageBet());
        var grand = Find<Calendar>().Jackpots.GetWinValue("GRAND");
        Spin(Ball(SlotConstants.SLOT_SYMBOL_BALL_ID));
        WaitUntilIdle();
        Assert.True(Find<Calendar>().Jackpots.GetWinValue("GRAND") > grand); // by what the spin has added to the pool
        Machine.SetCurBetElementIndex(0);
        Assert.Equal(chosen, AverageBet());

        string AverageBet() => Find<AverageBet>().FindAll<SpriteText>().Single().Text;
    }

    [Theory, InlineData(0), InlineData(2)]
    public void CompletedLine_PaysShownAmountAndDealsNewCard(float responseDelay)
    {
        Headless.Finish(Staging.Place(WithBalls(5, 6, 7, 8)));
        Enter(responseDelay);
        var before = Player.CoinDisplay.Value;
        Spin(WinsBingo);
        WaitFor<QuetzoraBingoPopup>();
        Assert.Equal((before - Bet, "GOOD LUCK!"), (Player.CoinDisplay.Value, Message())); // the bingo's win is not shown yet
        Assert.Equal("50,000", ConfirmCounted<QuetzoraBingoPopup>());
        Assert.Equal(before - Bet + 5 * Bet, AssertIdle());
        var next = MarksOf(Card);
        Assert.DoesNotContain(BingoMark.Tick, next);
        Assert.Equal("X0", Find<TicketPrize>().FindAll<SpriteText>().Single().Text);
        Assert.All(Card.Entities, tile => Assert.Equal((1, 1), (tile.ScaleX, tile.ScaleY)));

        RestartAndEnter(responseDelay);
        Assert.Equal(next, MarksOf(Card));
    }

    [Fact]
    public void EndlessAutoSpin_PlaysBingoFreeSpinsAndTreasure()
    {
        Headless.Finish(Staging.Place<QuetzoraState>(fresh =>
            OnStair(4)(WithBalls(0, 1, 2, 3)(fresh with { Card = fresh.Card with { TreasureCells = [4, 10, 15, 20] } }))));
        Enter();
        WaitUntilIdle();
        var before = Player.CoinDisplay.Value;
        Staging.Next([WinsAll, .. Enumerable.Repeat(Outcomes.Nothing, 8)]);
        Machine.StartSpin(EAutoSpinType.Infinity);
        Game.AdvanceUntil(() => Find<QuetzoraBingoPopup>().Active, atMost: 60);
        Game.AdvanceUntil(() => Find<Quetzora_ResultFreeSpinPopup>().Active, atMost: 200);
        Game.AdvanceUntil(() => Find<TreasureEndPanel>().Active, atMost: 200);
        Machine.StopSpin();
        Confirm<TreasureEndPanel>();
        Assert.True(AssertIdle() > before);
    }

    [Fact]
    public void SoundAddressesSharedWithOrchardine_ResolveWithoutOrchardineBundle()
    {
        Enter();
        Assert.False(Headless.Finish(ContentBundleManager.I.IsBundleCachedAsync("orchardine")));
        foreach (string address in AddressesAttribute.ConstantsOf(typeof(QuetzoraSoundDefine.AudioClip)))
        {
            string? playing = SoundManager.Instance.PlayInCacheAudioClip(address);
            Assert.NotNull(playing);
            SoundManager.Instance.Stop(playing);
        }
    }

    private static string Message() =>
        Machine.GameplayMenu!.FindAll<GameplayMenu_MessageGroup>().Single().FindAll<Writing>().First(text => text.IsLive).Text;

    private void AssertBallHasLeftItsReel() => Assert.Single(Stage.FindAll<Quetzora_SlotSymbol>(), cell => cell.Opacity == 0);

    private static BingoMark[] MarksOf(BingoBoard card) => [.. card.Entities.Select(tile => tile.Mark)];
}
