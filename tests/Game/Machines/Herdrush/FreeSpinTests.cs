using Slot.Kit;
using Slot.Machines.Herdrush;
using static Playtesting.HerdrushOutcomes;

namespace Slot.Tests.Machines.Herdrush;

public sealed class FreeSpinTests() : PlayedMachineTest<HerdrushController>(HerdrushScope.GameId)
{
    private static IReadOnlyDictionary<int, Herdrush_WinWildAnimBehaviour> Held => Machine.Board.Wins.WildSymbols.ByPosition;

    private static string SpinsLeft => Machine.Board.Wins.Counter is { IsLive: true, Opacity: 1 } shown ? shown.AmountText.Text : "";

    private int FreeSpinsSent => Network.SentTo("/game/freespin").Count;

    [Theory, InlineData(0), InlineData(2)]
    public void LandedWilds_ReappearOnTheirReelsAndWinIsCreditedAtEnd(float responseDelay)
    {
        var before = Player.Coin;
        Enter(responseDelay);
        Spin(step => Bells(step) && step.Outcome.State.Board.Contains(3), Wilds(1), Wilds(13, 2), step => Wilds(7, 2)(step) && step.BetsWon > 0);
        Staging.Next(WithoutExtraSpins(5));
        Assert.Equal("8", Confirm<FreeSpinPopup>().AmountText.Text);
        Game.AdvanceUntil(() => FreeSpinsSent == 1);
        Assert.Empty(Held);

        WaitUntilHeld(afterSpins: 1, 1);
        var first = Held[1];
        WaitUntilHeld(afterSpins: 2, 2, 13);
        WaitUntilHeld(afterSpins: 3, 2, 7);
        Assert.Same(first, Held[7]);
        Assert.Equal(("5", before - Bet), (SpinsLeft, Player.CoinDisplay.Value));

        var total = WaitFor<ResultFreeSpinPopup>();
        Advance(3);
        var won = LargeNumber.Parse(total.AmountText.Text.Replace(",", ""));
        Headless.Tap(total.Button);
        Assert.Equal(before - Bet + won, AssertIdle());
        Assert.Equal((1, 8, 0, false), (SpinsSent, FreeSpinsSent, Held.Count, Machine.Board.Wins.Counter.Active));
        Spin(Outcomes.Nothing);
        Assert.Equal(before - 2 * Bet + won, AssertIdle());
    }

    [Theory, InlineData(1), InlineData(2)]
    public void BellsInFreeSpin_AddFourSpins(int left)
    {
        Headless.Finish(Staging.Place(RunWith(left)));
        Staging.Next([ExtraSpins, .. WithoutExtraSpins(left + 3)]);
        Enter();
        var extra = WaitFor<Herdrush_FreeSpinPopup>();
        Advance(1);
        Assert.Equal(("4", $"{left}"), (extra.AmountText.Text, SpinsLeft));
        Headless.Tap(extra.Button);
        Game.AdvanceUntil(() => SpinsLeft == $"{left + 3}");
        Assert.Equal("12", Confirm<ResultFreeSpinPopup>().FreeSpinText!.Text);
        AssertIdle();
        Assert.Equal(left + 4, FreeSpinsSent);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void RestartOrFailedRequest_ResumesWithHeldWilds(bool requestFails)
    {
        Headless.Finish(Staging.Place(RunWith(left: 3, won: 50_000)));
        Staging.Next([Wilds(3, 16), Wilds(9, 4), .. WithoutExtraSpins(1)]);
        Enter();
        Assert.Equal("50,000", BarWin);
        Game.AdvanceUntil(() => Held.Count == 2);
        if (requestFails)
        {
            var first = Machine;
            Network.LosesRequest = path => path.EndsWith("/freespin", StringComparison.Ordinal);
            Game.AdvanceUntil(() => NotifPopup.Shown.Any());
            Network.LosesRequest = null;
            Game.AnswerNotice(NotifPopup.Ok);
            Game.AdvanceUntil(() => Staging.Machine is HerdrushController again && again != first && Held.Count > 0);
        }
        else
            RestartAndEnter(responseDelay: 2);

        Assert.Equal([3, 16], Held.Keys.Order());
        Assert.Equal("2", SpinsLeft);
        Game.AdvanceUntil(() => Held.ContainsKey(9) && Held.ContainsKey(4));
        Confirm<ResultFreeSpinPopup>();
        AssertIdle();
    }

    private static IEnumerable<Predicate<Trial>> WithoutExtraSpins(int spins) =>
        Enumerable.Repeat<Predicate<Trial>>(step => !ExtraSpins(step), spins);

    /// <summary>Waits until the spin after this many free spins starts, and checks that wilds are held at exactly these positions.</summary>
    private void WaitUntilHeld(int afterSpins, params int[] positions)
    {
        Game.AdvanceUntil(() => Machine.Board.IsResultAssigned && FreeSpinsSent == afterSpins);
        Game.AdvanceUntil(() => !Machine.Board.IsResultAssigned && !Machine.Board.AreReelsAtRest);
        Assert.Equal(positions, Held.Keys.Order());
        Assert.All(Held, wild => Assert.InRange((wild.Value.WorldPosition - Machine.Board.GetSlotSymbolStaticPosition(wild.Key)).Length(), 0, 1));
    }
}
