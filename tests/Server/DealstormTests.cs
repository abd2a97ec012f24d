using Protocol.Models;
using Protocol.SlotGroup13;
using Server.Machines;
using Server.Machines.Group13;
using Server.Machines.Rules;
using static Playtesting.DealstormOutcomes;
using static Protocol.SlotGroup13.SlotConstants;

namespace Server.Tests;

public class DealstormTests
{
    private const long Bet = 10_000;

    private static readonly Machine Rules = new Casino().Find(GameId)!;

    public enum Power { Around = AROUND_POWER_SYMBOL_ID, Cross = CROSS_POWER_SYMBOL_ID, Grid = GRID_POWER_SYMBOL_ID }

    [Theory]
    [InlineData(Power.Around, 3, 0, new[] { 1, 5, 6 })]
    [InlineData(Power.Around, 6, 14, new[] { 8, 9, 13, 18, 19 })]
    [InlineData(Power.Cross, 3, 8, new[] { 3, 5, 6, 7, 9, 13 })]
    [InlineData(Power.Grid, 3, 0, new[] { 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14 })]
    [InlineData(Power.Grid, 6, 14, new[] { 0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13 })]
    [InlineData(Power.Grid, 6, 15, new[] { 16, 17, 18, 19, 20, 21, 22, 23, 24, 25, 26, 27, 28, 29 })]
    public void PowerSymbol_HitsChipsInReach(Power power, int rows, int position, int[] hit)
    {
        HeldCell[] cells = [.. Chips([.. Enumerable.Range(0, 5 * rows).Except([position])]), new(position, (int)power, 100)];
        var strike = Strike.AllOf(new(cells, NewCount: 1, RespinsLeft: 0), new BoardModel { Reels = 5, Rows = rows }, hasHalves: rows == 6).Single();
        Assert.Equal(hit, strike.Chips.Select(chip => chip.Position).Order());
    }

    [Fact]
    public void EarlierPowerSymbols_CountAsChipsForLaterOnes()
    {
        HeldCell[] cells = [new(0, ALL_POWER_SYMBOL_ID, 100), new(1, ALL_POWER_SYMBOL_ID, 200), new(2, ALL_POWER_SYMBOL_ID, 400)];
        var strikes = Strike.AllOf(new(cells, NewCount: 2, RespinsLeft: 3), new BoardModel { Reels = 5, Rows = 3 }, hasHalves: false);
        Assert.Equal([100, 300], strikes.Select(strike => strike.Value));
    }

    [Fact]
    public void BonusGameResponses_AddUpToPaidWin()
    {
        var draw = new SeededChance(5);
        var state = Rules.InitialState;
        int jackpots = 0;
        for (int spins = 0; spins < 100_000; spins++)
        {
            var outcome = Rules.Step(state, new(Move.Spin, Bet), draw);
            state = outcome.State;
            if (state.Due() == Move.PlayBonus)
                PlayBonus(((SlotGroup13_MachineDataSpin)outcome.Describe()).SpinResult);
        }
        Assert.True(jackpots > 50);

        void PlayBonus(SpinResult spin)
        {
            Assert.Equal(state.Board.Intersect(JACKPOT_SPECIAL_SYMBOL_IDS).Order(), spin.WinSpecialPrizeIds);
            Assert.Equal(spin.WinSpecialPrizeIds, JACKPOT_SPECIAL_SYMBOL_IDS.Where(token => spin.StageOf(token) == SpecialPrizeState.Full));
            var start = (Dealstorm_MachineStartBonusGameData)Rules.DescribeBonus(state);
            Assert.Equal(spin.WinSpecialPrizeIds.Length > 1 ? ("MINI_GAME_2", 6) : ("MINI_GAME_1", 3), (spin.MiniGameType, start.ViewReels.Length));

            var multipliers = start.StickyData.ToDictionary(cell => cell.Position, cell => (long)cell.Multiplier);
            var pool = spin.FindPool()!.Value;
            LargeNumber counted = 0;
            for (bool isFirst = true; state.Due() == Move.PlayBonus; isFirst = false)
            {
                var outcome = Rules.Step(state, new(Move.PlayBonus, Bet), draw);
                var respin = (Dealstorm_MachinePlayBonusGameData)outcome.Describe();
                if (isFirst)
                    Assert.Equal(spin.WinSpecialPrizeIds.Select(PowerOf), respin.ModifyDatas.Select(power => power.Id));
                foreach (var cell in respin.StickyData)
                {
                    multipliers.Add(cell.Position, (long)cell.Multiplier);
                    if (Rules.Model.JackpotOf(cell.Id) is not { } jackpot)
                        continue;
                    counted += pool + jackpot.Bets * Bet;
                    pool = 0;
                    jackpots++;
                }
                counted += Bet * respin.ModifyDatas.SelectMany(power => power.AffectedData).Sum(position => multipliers[position]);
                Assert.Equal((counted, respin.FreeSpin == 0 ? counted : 0), (respin.WinAmount, (LargeNumber)outcome.Win));
                state = outcome.State;
            }
            var entry = ((SlotGroup13_MachineDataStart)Rules.DescribeEntry(state)).LastSpinResult;
            Assert.Equal(pool, entry.FindPool());
            Assert.All(spin.WinSpecialPrizeIds, token => Assert.Equal(SpecialPrizeState.Nothing, entry.StageOf(token)));
        }
    }
}
