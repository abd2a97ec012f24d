using Protocol.Models;
using Slot.Kit;
using Slot.Machines.Orchardine;
using Slot.Reels;
using static Playtesting.Group1Outcomes;
using static Playtesting.OrchardineOutcomes;

namespace Slot.Tests.Machines.Orchardine;

public sealed class SpinAndPayTableTests : OrchardineTest
{
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void LosingAndWinningSpins_ShowServerBalance(float responseDelay)
    {
        Enter(responseDelay);
        var balance = AssertIdle();
        Spin(Outcomes.Nothing);
        Assert.Equal(balance -= Bet, AssertIdle());

        Spin(step => FourApples(step) && ResultOf(step).WinLines[0].Icons is [5, 11, 12, 13]);
        Game.AdvanceUntil(() => Machine.GameModeState == EGameModeState.ApplySpinResult);
        Press("Stop");
        Assert.Equal(balance += 3 * Bet, AssertIdle());
        Assert.Equal([5, 11, 12, 13], Enumerable.Range(0, 15).Where(cell => Machine.Board.GetSlotSymbolByPosition(cell).HasWinEffects));

        Spin(FiveBaskets);
        Game.AdvanceUntil(() => Views.IsSpecificViewShown(GUIWinPopUp.Id, out _));
        Assert.Equal(balance - Bet + Machine.WinAmount, AssertIdle());
    }

    [Fact]
    public void CoinSymbols_ShowWhatTheyAddToPool()
    {
        Enter();
        WaitUntilIdle();
        Machine.SetCurBetElementIndex(2);
        Spin(Coins(2, 5, 20));
        AssertIdle();
        Advance(3);
        Assert.Equal(["1K", "2.5K", "10K"],
            Enumerable.Range(0, 15).Select(cell => Machine.Board.GetSlotSymbolByPosition<AmountCell>(cell)!)
                .Where(cell => cell.Symbol.Id == Machine.Model.Meter.Symbol).Select(cell => cell.SymbolValue!.Text));
        Assert.Equal("13,500", Meter.ScoreText!.Text);
    }

    [Fact]
    public void SpinningReels_ShowOnlySymbolsOfTheirStrips()
    {
        Enter(responseDelay: 5);
        Spin(SevenFreeSpins);
        AssertSymbolsOf(MachineModel.PaidStrips);
        Confirm<FreeSpinPopup>();
        Game.AdvanceUntil(() => Machine.Board.IsFreeSpin);
        AssertSymbolsOf(Machine.Model.FreeSpins.Strips);

        void AssertSymbolsOf(string strips)
        {
            Advance(1);
            for (int check = 0; check < 10; check++, Advance(0.3f))
                foreach (var reel in Machine.Board.SlotGroups)
                    Assert.Empty(reel.Symbols.Select(cell => cell.Symbol.Id).Except(Machine.Model.Strips[strips][reel.SlotIndex]));
        }
    }

    [Fact]
    public void OpenPayTable_PausesAutoSpin()
    {
        Enter();
        WaitUntilIdle();
        Staging.Next(Outcomes.Nothing, Outcomes.Nothing);
        Machine.StartSpin(EAutoSpinType.Normal, 2);
        Headless.Finish(Staging.OpenPayTable());
        Advance(10);
        Assert.Equal(1, SpinsSent);
        Find<GameRulesPopup>().CloseSelf();
        AssertIdle();
        Assert.Equal(2, SpinsSent);
    }

    [Fact]
    public void EntrySpinsAndBigWin_SendAnalyticsEvents()
    {
        var analytics = new RecordingAnalytics();
        Stage.Add(analytics);
        var row = GlobalBlackboard.Instance.gameModeConfig.GameModeConfigDict[OrchardineScope.GameId];
        Headless.Finish(GameModeManager.Instance.PlayMode(row, new() { name = "Old Orchard" }));
        Spin(FiveBaskets);
        Spin(SevenFreeSpins);
        Confirm<FreeSpinPopup>();
        WaitFor<ResultFreeSpinPopup>();
        Assert.Equal("Game_Start=1 Spin=1 SUPER_WIN=1 Spin=1 Free_Spin=1", string.Join(' ', analytics.Of("Old_Orchard")));
    }

    [Fact]
    public void MalformedSpinResponse_ReloadsMachine()
    {
        Enter();
        var first = Machine;
        Network.MockResponse = path => path.EndsWith("/spin", StringComparison.Ordinal) ? """{"isSuccess":true,"statusCode":200,"data":{}}""" : null;
        Spin();
        Game.AnswerNotice(NotifPopup.Ok);
        AssertSingleFailure("The response is missing 'machineData'");
        AssertIdle();
        Assert.NotSame(first, Machine);
    }

    [Fact]
    public void ChangedModelValues_AppearInPayTable()
    {
        Enter();
        Headless.Finish(Staging.OpenPayTable());
        var model = Machine.Model;
        AssertShows(Find<GameRulesPopup>(), $"{model.Meter.Size} fill");

        AssertShows(new Orchardine_PayTable(model with
        {
            Unit = 50,
            Symbols = [.. model.Symbols.Select(symbol => symbol with { Pays = symbol.Pays.Any(pay => pay > 0) ? [0, 0, 35, 45, 135] : [] })],
            Wheel = [1, 2, 3],
            Meter = model.Meter with { Size = 44, SeedPercent = 15, Coin = new Odds([2, 20], [1, 1]) },
            FreeSpins = model.FreeSpins with { Needed = 4, SpinsEach = new Odds([2, 3, 8], [1, 1, 1]) },
            Figures = model.Figures with
            {
                Return = 0.9125,
                HitRate = 0.3,
                Parts = new() { [PartFigures.FreeSpins] = new(Return: 0, OneIn: 130), [PartFigures.BonusGame] = new(Return: 0, OneIn: 170) },
            },
        }), "5 ×2.7 4 ×0.9 3 ×0.7", "4% to 40%", "1 to 3 times", "44 fill", "15% of what", "4 or more anywhere", "2, 3 or 8 spins", "91.25%",
            "30 in 100 spins", "Free spins 1 in 130 spins", "Coin wheel 1 in 170 spins");

        var pages = new PayPages(OrchardineArt.PayTable.Look);
        var withPool = model with
        {
            Jackpots = [new("GRAND", 500, TakesPool: true)],
            PoolPerMille = 15,
            Figures = model.Figures with { Parts = new Dictionary<string, PartFigures> { ["GRAND"] = new(Return: 0.02, OneIn: 25_000) } },
        };
        AssertShows(pages.Jackpots(withPool, _ => Skin.Coin, "").Item2, "GRAND 500 × BET + POOL 1 in 25,000 spins", "1.5% of every bet");
        var (title, ways) = pages.Ways(withPool with { PaysWays = true, Symbols = [model.Symbols[0] with { Pays = [0, 0, 0, 5, 9] }] });
        Assert.Equal("243 WAYS", title);
        AssertShows(ways, "2 × 1 × 2 × 1 = 4 WAYS", "4 or more of a kind");
        var lines = pages.Lines(model with { Lines = [[0, 0, 1, 2, 2]] }).Single().Item2;
        Assert.Equal([1, 1, 0, -1, -1],
            lines.FindAll<Box>().Where(box => box.Tint == OrchardineArt.PayTable.Look.Heading).Select(box => MathF.Sign(box.Y)));
    }

    private static void AssertShows(Node table, params string[] facts) =>
        Assert.All(facts, fact => Assert.Contains(fact, string.Join(' ', table.FindAll<Writing>().Select(writing => writing.Text))));
}
