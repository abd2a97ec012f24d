using Protocol.Models;
using Protocol.SlotGroup10;
using Server.Machines;
using Server.Machines.Group10;
using static Playtesting.TriplumeOutcomes;
using static Protocol.SlotGroup10.SlotConstants;
using SpinResult = Protocol.SlotGroup10.SpinResult;
using Triplume_MachinePlayBonusGameData = Protocol.SlotGroup1.Triplume_MachinePlayBonusGameData;

namespace Server.Tests;

public class TriplumeTests : ServerTest
{
    private const string Game = "slot-10-1";

    private static readonly Machine Rules = new Casino().Find(Game)!;
    private static readonly TriplumeModel Model = (TriplumeModel)Rules.Model;

    [Fact]
    public void EveryResponse_IsDisplayableAndWheelPaysShownPrize()
    {
        const int Steps = 60_000;
        var draw = new SeededChance(5);
        var state = Rules.InitialState;
        HashSet<string> feathers = [];
        for (int step = 0; step < Steps; step++)
        {
            var outcome = Rules.Step(state, new(state.Due(), TestClient.Bet), draw);
            if (state.Due() == Move.Spin)
                CheckSpin(((SlotGroup10_MachineDataSpin)outcome.Describe()).SpinResult, outcome);
            else
                feathers.Add(CheckStop((TriplumeState)state, (Triplume_MachinePlayBonusGameData)outcome.Describe(), outcome));
            state = outcome.State;
        }
        Assert.Equal(24, feathers.Count);
    }

    [Fact]
    public void ModelWithMissingOrDuplicateWheelPrizes_Throws()
    {
        AssertThrows(Model with { Wheel = Model.Wheel with { Red = [10, 12, 14] } }, "yellow segments");
        AssertThrows(Model with { Wheel = Model.Wheel with { Yellow = [20, 20, 28, 30] } }, "only once");

        static void AssertThrows(TriplumeModel model, string message) =>
            Assert.Contains(message, Assert.Throws<InvalidDataException>(() => new Triplume(model)).Message);
    }

    [Fact]
    public async Task WheelAfterRestart_PaysJackpotAndPoolOnce()
    {
        var player = await Guest(Game);
        Chance.Next(Plumes, Feather("JACKPOT", "MINOR"));
        await player.Claim<SpinData<SlotGroup10_MachineDataSpin>>(Paths.SLOT_SPIN, new { bet = TestClient.Bet }).Data();
        await Refused(ErrorCode.BONUS_GAME_PENDING, player.Claim<object>(Paths.SLOT_SPIN, new { bet = TestClient.Bet }));

        await Restart();
        var last = (await player.Post<StartData<SlotGroup10_MachineDataStart>>(Paths.SLOT_START_GAME).Data()).MachineData!.LastSpinResult;
        Assert.True(last.BonusGame);
        Assert.Equal(TestClient.Bet / 100, last.PoolPrize);

        var before = await player.Balance();
        var stop = await Turn().Data();
        Assert.Equal(40 * TestClient.Bet + last.PoolPrize, stop.MachineData!.WinAmount);
        Assert.Equal(before + stop.MachineData.WinAmount, await player.Balance());
        Assert.Equal(0, stop.MachineData.PoolPrize);
        await Refused(ErrorCode.NO_BONUS_GAME, Turn());

        Task<ResponseData<PlayBonusData<Triplume_MachinePlayBonusGameData>>> Turn() =>
            player.Claim<PlayBonusData<Triplume_MachinePlayBonusGameData>>(Paths.GAME_PLAY_BONUS);
    }

    /// <summary>Checks that the spin shows three known symbols in one row, and that only three plumes are marked and start the wheel.</summary>
    private static void CheckSpin(SpinResult spin, Outcome outcome)
    {
        int[] faces = Assert.Single(spin.ViewReels);
        Assert.Equal(3, faces.Length);
        Assert.All(faces, static face => Assert.InRange(face, 0, 8));
        Assert.Equal(Array.TrueForAll(faces, static face => face == SYMBOL_PLUME_ID), spin.bonusGame);
        Assert.Equal(spin.bonusGame ? ["0", "1", "2"] : [], spin.Features.Select(static plume => plume.Value));
        Assert.Equal(outcome.Win > 0, spin.WinLines.Length == 1);
        foreach (var line in spin.WinLines)
        {
            Assert.Equal(Enumerable.Range(0, line.Icons.Length), line.Icons);
            Assert.DoesNotContain(RANDOM_SYMBOL_ID, line.Icons.Select(position => faces[position]));
        }
    }

    /// <returns>The kind and value of the feather on which the wheel has stopped.</returns>
    private static string CheckStop(TriplumeState before, Triplume_MachinePlayBonusGameData stop, Outcome outcome)
    {
        var reward = ((Triplume_MachineStartBonusGameData)Rules.DescribeBonus(before)).WheelReward;
        Assert.Equal((10, 6, 4, 4), (reward.Blue.Length, reward.Red.Length, reward.Yellow.Length, reward.Jackpot.Length));
        var feature = Assert.Single(stop.Features);
        string[] labels = feature.TriggerType switch { "BLUE" => reward.Blue, "RED" => reward.Red, "YELLOW" => reward.Yellow, _ => reward.Jackpot };
        Assert.Single(labels, feature.Value);

        bool isJackpot = feature.TriggerType == "JACKPOT";
        long win = isJackpot ? Model.Jackpot(feature.Value).Bets * before.Bet + before.Pool : long.Parse(feature.Value) * before.Bet;
        Assert.Equal((win, win), (outcome.Win, (long)stop.WinAmount));
        Assert.Equal(isJackpot ? 0 : before.Pool, (long)stop.PoolPrize);
        return feature.TriggerType + feature.Value;
    }
}
