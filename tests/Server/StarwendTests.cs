using Playtesting;
using Protocol.SlotGroup4;
using Server.Machines;
using Server.Machines.Group4;
using Server.Machines.Rules;
using static Protocol.SlotGroup4.FeatureConstants;
using static Protocol.SlotGroup4.SlotConstants;

namespace Server.Tests;

public class StarwendTests
{
    private const long Bet = 10_000;

    private static readonly Machine Rules = new Casino().Find(GameId)!;

    [Fact]
    public void OnlyCentreWild_PaysScattersAndMayStartFeatures()
    {
        var draw = new SeededChance(3);
        var state = Rules.InitialState;
        for (int step = 0; step < 50_000; step++)
        {
            var move = state.Due();
            var outcome = Rules.Step(state, new(move, Bet), draw);
            state = outcome.State;
            if (outcome.Describe() is not SlotGroup4_MachineDataSpin { SpinResult: var spin })
                continue;

            int[] wilds = state.Board.PositionsOf(WILD_SYMBOL_ID);
            var paid = spin.Features.Where(feature => feature.TargetType == FEATURE_TARGET_TYPE_SCATTER_SYMBOL).ToArray();
            Assert.True(wilds is [WILD_SLOT_GROUP_POSITION] || wilds is [] && spin is { BonusGameCompleted: false, TotalFreeSpins: 0 });
            Assert.Equal(state.Board.PositionsOf(ScatterIds), spin.Features.Select(feature => feature.TriggerId));
            Assert.Equal(wilds is [] ? 0 : spin.Features.Length, paid.Length);
            Assert.Equal(spin.WinLines.Sum(line => (long)line.WinAmount) + paid.Sum(feature => long.Parse(feature.Value)), outcome.Win);
            Assert.False(move == Move.FreeSpin && spin.BonusGameCompleted);
        }
    }

    [Fact]
    public void BonusGame_PaysHeldCellsForEachWildAndAtEnd()
    {
        var draw = new SeededChance(5);
        var begin = StarwendOutcomes.InBonus(won: 0, respins: 3, new(0, SCATTER_COIN_SYMBOL_ID, 50), new(14, SCATTER_MINI_SYMBOL_ID, 1000));
        for (int game = 0; game < 2000; game++)
        {
            MachineState state = begin((StarwendState)Rules.InitialState with { Bet = Bet });
            LargeNumber counted = 0;
            while (state.Due() == Move.PlayBonus)
            {
                Assert.Equal(counted, ((Starwend_MachineStartBonusGameData)Rules.DescribeBonus(state)).WinAmount);
                var outcome = Rules.Step(state, new(Move.PlayBonus, Bet), draw);
                var respin = (Starwend_MachinePlayBonusGameData)outcome.Describe();
                Assert.DoesNotContain(respin.StickyData, cell => cell.Position == WILD_SLOT_GROUP_POSITION);

                int collections = respin.ViewReels[1].Count(WILD_SYMBOL_ID) + (respin.FreeSpin == 0 ? 1 : 0);
                counted = respin.StickyData.Aggregate(counted, (sum, cell) => sum + respin.BetInfo.LastBet * cell.Multiplier * collections);
                Assert.Equal((counted, respin.FreeSpin == 0 ? counted : 0), (respin.WinAmount, (LargeNumber)outcome.Win));
                state = outcome.State;
            }
        }
    }
}
