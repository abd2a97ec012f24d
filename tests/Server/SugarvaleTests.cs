using Playtesting;
using Protocol.Models;
using Protocol.SlotGroup12;
using Server.Machines;
using Server.Machines.Group12;
using Server.Machines.Rules;
using static Playtesting.SugarvaleOutcomes;
using static Protocol.SlotGroup12.SlotConstants;

namespace Server.Tests;

public class SugarvaleTests
{
    private const long TopBet = 200_000;

    private static readonly Machine Rules = new Casino().Find(GameId)!;
    private static readonly SugarvaleModel Model = (SugarvaleModel)Rules.Model;
    private static readonly SugarvaleState Initial = (SugarvaleState)Rules.InitialState with { Bet = TopBet };

    /// <summary>Checks the lowest five bets, one between two of them, and a higher one.</summary>
    [Theory]
    [InlineData(10_000, 1), InlineData(20_000, 2), InlineData(30_000, 2), InlineData(50_000, 3), InlineData(100_000, 4)]
    [InlineData(200_000, 5), InlineData(500_000, 5)]
    public void HigherBet_OpensMoreReelsToWhisksAndPrizes(long bet, int open)
    {
        int[] wanted = [WHISK_SYMBOL_ID, .. Model.Prizes.Select(prize => prize.Symbol)];
        var landed = new HashSet<int>();
        MachineState state = Initial with { Bet = bet };
        var draw = new SeededChance(1);
        for (int spin = 0; spin < 5000; spin++)
        {
            state = Rules.Step(state, new(state.Due(), bet), draw).State;
            if (((SugarvaleState)state).Hunt == null) // its respins are played with all reels
                landed.UnionWith(state.Board.PositionsOf(wanted).Select(position => position % Model.Reels));
            else
                state = (SugarvaleState)state with { Hunt = null };
        }
        Assert.Equal(Enumerable.Range(0, open), landed.Order());
    }

    [Fact]
    public void FullCherryMeter_StartsPickAtAverageBet()
    {
        var filled = (SugarvaleState)Step(WithCherries(49)(Initial), Blank(cherries: 2), bet: 51 * TopBet).State;
        Assert.Equal((2 * TopBet, null), (filled.Hunt!.Bet, filled.Hunt.Jackpot));
        Assert.Equal(new(1, 51 * TopBet), filled.Meter);
        Assert.Equal(0, Model.Strips["paid4"].Concat(Model.Strips["free5"]).Sum(strip => strip.CountOf(CHERRY_SYMBOL_ID)));
    }

    [Fact]
    public void JackpotPick_FollowsFreeSpinsAndEndsWithJackpot()
    {
        var both = Initial with { Run = FreeRun.Of(1), Hunt = new(3 * TopBet) };
        var pick = Step(both, Blank()).State;
        var hunt = Step(pick, Holds("MAJOR")).State;
        var missed = Step(hunt, step => Finds(jackpot: false)(step) && step.BetsWon > 0);
        var found = Step(missed.State, Finds(jackpot: true));

        Assert.Equal([Move.FreeSpin, Move.StartBonus, Move.PlayBonus, Move.PlayBonus, Move.Spin],
            new MachineState[] { both, pick, hunt, missed.State, found.State }.Select(state => state.Due()));
        Assert.Equal(15 * 3 * TopBet, found.Parts.Single(part => part.Part == "MAJOR").Win);
        Assert.Equal((0, missed.Win + found.Win, 3 * TopBet), (missed.Celebrated, found.Celebrated, found.Bet));
    }

    [Fact]
    public void FreeSpinWins_ArePaidWithLastSpin()
    {
        var first = Step(InRun(left: 2)(Initial), Sweets(least: 1));
        var last = Step(first.State, Sweets(least: 1));
        Assert.Equal((0, first.Parts.Concat(last.Parts).Sum(part => part.Win)), (first.Win, last.Win));
    }

    private static Outcome Step(MachineState state, Predicate<Trial> condition, long bet = TopBet) =>
        StagedChance.Step(Rules, state, condition, bet);
}
