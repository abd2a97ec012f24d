using Protocol.Models;
using Protocol.SlotGroup5;
using Server.Machines;
using static Playtesting.GiftOutcomes;
using static Protocol.SlotGroup5.FeatureConstants;

namespace Server.Tests;

public class Group5Tests : ServerTest
{
    [Theory]
    [InlineData("slot-5-1", 10)]
    [InlineData("slot-5-2", 8)]
    [InlineData("slot-5-3", 12)]
    public async Task GiftsInFreeSpins_PayAnnouncedValueWithLastSpin(string game, int spins)
    {
        const long Bet = 5 * TestClient.Bet;
        var model = (Group5Model)new Casino().Find(game)!.Model;
        var player = await Guest(game);
        await Refused(ErrorCode.NO_BONUS_GAME, Open());
        Chance.Next([FreeSpins, Brings(lines: true, gifts: 2, jackpot: "MINI"), .. Enumerable.Repeat(Blank, spins - 1)]);

        var paid = await player.Claim<SpinData<SlotGroup5_MachineDataSpin>>(Paths.SLOT_SPIN, new { bet = Bet }).Data();
        Assert.Equal(3, paid.MachineData!.SpinResult.Features.Count(feature => feature.TargetType == FEATURE_SANTA_GIFT));
        var opening = (await Open().Data()).MachineData!;
        Assert.Equal(spins, opening.TotalFreeSpins);
        Assert.Contains((long)opening.SymbolReward, model.Gifts.ValueInRun.Values.Select(units => model.Coins(units, Bet)));

        await Restart();
        var before = await player.Balance();
        var first = (await Free().Data()).MachineData!.SpinResult;
        long jackpot = model.Jackpot("MINI").Bets * Bet;
        Assert.Equal([$"{opening.SymbolReward}", $"{opening.SymbolReward}", $"{jackpot}"], first.Features.Select(feature => feature.Value));
        Assert.Equal(first.WinAmount + opening.SymbolReward * 2 + jackpot, first.FreeSpinAmount);
        for (int spin = 2; spin < spins; spin++)
            Assert.Equal(before, (await Free().Data()).Gateway!.UserBalance);

        var last = await Free().Data();
        Assert.Equal(before + first.FreeSpinAmount, last.Gateway!.UserBalance - last.Gateway.QuestReward);
        await Refused(ErrorCode.NO_BONUS_GAME, Free());

        Task<ResponseData<StartBonusData<Snowglade_MachineStartBonusGameData>>> Open() =>
            player.Claim<StartBonusData<Snowglade_MachineStartBonusGameData>>(Paths.GAME_START_BONUS);

        Task<ResponseData<SpinData<SlotGroup5_MachineDataSpin>>> Free() => player.Claim<SpinData<SlotGroup5_MachineDataSpin>>(Paths.GAME_PLAY_BONUS);
    }

    [Theory]
    [InlineData("scatter")]
    [InlineData("four jackpots")]
    public void InvalidModel_ReportsError(string message)
    {
        var model = (Group5Model)new Casino().Find("slot-5-1")!.Model;
        var faulty = message == "scatter"
            ? model with { FreeSpins = model.FreeSpins with { Strips = MachineModel.PaidStrips } }
            : model with { Jackpots = model.Jackpots[1..] };
        Assert.Contains(message, Assert.Single(faulty.FindErrors()));
    }
}
