using Protocol.Models;
using Slot.Machines.Dustridge;
using Slot.Store;
using Slot.TS;
using static Playtesting.DustridgeOutcomes;

namespace Slot.Tests.Machines.Dustridge;

public sealed class GoldLockTests() : PlayedMachineTest<DustridgeController>(DustridgeScope.GameId)
{
    private const string PickPath = "/game/play-bonus-game";

    private Dustridge_GoldenLockBonusPick Shaft => Find<Dustridge_GoldenLockBonusPick>();

    private int PicksSent => Network.SentTo(PickPath).Count;

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void WheelValues_MatchPopupFormulaAndPaidWin(float responseDelay)
    {
        Enter(responseDelay);
        foreach (int betIndex in new[] { 0, 1 })
        {
            WaitUntilIdle();
            Machine.SetCurBetElementIndex(betIndex);
            long bet = (long)Machine.GetCurBetElement().TotalBet;
            Spin(Dynamite);
            WaitFor<Dustridge_GoldenLockBonusPick>();
            Assert.All(Shaft.PickSymbols, stone => Assert.Null(stone.Kind));
            var before = Player.CoinDisplay.Value;
            for (int stone = 0; stone < 4; stone++)
                Blast(stone);

            var wheelhouse = WaitFor<Dustridge_GoldenLockBonusWheel>();
            Assert.Equal(wheelhouse.Wheels.Select(wheel => wheel.TargetCount), Shaft.Counters.Select(counter => counter.Count));
            Headless.Tap(wheelhouse.SpinButton.Get<Node>());
            Headless.Tap(wheelhouse.SpinButton.Get<Node>());
            var reward = WaitFor<Dustridge_BonusGameReward>();
            long[] sums = [.. wheelhouse.Wheels.Select(SumOfPointers)];
            long factor = Math.Max(1, sums[2]);
            LargeNumber total = (sums[0] + sums[1]) * factor * bet / 50;
            string formula = $"({sums[0]} + {sums[1]}) X {factor} X {bet / 50} = {AmountFormat.Full.Text(total)})";
            Assert.Contains(reward.FindAll<Label>(), label => label.Text.EndsWith(formula, StringComparison.Ordinal));
            Confirm<Dustridge_BonusGameReward>();
            Assert.Equal(before + total, AssertIdle());
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void TapsDuringPick_AreIgnoredAndPickIsKeptAfterRestart(float responseDelay)
    {
        Headless.Finish(Staging.Place(InGoldLock(5, (0, 10), (0, 400), (2, 15))));
        Enter(responseDelay);
        WaitFor<Dustridge_GoldenLockBonusPick>();
        Assert.Equal([2, 0, 1], Shaft.Counters.Select(counter => counter.Count));
        Assert.Equal("2", Shaft.FindAll<TextSprite>().Single().Text); // of five picks
        Tap(8);
        Headless.Tap(Shaft.PickSymbols[8]);
        Headless.Tap(Shaft.PickSymbols[7]);
        Advance(3);
        Assert.Equal((1, "1"), (PicksSent, Shaft.FindAll<TextSprite>().Single().Text));

        RestartAndEnter(responseDelay);
        WaitFor<Dustridge_GoldenLockBonusPick>();
        Assert.Equal(4, Shaft.Counters.Sum(counter => counter.Count));
        Blast(0);
        Headless.Tap(WaitFor<Dustridge_GoldenLockBonusWheel>().SpinButton.Get<Node>());
        Assert.Contains(Confirm<Dustridge_BonusGameReward>().FindAll<Label>(), label => label.Text.Contains(" X 200 = ", StringComparison.Ordinal));
        AssertIdle();
    }

    [Fact]
    public void PickedStone_ShakesUntilResponseArrives()
    {
        Headless.Finish(Staging.Place(InGoldLock(5)));
        Enter();
        WaitFor<Dustridge_GoldenLockBonusPick>();
        Transport.Instance.Delay = 8;
        Tap(4);
        var rock = Shaft.PickSymbols[4].FindAll<Skeleton>().Single();
        for (int second = 1; second < 8; second++)
        {
            Advance(0.9f);
            var before = rock.Position;
            Advance(0.1f);
            Assert.NotEqual(before, rock.Position);
        }
        Game.AdvanceUntil(() => Shaft.PickSymbols[4].Kind != null);
        Assert.Equal(default, rock.Position);
    }

    [Fact]
    public void CoinBonusOfSameSpin_IsPlayedBeforeGoldLock()
    {
        Enter();
        Spin(step => step.Begins(DustridgeModel.CoinsPart) && step.Begins(PartFigures.BonusGame));
        Confirm<Dustridge_MiniLockBonusPopup>();
        WaitFor<Dustridge_GoldenLockBonusPick>();
        Assert.False(GUIWinPopUpFactory.IsShowing);
    }

    [Fact]
    public void WinsOfSameSpin_AreShownBeforeDynamite()
    {
        Enter();
        Spin(step => step.Begins(PartFigures.BonusGame) && !step.Begins(DustridgeModel.CoinsPart) && step.BetsWon > 0);
        Assert.InRange(SecondsOfWinnersBefore<FX_Dustridge_WinBoom>(), 0.9, 3);
    }

    [Fact]
    public void LostResponseToLastPick_PaysOnce()
    {
        Staging.Next(step => step.BetsWon == 4);
        Headless.Finish(Staging.Place(InGoldLock(4, (0, 10), (0, 20), (0, 50))));
        Enter();
        var before = Player.CoinDisplay.Value;
        Network.LosesResponse = path => path.EndsWith(PickPath, StringComparison.Ordinal);
        Tap(3);
        EnterAgainAfterNotice();
        Assert.Equal(before + 4 * Bet, AssertIdle());
        Assert.Equal(1, PicksSent);
    }

    [Theory]
    [InlineData("/game/start-bonus-game")]
    [InlineData(PickPath)]
    public void FailedRequest_KeepsGoldLockForNextVisit(string lost)
    {
        Headless.Finish(Staging.Place(InGoldLock(4, (0, 10), (1, 10), (0, 50))));
        Network.LosesRequest = path => path.EndsWith(lost, StringComparison.Ordinal);
        Enter();
        if (lost == PickPath)
            Tap(3);
        EnterAgainAfterNotice();
        Blast(3);
        Headless.Tap(WaitFor<Dustridge_GoldenLockBonusWheel>().SpinButton.Get<Node>());
        Confirm<Dustridge_BonusGameReward>();
        AssertIdle();
    }

    [Fact]
    public void EndlessAutoSpin_PlaysGoldLockAndContinues()
    {
        Enter();
        WaitUntilIdle();
        Staging.Next([Dynamite, .. Enumerable.Repeat<Predicate<Trial>>(_ => true, 4), Outcomes.Nothing]);
        Machine.StartSpin(EAutoSpinType.Infinity);
        Game.AdvanceUntil(() => SpinsSent == 2, atMost: 200);
        Machine.StopSpin();
        AssertIdle();
    }

    [Fact]
    public void OpenShop_PausesWheelsAndTheirSound()
    {
        Headless.Finish(Staging.Place(InGoldLock(4, (0, 10), (1, 10), (0, 50))));
        Enter();
        Blast(3);
        var wheelhouse = WaitFor<Dustridge_GoldenLockBonusWheel>();
        Headless.Tap(wheelhouse.SpinButton.Get<Node>());
        Advance(4);
        Assert.Contains(DustridgeSoundDefine.AudioClip.SPIN_LOOP, LoopsOf(typeof(DustridgeSoundDefine.AudioClip)));

        Headless.Finish(ShopAccess.Open(0));
        Advance(15);
        Assert.DoesNotContain(wheelhouse.Wheels, wheel => wheel.Results.Any());
        Assert.DoesNotContain(DustridgeSoundDefine.AudioClip.SPIN_LOOP, LoopsOf(typeof(DustridgeSoundDefine.AudioClip)));

        Views.Close(ShopUI.Id);
        Game.AdvanceUntil(() => wheelhouse.Wheels.All(wheel => wheel.Results.Count() == wheel.TargetCount), atMost: 10);
        Confirm<Dustridge_BonusGameReward>();
        AssertIdle();
    }

    private static long SumOfPointers(WheelController wheel) => wheel.Results.Select((shown, pointer) =>
    {
        Assert.Equal(shown.TrimStart('X'), $"{wheel.Pointed(pointer)}");
        return (long)wheel.Pointed(pointer);
    }).Sum();

    private void Tap(int stone)
    {
        WaitFor<Dustridge_GoldenLockBonusPick>();
        Game.AdvanceUntil(() => Shaft.PickSymbols[stone].Button.Interactable, atMost: 60);
        Headless.Tap(Shaft.PickSymbols[stone]);
    }

    private void Blast(int stone)
    {
        Tap(stone);
        Game.AdvanceUntil(() => Shaft.PickSymbols[stone].Kind != null, atMost: 30);
    }
}
