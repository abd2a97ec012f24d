using Protocol.Models;
using Protocol.SlotGroup2;
using Server.Machines;
using Server.Machines.Group2;
using Server.Machines.Rules;
using static Playtesting.SandreignOutcomes;
using static Protocol.SlotGroup2.Sandreign_Constants;
using static Protocol.SlotGroup2.SandreignMini_WinType;

namespace Server.Tests;

public class SandreignTests : ServerTest
{
    private static readonly Machine Rules = new Casino().Find(GameId)!;

    /// <summary>Lands an urn worth 5 beside coins worth 10, 20, 30 and 40. Every random draw takes the first cell that is possible.</summary>
    [Theory]
    [InlineData(BOOSTER, 15, 25, 35, 45, 5)]
    [InlineData(GATHERER, 10, 20, 30, 40, 105)]
    [InlineData(DOUBLER, 20, 40, 60, 40, 5)]
    [InlineData(REVIVER, 40, 20, 30, 40, 5)]
    [InlineData(REPEATER, 15, 20, 30, 40, 5)]
    public void Urn_ActsOnLandingAndOnlyRepeaterActsAgain(SandreignMini_WinType power, params int[] values)
    {
        HeldCell[] cells = [.. Enumerable.Range(0, 4).Select(cell => new HeldCell(cell, NormalSymbolID, 10 * (cell + 1))), new(9, Urn(power), 5)];
        var after = new Urns(new(cells, NewCount: 1, RespinsLeft: 3), doubled: 3, new FirstChoice()).After;
        Assert.Equal(values, after.Cells.Select(cell => (int)cell.Value));
        Assert.Equal(after.Total + (power == REPEATER ? 5 : 0), new Urns(after with { NewCount = 0 }, doubled: 3, new FirstChoice()).After.Total);
    }

    [Fact]
    public void BoughtBonusGame_PaysSumOfShownValues()
    {
        var draw = new SeededChance(5);
        var state = Rules.InitialState;
        for (int game = 0; game < 1000; game++)
        {
            var outcome = Rules.Step(state, new(Move.Spin, TestClient.Bet, Sandreign.Bought), draw);
            var bought = ((SlotGroup2_MachineDataSpin)outcome.Describe()).SpinResult;
            Assert.Equal((3, 0, false), (outcome.State.Board.CountOf(SpecialSymbolID), bought.WinLines.Length, bought.FlagFreeSpin));
            var grand = LargeNumber.Parse(((MiniGameCore2_MachineDataStart)Rules.DescribeBonus(outcome.State)).Machine.GrandPool);

            while (outcome.State.Due() == Move.PlayBonus)
            {
                outcome = Rules.Step(outcome.State, new(Move.PlayBonus, TestClient.Bet), draw);
                var spin = ((MiniGameCore2_PlayMachineData)outcome.Describe()).SpinResult;
                var shown = spin.StickyData.ToDictionary(cell => cell.Position, cell => cell.Multiply * TestClient.Bet);
                foreach (var move in spin.ModifyData.SelectMany(power => power.AffectedData))
                    shown[move.ToPosition] = (long)Math.Round(move.NewMultiply * (double)TestClient.Bet);
                var total = shown.Values.Aggregate(spin.IsGetGrandPrize ? grand : 0, (sum, value) => sum + value);
                Assert.Equal((total, spin.FreeSpins == 0 ? total : 0), (LargeNumber.Parse(spin.WinAmount), (LargeNumber)outcome.Win));
            }
            state = outcome.State;
        }
    }

