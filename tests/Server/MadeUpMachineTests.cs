using Protocol.Models;
using Server.Machines;
using Response = Protocol.SpinData<Server.Tests.MadeUpData>;

namespace Server.Tests;

/// <summary>Checks choices, stakes and the rules that machines share, with the real server.</summary>
public class MadeUpMachineTests : ServerTest
{
    private const string Game = "made-up";

    private static readonly Casino Casino = new Casino().With(Game, new MadeUpMachine());

    protected override ServerOptions Options => base.Options with { Casino = Casino };

    [Fact]
    public async Task StartGame_ReturnsRaggedBoardAndExtraKeys()
    {
        var player = await Guest(Game);
        var entry = await player.Claim<StartData<MadeUpData>>(Paths.SLOT_START_GAME);

        Assert.True(entry.Data!.MachineData!.ViewReels is [_, _, [18, not 18, 18]]);
        Assert.Equal("""{"bets":5}""", entry.RawData!.Value.GetProperty("jackpotPrize").ToString());
        Assert.Equal(12, Json.Read<MadeUpModel>(entry.Data.Model!.Value).Ways);
    }

    [Fact]
    public async Task BoughtBonusGame_CostsPriceAndSurvivesRestarts()
    {
        var player = await Guest(Game);
        await player.Spin(path: Paths.SLOT_SPIN.Replace("{game}", TestClient.Game)).Data(); // on another machine, which adds nothing to this pool
        Chance.Next(step => step.BetsWon == 0);
        var before = (await player.Info().Data()).Coin;
        var step = await player.Claim<Response>(Paths.SLOT_SPIN, new { bet = 20_000, isPurchase = true }).Data();
        Assert.Equal((before - 140_000, 1400), (step.Gateway!.UserBalance, step.MachineData!.Pool));
        await Refused(ErrorCode.BONUS_GAME_PENDING, player.Claim<Response>(Paths.SLOT_SPIN, new { bet = 20_000 }));

        while (step.MachineData!.Held!.HasRespinsLeft)
        {
            await Restart();
            var opened = await player.Claim<Response>(Paths.GAME_START_BONUS).Data();
            Assert.Equal(step.MachineData.ViewReels, opened.MachineData!.ViewReels);
            step = await player.Claim<Response>(Paths.GAME_PLAY_BONUS, new { bet = 500_000 }).Data();
        }

        Assert.Equal(before - 140_000 + step.MachineData.Held.Total * 200, step.Gateway!.UserBalance);
        Assert.Equal(step.Gateway.UserBalance, Audit.Of(Folder, player.User.Id, Casino).Balance);
    }

    [Fact]
    public async Task BonusPurchase_RequiresEnoughCoinsAndAgreedPrice()
    {
        var player = await Guest(Game);
        Sql("UPDATE players SET coins = '69999'");
        Chance.Next(Outcomes.Nothing);

        await Refused(ErrorCode.NOT_ENOUGH_COINS, player.Claim<Response>(Paths.SLOT_SPIN, new { bet = 10_000, isPurchase = true }));
        await Refused(ErrorCode.NOT_ENOUGH_COINS, player.Claim<Response>(Paths.SLOT_SPIN, new { bet = 10_000, isPurchase = true, price = 70_000 }));
        await Refused(ErrorCode.PRICE_CHANGED, player.Claim<Response>(Paths.SLOT_SPIN, new { bet = 10_000, isPurchase = true, price = 60_000 }));
        Assert.Equal(1, Chance.Remaining);
    }

    [Fact]
    public async Task ChosenFreeSpins_RunOnAnyEndpointAndPayAtEnd()
    {
        var player = await Guest(Game);
        Chance.Next(step => step.Begins(PartFigures.FreeSpins) && step.Outcome.FeaturesStarted == 1);
        var before = (await player.Claim<Response>(Paths.SLOT_SPIN, new { bet = 10_000 }).Data()).Gateway!.UserBalance;

        await Refused(ErrorCode.BONUS_GAME_PENDING, player.Claim<Response>(Paths.GAME_PLAY_BONUS));
        await Refused(ErrorCode.INVALID_CHOICE, player.Claim<Response>(Paths.GAME_START_BONUS));
        await Refused(ErrorCode.INVALID_CHOICE, player.Claim<Response>(Paths.GAME_START_BONUS, new { freeSpins = 50 }));
        await Refused(ErrorCode.BAD_REQUEST, player.Claim<Response>(Paths.GAME_START_BONUS, new { freeSpins = "many" }));
        await player.Claim<Response>(Paths.GAME_START_BONUS, new { freeSpins = 6 }).Data();
        Assert.Equal(6, (await player.Claim<Response>(Paths.GAME_START_BONUS, new { freeSpins = 2 }).Data()).MachineData!.Run!.Total);

        Chance.Next(step => step.BetsWon == 1.6, times: 6); // the most that one spin can win
        string[] endpoints = [Paths.SLOT_SPIN, Paths.SLOT_FREE_SPIN, Paths.GAME_PLAY_BONUS];
        for (int spin = 1; spin <= 6; spin++)
        {
            var step = await player.Claim<Response>(endpoints[spin % 3], new { bet = 500_000, isPurchase = true }).Data();
            Assert.Equal(spin < 6 ? (before, WinType.NONE) : (before + 96_000, WinType.BIG_WIN), (step.Gateway!.UserBalance, step.WinType));
        }
        Assert.Equal(8, Audit.Of(Folder, player.User.Id, Casino).RequestIds.Count);
    }

    [Fact]
    public async Task JackpotPool_GrowsWithStakesAndIsPaidOnlyByGrand()
    {
        var player = await Guest(Game);
        Chance.Next(Alone("MINI"), Alone("GRAND"));
        var mini = await player.Claim<Response>(Paths.SLOT_SPIN, new { bet = 100_000 }).Data();
        var grand = await player.Claim<Response>(Paths.SLOT_SPIN, new { bet = 10_000 }).Data();

        Assert.Equal((10_400_000, 1000), (mini.Gateway!.UserBalance, mini.MachineData!.Pool));
        Assert.Equal((10_390_000 + 500_000 + 1100, 0), (grand.Gateway!.UserBalance, grand.MachineData!.Pool));

        static Predicate<Trial> Alone(string jackpot) =>
            step => step.Begins(jackpot) && step.Outcome is { FeaturesStarted: 0, Parts: [{ Win: 0 }, ..] };
    }
}
