using Playtesting;
using Protocol.Models;
using Protocol.SlotGroup6;
using Server.Machines;
using Server.Machines.Group6;
using static Playtesting.QuetzoraOutcomes;
using static Protocol.SlotGroup6.SlotConstants;

namespace Server.Tests;

public class QuetzoraTests : ServerTest
{
    private const string Game = "slot-6-1";
    private const long Bet = TestClient.Bet;

    private static readonly Machine Rules = new Casino().Find(Game)!;
    private static readonly QuetzoraModel Model = (QuetzoraModel)Rules.Model;
    private static readonly QuetzoraState Initial = (QuetzoraState)Rules.InitialState with { Bet = Bet };

    [Fact]
    public void Bingo_PaysAtAverageBetAndDrawsNewCard()
    {
        var outcome = Step(WithBalls(5, 6, 7, 8)(Initial), WinsBingo, bet: 6 * Bet);

        var spin = ((SlotGroup6_MachineDataSpin)outcome.Describe()).SpinResult;
        Assert.Equal((5, $"{2 * Bet}", 10 * Bet, 2 * Bet), (spin.FeatureStates.TiketPrizeValue, spin.AverageBet, outcome.Win, outcome.Bet));
        Assert.Equal([5, 6, 7, 8, 9], spin.FeatureStates.WinBingo.Single());
        var newest = spin.FeatureStates.BingoBoardValue[^1];
        Assert.Equal((9, FeatureConstants.BINGO_NUMBER), (newest.Position, newest.Name));

        var next = ((QuetzoraState)outcome.State).Card;
        Assert.Equal(spin.NewBingoBoard.SelectMany(row => row), next.Numbers);
        Assert.Equal((0, 0), (next.Hits.Length, next.Ticket.Steps));
    }

    [Fact]
    public void SpecialBingoBall_MarksFreeCentreAndAddsFivePoints()
    {
        var once = Step(Initial, Ball(SLOT_SYMBOL_SPECIAL_BALL_ID)).State;
        var card = ((QuetzoraState)Step(once, Ball(SLOT_SYMBOL_SPECIAL_BALL_ID)).State).Card;

        Assert.Equal((10, 24), (card.Ticket.Steps, card.OpenCells().Length));
        Assert.Equal([12, 12], card.Hits);
    }

    [Fact]
    public void TreasureGame_PaysAllPicksAndGrandJackpotWithPoolAtEnd()
    {
        var first = Step(AtAltar()(Initial) with { Pool = 777 }, Holds(bets: 4, "GRAND"));
        var second = Step(first.State, Holds(bets: 16, "MINI"));
        var last = Step(second.State, Holds(bets: 6));

        Assert.Equal((0, 0, (500 + 20 + 4 + 16 + 6) * Bet + 777), (first.Win, second.Win, last.Win));
        var after = (QuetzoraState)last.State;
        Assert.Equal((Move.Spin, 0, 0, 0), (after.Due(), after.Steps, after.Stakes, after.Pool));

        var updated = new Quetzora(Model with { Treasure = Model.Treasure with { Picks = 2 } });
        Assert.Equal(Move.Spin, updated.Step(second.State, new(Move.PlayBonus, Bet), new SeededChance(1)).State.Due());
    }

    [Fact]
    public async Task RestartWithPendingFeatures_KeepsProgressAndPaysOnce()
    {
        var player = await GuestWithState(state => WithBalls(3, 17)(InRun(left: 2, won: 70_000)(AtAltar()(state))));
        var before = await player.Balance();
        Chance.Next(Serpents(2), Serpents(1));
        var first = await FreeSpin();
        await Refused(ErrorCode.NO_BONUS_GAME, Pick());
        await Restart();

        var start = (await player.Claim<StartData<SlotGroup6_MachineDataStart>>(Paths.SLOT_START_GAME).Data()).MachineData!.LastSpinResult;
        Assert.Equal((1, 8, true, 5, 2), (start.FreeSpins, start.TotalFreeSpins, start.FeatureStates.TreasureBonus,
            start.FeatureStates.ProgressTreasureBonus, start.FeatureStates.TiketPrizeValue));
        Assert.Equal(before, await player.Balance());
        var last = await FreeSpin();
        Assert.Equal(LargeNumber.Parse(last.FreeSpinAmount), 70_000 + LargeNumber.Parse(first.WinAmount) + LargeNumber.Parse(last.WinAmount));

        await Refused(ErrorCode.BONUS_GAME_PENDING, player.Spin());
        LargeNumber treasure = 0;
        for (int pick = 1; pick <= Model.Treasure.Picks; pick++)
        {
            await Restart();
            var response = (await Pick().Data()).MachineData!;
            Assert.Equal((pick, pick), (response.TreasurePickCurrent, response.TreasureBonusValue.Length));
            treasure = LargeNumber.Parse(response.TreasureBonusPrize);
        }
        await Refused(ErrorCode.NO_BONUS_GAME, Pick());
        Assert.Equal(before + LargeNumber.Parse(last.FreeSpinAmount) + treasure, await player.Balance());

        async Task<SpinResult> FreeSpin()
        {
            var response = await player.Claim<SpinData<SlotGroup6_MachineDataSpin>>(Paths.SLOT_FREE_SPIN, new { bet = 5 * Bet }).Data();
            return response.MachineData!.SpinResult;
        }

        Task<ResponseData<PlayBonusData<QuetzoraTreasurePlayBonusResponse>>> Pick() =>
            player.Claim<PlayBonusData<QuetzoraTreasurePlayBonusResponse>>(Paths.GAME_PLAY_BONUS);
    }

    private async Task<TestClient> GuestWithState(Func<QuetzoraState, QuetzoraState> change)
    {
        var player = await Guest(Game);
        await Server.ActFor(player.User.Id, call => StateTable.Save(call, Game, change(Initial)));
        return player;
    }

    private static Outcome Step(MachineState state, Predicate<Trial> condition, long bet = Bet) =>
        StagedChance.Step(Rules, state, condition, bet);
}