    /// <summary>
    /// Compares a player who raises the bet at times with one who never does, on the same draws. Both win the same number of bets, and the pool pays
    /// only what it has taken.
    /// </summary>
    [Fact]
    public void RaisingBet_ScalesPrizesButNotJackpotPool()
    {
        SeededChance draws = new(9), sameDraws = new(9);
        MachineState steady = Rules.InitialState, varied = Rules.InitialState;
        long staked = 0, fromPool = 0;
        for (int round = 0; round < 20_000; round++)
        {
            int times = ((SandreignState)varied).Pool > 20 * TestClient.Bet && round % 3 > 0 ? 10 : 1;
            int choice = round % 10 == 0 ? Sandreign.Bought : Sandreign.Plain;
            staked += Rules.StakeOf(new(Move.Spin, times * TestClient.Bet, choice));
            var usual = PlayRound(ref steady, TestClient.Bet, choice, draws);
            var raised = PlayRound(ref varied, times * TestClient.Bet, choice, sameDraws);
            Assert.Equal(times * usual.Prizes, raised.Prizes);
            fromPool += raised.Pool;
        }
        Assert.True(fromPool > 0, "The pool was never paid.");
        Assert.Equal(staked / 200, fromPool + ((SandreignState)varied).Pool);
    }

    [Fact]
    public void BoughtBonusGame_GetsWinTypeOnlyAbovePrice()
    {
        var draw = new SeededChance(5);
        var state = Rules.InitialState;
        var seen = new bool[2];
        for (int game = 0; game < 200; game++)
        {
            var bought = new Call(Move.Spin, TestClient.Bet, Sandreign.Bought);
            var outcome = Rules.Step(state, bought, draw);
            while (outcome.State.Due() == Move.PlayBonus)
                outcome = Rules.Step(outcome.State, new(Move.PlayBonus, TestClient.Bet), draw);
            bool gains = outcome.Win > Rules.StakeOf(bought);
            Assert.Equal(gains, Rules.Rank(outcome) != WinType.NONE);
            seen[gains ? 1 : 0] = true;
            state = outcome.State;
        }
        Assert.Equal([true, true], seen);
    }

    [Fact]
    public async Task BonusPurchase_IsChargedOnceAndIgnoredDuringRespins()
    {
        var player = await Guest(GameId);
        Chance.Next(Discs, Outcomes.Wins(1));
        await Spin(isPurchase: false).Data();
        var before = await player.Balance();
        var respin = await Spin(isPurchase: true).Data();
        var last = respin.MachineData!.SpinResult;
        Assert.Equal((last.WinAmount * last.RespinMultiply, before + last.FreeSpinAmount), (last.FreeSpinAmount, respin.Gateway!.UserBalance));

        var bought = await Spin(isPurchase: true).Data();
        Assert.Equal(respin.Gateway.UserBalance - 80 * TestClient.Bet + bought.UserResult!.TotalReward, bought.Gateway!.UserBalance);
        await Refused(ErrorCode.BONUS_GAME_PENDING, Spin(isPurchase: true));

        Task<ResponseData<SpinData<SlotGroup2_MachineDataSpin>>> Spin(bool isPurchase) => player.Claim<SpinData<SlotGroup2_MachineDataSpin>>(
            Paths.SLOT_SPIN, new { bet = TestClient.Bet, isPurchase });
    }

    [Fact]
    public void RespinStripWithKeys_Throws()
    {
        var model = (SandreignModel)Rules.Model;
        var strips = new Dictionary<string, int[][]>(model.Strips) { [SandreignModel.Respins] = model.Strips[MachineModel.PaidStrips] };
        Assert.Throws<InvalidDataException>(() => new Sandreign(model with { Strips = strips }));
    }

    /// <summary>Plays a paid spin and the features that it starts. The calls within these ask for a higher bet, which must be ignored.</summary>
    private static (long Prizes, long Pool) PlayRound(ref MachineState state, long bet, int choice, IChance draw)
    {
        long won = 0, pool = 0;
        var call = new Call(Move.Spin, bet, choice);
        do
        {
            var outcome = Rules.Step(state, call, draw);
            won += outcome.Win;
            pool += outcome.Parts.Where(part => part.Part == PartFigures.Pool).Sum(part => part.Win);
            state = outcome.State;
            call = new(state.Due(), 100 * TestClient.Bet);
        }
        while (call.Move != Move.Spin);
        return (won - pool, pool);
    }

    private sealed class FirstChoice : IChance
    {
        public int Below(int count) => 0;
    }
}
