using Protocol.Models;
using Protocol.SlotGroup15;
using Server.Machines;
using Server.Machines.Group15;
using Server.Machines.Rules;
using static Playtesting.HerdrushOutcomes;
using static Protocol.SlotGroup15.Herdrush_Constants;

namespace Server.Tests;

public class HerdrushTests : ServerTest
{
    private const string Game = "slot-15-1";

    private static readonly Machine Rules = new Casino().Find(Game)!;

    [Fact]
    public void HeldWild_IsAloneOnReelAndEquallyLikelyInEachRow()
    {
        const int Spins = 30_000, Reel = 2;
        var draw = new SeededChance(3);
        var state = (HerdrushState)Rules.InitialState with { Bet = TestClient.Bet, Run = FreeRun.Of(8) with { Held = [Reel] } };
        var rows = new int[3];
        for (int spin = 0; spin < Spins; spin++)
        {
            int[] board = Rules.Step(state, new(Move.FreeSpin, TestClient.Bet), draw).State.Board;
            rows[Assert.Single(board.PositionsOf(WILD_SYMBOL_ID), position => position % 6 == Reel) / 6]++;
        }
        Assert.All(rows, count => Assert.InRange(count, 9_700, 10_300));
    }

    [Fact]
    public void TwoWildsOnReelOrMissingJackpot_Throws()
    {
        var model = (HerdrushModel)Rules.Model;
        int[][] free = [[WILD_SYMBOL_ID, 4, 5, 6, WILD_SYMBOL_ID, 7], .. model.Strips[HerdrushModel.FreeStrips][1..]];
        Assert.Throws<InvalidDataException>(() => new Herdrush(model with { Strips = new(model.Strips) { [HerdrushModel.FreeStrips] = free } }));
        Assert.Throws<InvalidDataException>(() => new Herdrush(model with { Jackpots = model.Jackpots[..^1] })); // nobody could enter
    }

    [Fact]
    public async Task RaceAfterRestart_PaysPlaceAndJackpotOnce()
    {
        var player = await Guest(Game);
        Chance.Next(step => step.Outcome.FeaturesStarted == 2, Finish(rank: 2, "MINOR"));
        await player.Claim<SpinData<SlotGroup15_MachineDataSpin>>(Paths.SLOT_SPIN, new { bet = TestClient.Bet }).Data();
        await Refused(ErrorCode.BONUS_GAME_PENDING, player.Spin(path: Paths.SLOT_FREE_SPIN));
        await Restart();
        var before = await player.Balance();

        var race = await Race().Data();
        var states = race.MachineData!.FeatureStates;
        Assert.Equal(before + (75 + 50) * TestClient.Bet, race.Gateway!.UserBalance);
        Assert.Equal((race.Gateway.UserBalance - before, $"{50 * TestClient.Bet}"), (states.BonusGameAmount, race.MachineData.Features[0].Value));
        Assert.Equal((false, 0, 8, WinType.MEGA_WIN), (states.BonusGame, states.FreeSpins, states.TotalFreeSpins, race.WinType));
        await Refused(ErrorCode.NO_BONUS_GAME, Race());

        Task<ResponseData<PlayBonusData<Herdrush_MachinePlayMiniGameData>>> Race() =>
            player.Claim<PlayBonusData<Herdrush_MachinePlayMiniGameData>>(Paths.GAME_PLAY_BONUS);
    }
}
