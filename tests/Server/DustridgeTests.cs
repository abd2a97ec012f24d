using Protocol.Models;
using Protocol.SlotGroup3;
using Server.Machines;
using Server.Machines.Group3;
using static Playtesting.DustridgeOutcomes;
using static Protocol.SlotGroup3.FeatureConstants;
using static Protocol.SlotGroup3.SlotConstants;

namespace Server.Tests;

public class DustridgeTests : ServerTest
{
    private const string Game = "slot-3-1";

    private static readonly int[] RowsOfReels = [3, 4, 5, 4, 3];
    private static readonly Machine Rules = new Casino().Find(Game)!;
    private static readonly DustridgeModel Model = (DustridgeModel)Rules.Model;

    [Theory]
    [InlineData(0, 1)]
    [InlineData(2, 3)]
    [InlineData(4, 5)]
    [InlineData(5, 5)]
    public void EveryResponse_IsDisplayableAndAddsUpToPaidWin(int betLevel, int litWheels)
    {
        const int Steps = 60_000;
        long[] bets = [10_000, 20_000, 50_000, 100_000, 200_000, 500_000];
        var draw = new SeededChance((ulong)betLevel);
        var state = Rules.InitialState;
        HashSet<string> turned = [];
        for (int step = 0; step < Steps; step++)
        {
            var outcome = Rules.Step(state, new(state.Due(), bets[betLevel]), draw);
            if (state.Due() == Move.Spin)
                turned.UnionWith(CheckSpin(((SlotGroup3_MachineDataSpin)outcome.Describe()).SpinResult, outcome));
            else
                CheckPick((Dustridge_MachineDataPlayBonusGame)outcome.Describe(), outcome);
            state = outcome.State;
        }
        Assert.Equal(CoinKinds[..litWheels].Order(), turned.Order());
    }

    [Fact]
    public void ModelWithUnequalWheelPayoutsOrTwoDynamitesOnReel_Throws()
    {
        WheelModel[] richer = [Model.CoinWheels[0] with { Values = [500, 95, 70, 105, 85, 75, 90] }, .. Model.CoinWheels[1..]];
        AssertThrows(Model with { CoinWheels = richer }, "pay alike");
        int[][] strips = [[SYMBOL_SCATTER_ID, 4, SYMBOL_SCATTER_ID, 5, 6, 7], .. Model.Strips[MachineModel.PaidStrips][1..]];
        AssertThrows(Model with { Strips = new() { [MachineModel.PaidStrips] = strips } }, "two sticks");

        static void AssertThrows(DustridgeModel model, string message) =>
            Assert.Contains(message, Assert.Throws<InvalidDataException>(() => new Dustridge(model)).Message);
    }

    [Fact]
    public async Task RestartDuringGoldLock_KeepsPicksAndPaysOnce()
    {
        var player = await Guest(Game);
        Chance.Next(Dynamite);
        var spin = (await player.Claim<SpinData<SlotGroup3_MachineDataSpin>>(Paths.SLOT_SPIN, new { bet = TestClient.Bet }).Data())
            .MachineData!.SpinResult;
        var before = await player.Balance();
        await Refused(ErrorCode.BONUS_GAME_PENDING, player.Claim<object>(Paths.SLOT_SPIN, new { bet = TestClient.Bet }));

        var picked = await Pick().Data();
        await Restart();
        var start = (await player.Post<StartData<SlotGroup3_MachineDataStart>>(Paths.SLOT_START_GAME).Data()).MachineData!.LastSpinResult;
        Assert.Equal((true, spin.GoldLockPick, 1), (start.GoldLockBonus, start.GoldLockPick, start.CurrentGoldLockPick));
        Assert.Equal(picked.MachineData!.FeatureStates[0].WheelValuesData[0].name, Assert.Single(start.FeatureStates[0].Values).Name);

        for (int pick = 1; pick < spin.GoldLockPick; pick++)
        {
            Assert.Equal((before, ""), (await player.Balance(), picked.MachineData!.TotalBonusAmount));
            picked = await Pick().Data();
        }
        Assert.Equal(picked.MachineData!.TotalBonusAmount, $"{picked.Gateway!.UserBalance - before}");
        await Refused(ErrorCode.NO_BONUS_GAME, Pick());

        Task<ResponseData<PlayBonusData<Dustridge_MachineDataPlayBonusGame>>> Pick() =>
            player.Claim<PlayBonusData<Dustridge_MachineDataPlayBonusGame>>(Paths.GAME_PLAY_BONUS);
    }

    /// <returns>The kinds of wheels that the spin's coins turn.</returns>
    private static IEnumerable<string> CheckSpin(SpinResult spin, Outcome outcome)
    {
        int[] cells = [.. spin.ViewReels.SelectMany(static row => row)];
        var real = Enumerable.Range(0, 25).Where(position => position / 5 < RowsOfReels[position % 5]);
        Assert.Equal(real, Enumerable.Range(0, cells.Length).Where(position => cells[position] != SYMBOL_EMPTY));
        Assert.Empty(spin.WinLines.SelectMany(static line => line.Icons).Except(real));
        Assert.Equal(spin.Features.Length, spin.Features.DistinctBy(static feature => feature.TriggerId).Count());

        int[] coins = PositionsOf(SYMBOL_COIN_ID), dynamite = PositionsOf(SYMBOL_SCATTER_ID);
        var wheels = spin.Features.Where(static feature => feature.TargetType == FEATURE_TARGET_TYPE_LOCK_BONUS).ToArray();
        Assert.Equal(coins.Length > 1 ? coins : [], wheels.Select(static wheel => wheel.TriggerId));
        Assert.Equal(dynamite.Length > 2 ? dynamite.Length + 1 : 0, spin.GoldLockPick);
        Assert.Equal(spin.GoldLockBonus, spin.GoldLockPick > 0);

        long points = wheels.Sum(static wheel => PointsOf(wheel.Value, Model.CoinWheels.Single(kind => kind.Id == wheel.TriggerType).Values));
        long ways = outcome.Parts.Single(static part => part.Part == PartFigures.Ways).Win;
        Assert.Equal(spin.WinAmount, ways + spin.TotalBet / 50 * points);
        return wheels.Select(static wheel => wheel.TriggerType);

        int[] PositionsOf(int symbol) => [.. Enumerable.Range(0, cells.Length).Where(position => cells[position] == symbol)];
    }

    /// <summary>Returns how many points a wheel's value is worth, each 1/50 of the bet. Fails if the wheel does not show the value.</summary>
    private static int PointsOf(string value, int[] segments) =>
        value == WIN_ALL ? segments.Sum() : segments.Single(segment => $"{segment}" == value);

    private static void CheckPick(Dustridge_MachineDataPlayBonusGame pick, Outcome outcome)
    {
        var stones = pick.FeatureStates[0].WheelValuesData;
        int[] sums = [.. Model.StoneWheels.Select(wheel =>
        {
            int[] shown = [.. stones.Where(stone => stone.name == wheel.Id).Select(static stone => stone.value)];
            bool fits = shown.Length <= 3 && shown.Distinct().Count() == shown.Length && !shown.Except(wheel.Values).Any();
            Assert.True(fits, $"{wheel.Id} stones with the values {string.Join(", ", shown)}");
            return shown.Sum();
        })];
        long total = outcome.State.Bet / 50 * (sums[0] + sums[1]) * Math.Max(1, sums[2]);
        Assert.Equal(pick.TotalBonusAmount == "" ? 0 : total, outcome.Win);
        Assert.Equal(pick.TotalBonusAmount, outcome.State.Due() == Move.Spin ? $"{total}" : "");
    }
}
