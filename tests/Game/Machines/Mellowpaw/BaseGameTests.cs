using Protocol.SlotGroup11;
using Slot.Kit;
using Slot.Machines.Mellowpaw;
using static Playtesting.MellowpawOutcomes;
using Music = Slot.Machines.Mellowpaw.MellowpawSoundDefine.SoundSO;

namespace Slot.Tests.Machines.Mellowpaw;

public sealed class BaseGameTests() : PlayedMachineTest<MellowpawController>(SlotConstants.GameId)
{
    private IEnumerable<int> AnticipatingReels =>
        Machine.Board.SlotGroups.Cast<Mellowpaw_SlotGroup>().Where(reel => reel.IsEffectShown).Select(reel => reel.Column);

    private Mellowpaw_FeatureSpinBoard SpinCounter => Stage.FindAll<Mellowpaw_FeatureSpinBoard>().Single(counter => counter.IsLive);

    [Theory]
    [InlineData(19, 100, false, 0), InlineData(40, 100, false, 1), InlineData(99, 100, false, 3), InlineData(3, 4, false, 0), InlineData(0, 0, true, 4)]
    public void CollectedStars_DetermineCatPicture(int stars, int starsNeeded, bool isAsleep, int picture) =>
        Assert.Equal(picture, new Chill(stars, starsNeeded, isAsleep).Index);

    [Fact]
    public void FlyingStars_FillMeterOnArrival()
    {
        Headless.Finish(Staging.Place(WithStars(28)));
        Enter();
        var cat = Machine.Chilling;
        Spin(Shows(stars: 2));
        Game.AdvanceUntil(() => Machine.GameModeState == EGameModeState.ShowWin);
        Assert.Equal((28, 1), (cat.Stars, cat.CurrentIndex));

        Advance(1);
        Assert.Equal((30, 2), (cat.Stars, cat.CurrentIndex));
        Advance(1);
        Assert.DoesNotContain(Stage.FindAll<Mellowpaw_Point>(), point => point.IsLive);
    }

    [Fact]
    public void TwoScatters_StartReelAnticipationUntilQuickStop()
    {
        Enter();
        Spin(Shows(cushions: 2));
        Game.AdvanceUntil(() => AnticipatingReels.Any());
        Assert.Equal([2], AnticipatingReels);
        Advance(3.5f);
        Assert.Equal([3], AnticipatingReels);

        Press("Stop");
        Advance(1);
        Assert.Empty(AnticipatingReels);
        Assert.True(Machine.Board.AreReelsAtRest);
    }

    [Fact]
    public void ScatterWinAnimation_RunsOnlyOnScatters()
    {
        Enter();
        Spin(Shows(cushions: 1));
        Game.AdvanceUntil(() => Machine.GameModeState == EGameModeState.ShowWin);
        var cells = Machine.Board.SlotGroups[0].ResultSymbols;

        Flow[] flows = [.. cells.Select(cell => Machine.Meanwhile(cell.ShowWinFeature(Mellowpaw_SlotSymbol.FEATURE_TYPE_WIN_SCATTER)))];
        Advance(1);
        Assert.Equal(cells.Select(cell => cell.Symbol.Id != SlotConstants.FREE_SPIN_ID), flows.Select(flow => flow.IsOver));
        Game.AdvanceUntil(() => flows.All(flow => flow.IsOver), atMost: 2);
    }

    [Theory, InlineData(EAutoSpinType.Infinity, true), InlineData(EAutoSpinType.InfinityFast, false)]
    public void WinOutlines_AreShownExceptInFastAutoSpin(EAutoSpinType autoSpin, bool hasOutline)
    {
        Enter();
        WaitUntilIdle();
        Staging.Next(Ways, Blank);
        Machine.StartSpin(autoSpin, 1);
        bool hadOutline = false;
        Game.AdvanceUntil(() =>
        {
            hadOutline |= Stage.FindAll<Mellowpaw_WinOutlineBehaviour>().Any(outline => outline.IsLive);
            return SpinsSent == 2;
        });
        Assert.Equal(hasOutline, hadOutline);
    }

    [Theory, InlineData(0), InlineData(2)]
    public void FreeSpinsWithExtraSpins_CostNothingAndPayShownTotal(float responseDelay)
    {
        var before = Player.Coin;
        Enter(responseDelay);
        Spin([Shows(cushions: 3), Shows(cushions: 3), Ways, .. Enumerable.Repeat(Blank, 10)]);
        Assert.Equal("8", Confirm<Mellowpaw_FreeSpinPopup>().AmountText.Text);
        Assert.Equal(("7", false), (SpinCounter.AmountText.Text, Machine.Chilling.Active));
        Assert.Contains(Music.BGM_FREE_SPIN, LoopsOf(typeof(Music)));
        Game.AdvanceUntil(() => SpinCounter.AmountText.Text == "10", atMost: 60);
        Assert.Equal(2, SpinsSent); // the extra spins are counted before the next one starts
        Assert.All(Stage.FindAll<CrossfadeImage>(), scenery => Assert.Equal(1, scenery.Children[^1].Opacity)); // the lamp is lit

        var total = Confirm<Mellowpaw_FreeSpinRewardPopup>();
        var won = AssertIdle() - before + Bet;
        Assert.Equal(("12", won.ConvertFormatWithComma()), (total.FreeSpinText!.Text, total.AmountText.Text));
        Assert.True(Machine.Chilling.Active);
        Assert.All(Find<JackpotHandler>().Children, part => Assert.Equal(1, part.Opacity)); // the jackpots are visible again
    }

    [Fact]
    public void RestartDuringFreeSpins_ResumesThem()
    {
        var before = Player.Coin;
        Headless.Finish(Staging.Place(InRun(left: 2)));
        Staging.Next(Blank, Blank);
        Enter();
        Game.AdvanceUntil(() => Machine.GameModeState == EGameModeState.ShowWin);

        RestartAndEnter(responseDelay: 2);
        Assert.Equal(("1", false), (SpinCounter.AmountText.Text, Machine.Chilling.Active));
        var counter = SpinCounter;
        WaitFor<Mellowpaw_FreeSpinRewardPopup>();
        Assert.Equal((false, true), (counter.Active, Machine.Chilling.Active));
        Confirm<Mellowpaw_FreeSpinRewardPopup>();
        Assert.Equal(before, AssertIdle());
    }
}
