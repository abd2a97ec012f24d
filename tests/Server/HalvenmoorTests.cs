using Playtesting;
using Protocol.SlotGroup7;
using Server.Machines;
using Server.Machines.Group7;
using static Playtesting.HalvenmoorOutcomes;

namespace Server.Tests;

public class HalvenmoorTests : ServerTest
{
    private const string Game = "slot-7-1";
    private const long Bet = TestClient.Bet;

    private static readonly Machine Rules = new Casino().Find(Game)!;
    private static readonly HalvenmoorState Initial = (HalvenmoorState)Rules.InitialState with { Bet = Bet };

    [Theory, InlineData(50_000, 6), InlineData(100_000, 9)]
    public async Task TowerGame_StartsWithMoreCoinsAboveBetThreshold(long bet, int coins)
    {
        var player = await Guest(Game);
        Chance.Next(Coins);
        await player.Claim<SpinData<SlotGroup7_MachineDataSpin>>(Paths.SLOT_SPIN, new { bet }).Data();

        var start = await OpenTower(player);
        Assert.Equal((coins, bet), (start.ListItem.Length, (long)start.StartPrize));
    }

    [Theory, InlineData(0), InlineData(1)]
    public void TowerGame_PaysEachCoinForFloorWhereItStays(int calledFace)
    {
        var draw = new SeededChance(3);
        int roofs = 0;
        for (int games = 0; games < 500; games++)
        {
            MachineState state = InTower(6)(Initial);
            List<MiniGame_7_1_FloorInfo> floors = [];
            long paid = 0;
            while (state.Due() == Move.PlayBonus)
            {
                var step = Rules.Step(state, new(Move.PlayBonus, Bet, calledFace), draw);
                var flip = ((MiniGame_7_1_PlayGameMachineData)step.Describe()).MiniGameData;
                Assert.All(flip.ListItem, coin => Assert.Equal(coin.Flip != calledFace, coin.Active));
                floors.AddRange(flip.FloorInfo);
                paid += step.Win;
                state = step.State;
            }
            Assert.Equal(6, floors.Sum(floor => floor.MatchItems));
            Assert.Equal(Bet * floors.Sum(floor => floor.Multiply * floor.MatchItems), paid);
            roofs += floors[^1].MatchItems;
        }
        Assert.InRange(roofs, 3, 24); // one coin in 256 reaches the roof
    }

    [Fact]
    public async Task RestartDuringTowerGame_KeepsFloorsAndFreeSpins()
    {
        var player = await Guest(Game);
        await Server.ActFor(player.User.Id, call => StateTable.Save(call, Game, InTower(2, 4, 0)(InSeries(left: 3)(Initial))));
        var before = await player.Balance();
        foreach (object body in new object[] { new { flip = 2 }, new { flip = -1 }, new { bet = 0 } })
            await Refused(ErrorCode.INVALID_CHOICE, Flip(body));
        await Refused(ErrorCode.BONUS_GAME_PENDING, player.Spin());

        await Restart();
        var start = await OpenTower(player);
        Assert.Equal((2, 2, 4), (start.RoundIndex, start.ListItem.Length, start.FloorInfo[0].MatchItems));
        Chance.Next(PaysTower(4 * 1 + 2 * 3));
        Assert.True((await Flip(new { flip = 1, isCheat = true, bet = 100 * Bet }).Data()).MachineData!.MiniGameData.IsFinal);
        await Refused(ErrorCode.NO_BONUS_GAME, Flip(new { flip = 1 }));

        Chance.Next(Outcomes.Nothing);
        var next = await player.Claim<SpinData<SlotGroup7_MachineDataSpin>>(Paths.SLOT_SPIN, new { bet = Bet }).Data();
        Assert.Equal(2, next.MachineData!.SpinResult.FreeSpins);
        Assert.Equal(before + 10 * Bet, await player.Balance());

        Task<ResponseData<PlayBonusData<MiniGame_7_1_PlayGameMachineData>>> Flip(object body) =>
            player.Claim<PlayBonusData<MiniGame_7_1_PlayGameMachineData>>(Paths.GAME_PLAY_BONUS, body);
    }

    private static async Task<MiniGame_7_1_StartGameData> OpenTower(TestClient player) =>
        (await player.Claim<StartBonusData<MiniGame_7_1_StartGameData>>(Paths.GAME_START_BONUS).Data()).MachineData!;
}
