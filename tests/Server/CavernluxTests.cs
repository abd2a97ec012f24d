using Protocol.Models;
using Protocol.SlotGroup16;
using Server.Machines;
using static Playtesting.CavernluxOutcomes;

namespace Server.Tests;

public class CavernluxTests : ServerTest
{
    private const string Game = "slot-16-1";
    private const int Columns = 6;

    private static readonly Machine Rules = new Casino().Find(Game)!;

    [Fact]
    public void Cascade_DropsSymbolsAndRaisesMultiplier()
    {
        int[] stepMultipliers = [1, 2, 3, 4, 6];
        var draw = new SeededChance(5);
        var state = Rules.InitialState;
        SpinResult? last = null;
        HashSet<int> multipliers = [];
        for (int count = 0, cascades = 0; count < 60_000; count++)
        {
            var outcome = Rules.Step(state, new(state.Due(), TestClient.Bet), draw);
            var step = ResultOf(outcome.Describe());
            cascades = last is { WinLines.Length: > 0 } ? cascades + 1 : 0;
            for (int column = 0; column < Columns && cascades > 0; column++)
            {
                int[] survivors = Survivors(last!, column);
                Assert.Equal(survivors, step.ViewReels.Select(row => row[column]).TakeLast(survivors.Length));
            }

            int multiplier = stepMultipliers[Math.Min(cascades, 4)] * (step.FeatureStates.BonusFreeSpins > 0 ? 2 : 1);
            long plain = step.WinLines.Sum(line => Rules.Model.Symbol(outcome.State.Board[line.Icons[0]]).Pay(line.Icons.Length));
            Assert.Equal(plain * multiplier * TestClient.Bet / Rules.Model.Unit, outcome.Win);
            Assert.Equal(step.WinAmount, step.WinLines.Aggregate((LargeNumber)0, (sum, line) => sum + line.WinAmount));
            Assert.Equal(outcome.Win > 0, step.FeatureStates.FreeSpins);
            Assert.True(outcome.Win == 0 || outcome.FeaturesStarted == 0, "Geodes count only at the end of a chain");
            if (outcome.Win > 0)
                multipliers.Add(multiplier);
            state = outcome.State;
            last = step;
        }
        Assert.Equal([1, 2, 3, 4, 6, 8, 12], multipliers.Order());
        Assert.Single(((CavernluxModel)Rules.Model with { Multipliers = [1, 2, 3, 4, 5] }).FindErrors()); // the game cannot show others
    }

    [Theory, InlineData(2, 0), InlineData(3, 9), InlineData(4, 18), InlineData(5, 27), InlineData(6, 27)]
    public async Task GeodeCount_DeterminesFreeSpins(int geodes, int spins)
    {
        var player = await Guest(Game);
        Chance.Next(Geodes(geodes));
        var run = (await Post(player, Paths.SLOT_SPIN).Data()).MachineData!.SpinResult.FeatureStates;
        Assert.Equal((spins > 0, spins), (run.BonusGame, run.TotalBonusFreeSpins));
    }

    [Fact]
    public async Task RestartDuringCascade_ContinuesAtSameBet()
    {
        var player = await Guest(Game);
        Chance.Next(Chain(wins: 2));
        var first = await Post(player, Paths.SLOT_SPIN).Data();
        await Refused(ErrorCode.NO_BONUS_GAME, Post(player, Paths.GAME_PLAY_BONUS));
        await Restart();

        var second = await Post(player, Paths.SLOT_FREE_SPIN, bet: 10 * TestClient.Bet).Data();
        var step = second.MachineData!.SpinResult;
        Assert.Equal((TestClient.Bet, first.Gateway!.UserBalance + step.WinAmount), (step.LastBet, second.Gateway!.UserBalance));
        var end = (await Post(player, Paths.SLOT_FREE_SPIN).Data()).MachineData!.SpinResult;
        Assert.Equal(first.MachineData!.SpinResult.WinAmount + step.WinAmount, end.TotalWinAmount);
        await Refused(ErrorCode.NO_FREE_SPIN, Post(player, Paths.SLOT_FREE_SPIN));
    }

    private static Task<ResponseData<SpinData<SlotGroup16_MachineDataSpin>>> Post(TestClient player, string path, long bet = TestClient.Bet) =>
        player.Claim<SpinData<SlotGroup16_MachineDataSpin>>(path, new SpinRequestData { Bet = bet });

    private static SpinResult ResultOf(object data) =>
        data is SlotGroup16_MachineDataSpin spin ? spin.SpinResult : ((Cavernlux_MachinePlayMiniGameData)data).SpinResult;

    private static int[] Survivors(SpinResult step, int column) =>
    [
        .. from row in step.ViewReels.Index()
           where !step.WinLines.Any(line => line.Icons.Contains(row.Index * Columns + column))
           select row.Item[column],
    ];
}
