using Protocol.Models;
using Protocol.SlotGroup8;
using Server.Machines;
using Server.Machines.Group8;
using static Playtesting.GlacemintOutcomes;
using static Protocol.SlotGroup8.SlotConstants;
using Response = Protocol.SpinData<Protocol.SlotGroup8.SlotGroup8_MachineDataSpin>;

namespace Server.Tests;

public class GlacemintTests : ServerTest
{
    private const long Bet = 10_000;

    private static readonly Machine Rules = new Casino().Find(GameId)!;

    /// <summary>Checks that the client can draw every response: sellers cover two cells, wilds a whole reel, and at most three bells land.</summary>
    [Fact]
    public void EveryResponse_IsDisplayableAndCountsCubesOverTenSpins()
    {
        const int Spins = 60_000;
        var draw = new SeededChance(8);
        var state = Rules.InitialState;
        int[] glasses = new int[5];
        int turn = 0;
        int[] runs = new int[3];
        for (int spins = 0; spins < Spins; spins++)
        {
            var spin = Play(new(Move.Spin, Bet));
            AssertPaidSpin(spin);
            if (state.Due() != Move.StartBonus)
                continue;
            int choice = spins % 3;
            runs[choice]++;
            int size = Rules.Choices(state)[choice];
            state = Rules.Step(state, new(Move.StartBonus, Bet, size), draw).State;
            for (int left = size - 1; left >= 0; left--)
                AssertFreeSpin(Play(new(Move.FreeSpin, Bet)), size, left, wildReels: 3 - choice);
            Assert.Equal(Move.Spin, state.Due());
        }
        Assert.DoesNotContain(0, runs);

        SpinResult Play(Call call)
        {
            var outcome = Rules.Step(state, call, draw);
            state = outcome.State;
            var spin = ((SlotGroup8_MachineDataSpin)outcome.Describe()).SpinResult;
            Assert.Equal(outcome.Win, spin.WinLines.Aggregate((LargeNumber)0, (sum, line) => sum + line.WinAmount));
            Assert.All(Columns(spin), AssertWholeSellers);
            return spin;
        }

        void AssertPaidSpin(SpinResult spin)
        {
            int bells = spin.ViewReels.Sum(row => row.Count(id => id == SCATTER_SYMBOL_ID));
            var features = spin.FeatureState;
            Assert.InRange(bells, 0, 3);
            Assert.Equal((bells == 3, 0), (features.FeatureFreeSpin, features.TotalFreeSpins));
            Assert.DoesNotContain(WILD_SYMBOL_ID, spin.ViewReels.SelectMany(row => row));

            turn = turn % 10 + 1;
            if (turn == 1)
                Array.Clear(glasses);
            foreach (var cube in spin.Features)
            {
                Assert.Equal(DICE_SYMBOL_ID, spin.ViewReels[cube.Position / 5][cube.Position % 5]);
                glasses[cube.Position % 5] = Math.Min(2, glasses[cube.Position % 5] + 1);
            }
            var cubes = features.ColDice;
            Assert.Equal(turn, features.SpinTurn);
            Assert.Equal(string.Concat(glasses), $"{cubes.Col1}{cubes.Col2}{cubes.Col3}{cubes.Col4}{cubes.Col5}");
        }
    }

    [Fact]
    public async Task ChangingBet_KeepsGlassesAndTurnsOfEachBet()
    {
        var player = await Guest(GameId);
        await SetState(player, Cycle(turn: 9, cubes: [2, 2, 2, 2, 2]));

        Assert.Equal((1, 0), await Spin(bet: 5 * Bet));
        Assert.Equal((2, 0), await Spin(bet: 5 * Bet));
        await Restart();
        Assert.Equal((10, 2), await Spin(Bet));
        Assert.Equal((3, 0), await Spin(bet: 5 * Bet));
        Assert.Equal((1, 0), await Spin(Bet));

        async Task<(int, int)> Spin(long bet)
        {
            Chance.Next(step => ResultOf(step).Features is []);
            var features = (await player.Claim<Response>(Paths.SLOT_SPIN, new { bet }).Data()).MachineData!.SpinResult.FeatureState;
            return (features.SpinTurn, features.ColDice.Col3);
        }
    }

