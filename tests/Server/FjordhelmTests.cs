using Protocol.Models;
using Protocol.SlotGroup9;
using Server.Machines;
using Server.Machines.Group9;
using static Playtesting.FjordhelmOutcomes;

namespace Server.Tests;

public class FjordhelmTests : ServerTest
{
    private const string Game = "slot-9-1";
    private const long Bet = TestClient.Bet;

    private static readonly Machine Rules = new Casino().Find(Game)!;
    private static readonly FjordhelmModel Model = (FjordhelmModel)Rules.Model;
    private static readonly FjordhelmState Initial = (FjordhelmState)Rules.InitialState with { Bet = Bet };

    [Fact]
    public void LineThroughBurningShield_AwardsFreeSpins()
    {
        var draw = new SeededChance(5);
        HashSet<string> seen = [];
        for (int spins = 0; spins < 20_000; spins++)
        {
            var spin = ((SlotGroup9_MachineDataSpin)Rules.Step(Initial, new(Move.Spin, Bet), draw).Describe()).SpinResult;
            int fire = Array.IndexOf([.. spin.ViewReels.SelectMany(row => row)], SlotConstants.SLOT_SYMBOL_WILD2_ID);
            bool isWon = spin.WinLines.Any(line => line.Icons.Contains(fire));
            Assert.Equal((isWon, isWon ? 8 : 0), (spin.IsFreeSpin, spin.FreeSpins));
            if (isWon)
                Assert.Equal(spin.WinAmount > Bet ? spin.WinAmount : Bet, spin.RepeatWin);
            if (fire >= 0)
                seen.Add(!isWon ? "idle" : spin.WinAmount > Bet ? "large" : "small");
        }
        Assert.Equal(3, seen.Count);
    }

    [Fact]
    public async Task FreeSpinsWonDuringFreeSpins_AreQueuedWithOwnRepeatWin()
    {
        var player = await GuestWithState(InSeries(left: 1, repeatWin: 70_000, won: 200_000, waiting: 30_000));
        var before = await player.Balance();
        Chance.Next(step => step.Begins(PartFigures.FreeSpins) && step.Outcome.FeaturesStarted == 1, Wilds(2));

        var last = (await Spin()).MachineData!.SpinResult;
        Assert.Equal((0, 200_000 + last.WinAmount), (last.FreeSpins, last.FreeSpinAmount));
        Assert.Equal([30_000, LineWins(last) > Bet ? LineWins(last) : Bet], last.FreeSpinQueue.Select(series => series.RepeatWin));

        await Restart();
        var next = (await Spin()).MachineData!.SpinResult;
        Assert.Equal(LineWins(next) + 2 * 30_000, next.WinAmount);
        Assert.Equal((7, next.WinAmount, 1), (next.FreeSpins, next.FreeSpinAmount, next.FreeSpinQueue.Length));
        Assert.Equal(before + last.WinAmount + next.WinAmount, await player.Balance());

        Task<SpinData<SlotGroup9_MachineDataSpin>> Spin() =>
            player.Claim<SpinData<SlotGroup9_MachineDataSpin>>(Paths.SLOT_SPIN, new { bet = 5 * Bet }).Data();

        static LargeNumber LineWins(SpinResult spin) => spin.WinLines.Aggregate((LargeNumber)0, (sum, line) => sum + line.WinAmount);
    }

    [Fact]
    public async Task RestartDuringEggPick_KeepsOpenedEggsAndPaysOnce()
    {
        var player = await GuestWithState(state => InCave()(state) with { Bet = 5 * Bet });
        var before = await player.Balance();
        foreach (int position in new[] { 4, 0, 9 })
            Assert.False((await Pick(new { position }).Data()).MachineData!.IsCompleted);
        foreach (object body in new object[] { new { position = 4 }, new { position = 28 }, new { position = -1 }, new { bet = 0 } })
            await Refused(ErrorCode.INVALID_CHOICE, Pick(body));
        await Refused(ErrorCode.BONUS_GAME_PENDING, player.Spin());

        await Restart();
        var start = (await player.Claim<StartBonusData<Fjordhelm_MachineStartBonusGameData>>(Paths.GAME_START_BONUS).Data()).MachineData!;
        Assert.Equal([(4, 16), (0, 12), (9, 16)], start.BonusSymbols.Select(egg => (egg.Position, egg.Value)));
        Assert.Equal(before, await player.Balance());

        var last = await Pick(new { position = 14 }).Data();
        Assert.Equal((true, start.JackpotAmount.Mega, WinType.MEGA_WIN), (last.MachineData!.IsCompleted, last.MachineData.WinAmount, last.WinType));
        await Refused(ErrorCode.NO_BONUS_GAME, Pick(new { position = 19 }));
        Assert.Equal(before + 300 * 5 * Bet, await player.Balance());

        Task<ResponseData<PlayBonusData<Fjordhelm_MachinePlayBonusGameData>>> Pick(object body) =>
            player.Claim<PlayBonusData<Fjordhelm_MachinePlayBonusGameData>>(Paths.GAME_PLAY_BONUS, body);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(27, -2)]
    public void JackpotOdds_MatchPayTableForAnyPickOrder(int first, int stride)
    {
        const int Games = 60_000;
        var draw = new SeededChance(11);
        var winners = Enumerable.Range(0, Games).CountBy(_ =>
        {
            var clutch = Clutch.Lay(Model, draw);
            for (int position = first; clutch.Winner == null; position += stride)
                clutch = clutch.Open(position);
            return clutch.Winner.Value;
        }).ToDictionary();

        foreach (var jackpot in Model.Jackpots)
        {
            double expected = Games * Model.ChanceOf(jackpot);
            Assert.Equal(expected, winners[jackpot.Symbol!.Value], tolerance: 4 * Math.Sqrt(expected));
        }
    }

    private async Task<TestClient> GuestWithState(Func<FjordhelmState, FjordhelmState> change)
    {
        var player = await Guest(Game);
        await Server.ActFor(player.User.Id, call => StateTable.Save(call, Game, change(Initial)));
        return player;
    }
}
