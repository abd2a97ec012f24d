using Protocol.Models;
using Protocol.SlotGroup1;
using Server.Machines;
using Server.Machines.Group1;
using static Playtesting.Group1Outcomes;
using static Playtesting.OlymvarOutcomes;

namespace Server.Tests;

public class OlymvarTests : ServerTest
{
    private const string Game = "slot-1-2";
    private const long Pool = 30_000;

    private static readonly Machine Rules = new Casino().Find(Game)!;

    [Fact]
    public void StatedReturnAndOdds_MatchExactCalculation()
    {
        var model = (OlymvarModel)Rules.Model;
        new Group1Formula(model).AssertFigures(meanMultiplier: 3 * model.Pots.Average() + 1);
    }

    [Fact]
    public async Task RestartBetweenPicks_KeepsPicksAndPaysAfterThird()
    {
        var player = await Guest(Game);
        var full = MeterFull(size: 80, Pool)((Group1State)Rules.InitialState with { Bet = TestClient.Bet });
        await Server.ActFor(player.User.Id, call => StateTable.Save(call, Game, full));
        var before = await player.Balance();
        Chance.Next(Pots(4, 9, 1));

        string id = TestClient.NewId();
        await Pick(id).Data();
        await Pick(id).Data(); // a repeated request is no further pick
        var second = await Pick().Data();
        Assert.Equal((1, before, WinType.NONE), (second.MachineData!.RemainingPicks, second.Gateway!.UserBalance, second.WinType));
        await Refused(ErrorCode.BONUS_GAME_PENDING, player.Spin());

        await Restart();
        var start = (await player.Claim<StartBonusData<OlymvarMachineDataStartBonus>>(Paths.GAME_START_BONUS).Data()).MachineData!;
        Assert.Equal(("30000", 3, 1), (start.PrizePools, start.MaxPicks, start.RemainingPicks));
        Assert.Equal([4, 9], start.PickedList.Select(pick => pick.Multiplier));

        var last = await Pick().Data();
        Assert.Equal(("30000", 15, "450000"), (last.MachineData!.Amount, last.MachineData.finalMultiplier, last.MachineData.TotalWin));
        Assert.Equal((before + 450_000, WinType.SUPER_WIN), (last.Gateway!.UserBalance, last.WinType));
        await Refused(ErrorCode.NO_BONUS_GAME, Pick());

        Task<ResponseData<PlayBonusData<OlymvarMachineDataPlayBonus>>> Pick(string? requestId = null) =>
            player.Post<PlayBonusData<OlymvarMachineDataPlayBonus>>(Paths.GAME_PLAY_BONUS, null, requestId ?? TestClient.NewId());
    }
}