    [Fact]
    public async Task FreeSpinChoice_MustBeOfferedAndSurvivesRestart()
    {
        var player = await Guest(GameId);
        Chance.Next(Bells);
        var before = (await player.Claim<Response>(Paths.SLOT_SPIN, new { bet = Bet }).Data()).Gateway!.UserBalance;
        foreach (object body in new object[] { new { freeSpins = 6 }, new { freeSpins = 0 }, new { freeSpins = -5 }, new { } })
            await Refused(ErrorCode.INVALID_CHOICE, player.Claim<Response>(Paths.GAME_START_BONUS, body));
        await Refused(ErrorCode.BONUS_GAME_PENDING, player.Claim<Response>(Paths.SLOT_SPIN, new { bet = Bet }));
        await Restart();
        Assert.Equal((true, 0, before), await Entry());

        await player.Claim<Response>(Paths.GAME_START_BONUS, new { freeSpins = 5 }).Data();
        Assert.Equal((true, 5, before), await Entry());
        for (int left = 4; left >= 0; left--)
        {
            await Restart();
            var spin = await player.Claim<Response>(Paths.GAME_PLAY_BONUS).Data();
            Assert.Equal((left, 5), (spin.MachineData!.SpinResult.FeatureState.FreeSpins, spin.MachineData.SpinResult.FeatureState.TotalFreeSpins));
            Assert.Equal(before + spin.MachineData.SpinResult.FeatureState.FreeSpinsAmount, spin.Gateway!.UserBalance);
        }
        Assert.Equal((false, 0, await player.Balance()), await Entry());
        await Refused(ErrorCode.NO_BONUS_GAME, player.Claim<Response>(Paths.GAME_PLAY_BONUS));

        async Task<(bool, int, LargeNumber)> Entry()
        {
            var entry = await player.Claim<StartData<SlotGroup8_MachineDataStart>>(Paths.SLOT_START_GAME).Data();
            var features = entry.MachineData!.LastSpinResult.FeatureState;
            return (features.FeatureFreeSpin, features.TotalFreeSpins, entry.Gateway!.UserBalance);
        }
    }

    [Theory]
    [InlineData("base", new[] { 1, 2, EXTEND_SYMBOL_ID, 3, 4 })]
    [InlineData("base", new[] { EXTEND_SYMBOL_ID, 1, 2, 3, EXTEND_SYMBOL_ID, EXTEND_SYMBOL_ID })]
    [InlineData("base", new[] { 1, 2, WILD_SYMBOL_ID, 3, 4 })]
    [InlineData("base", new[] { SCATTER_SYMBOL_ID, 1, SCATTER_SYMBOL_ID, 2, 3 })]
    [InlineData("free5", new[] { 1, 2, DICE_SYMBOL_ID, 3, 4 })]
    public void StripThatGameCannotDisplay_Throws(string mode, int[] strip)
    {
        var model = (GlacemintModel)Rules.Model;
        int[][] strips = [strip, .. model.Strips[mode][1..]];
        Assert.Throws<InvalidDataException>(() => new Glacemint(model with { Strips = new(model.Strips) { [mode] = strips } }));
    }

    private static void AssertFreeSpin(SpinResult spin, int size, int left, int wildReels)
    {
        var features = spin.FeatureState;
        Assert.Equal((size, left, 0), (features.TotalFreeSpins, features.FreeSpins, spin.Features.Length));
        int[][] wild = [.. Columns(spin).Where(column => column.Contains(WILD_SYMBOL_ID))];
        Assert.Equal(wildReels, wild.Length);
        Assert.All(wild, column => Assert.All(column, id => Assert.Equal(WILD_SYMBOL_ID, id)));
        Assert.DoesNotContain(WILD_SYMBOL_ID, Columns(spin)[0]);
        Assert.DoesNotContain(SCATTER_SYMBOL_ID, spin.ViewReels.SelectMany(row => row));
    }

    /// <summary>Checks that every seller in this column covers two cells, unless the board's edge cuts it off.</summary>
    private static void AssertWholeSellers(int[] column)
    {
        string cells = string.Concat(column.Select(id => id == EXTEND_SYMBOL_ID ? 'T' : '.'));
        string inside = cells.TrimStart('T') is var rest && cells.Length - rest.Length <= 2 ? rest.TrimEnd('T') : cells;
        Assert.True(rest.Length - inside.Length <= 2 && inside.Split('.').All(run => run.Length is 0 or 2), cells);
    }

    private static int[][] Columns(SpinResult spin) => [.. Enumerable.Range(0, 5).Select(reel => spin.ViewReels.Select(row => row[reel]).ToArray())];

    private Task SetState(TestClient player, Func<GlacemintState, GlacemintState> change) =>
        Server.ActFor(player.User.Id, call => StateTable.Save(call, GameId, change((GlacemintState)Rules.InitialState)));
}
