using Slot.Reels;
using SlotMachine.Core.SM.Model;
using SlotMachine.Core.SM.SO.Settings;
using static Slot.Tests.Reels.PlainBoard;

namespace Slot.Tests.Reels;

public sealed class ReelTests : StageTest
{
    private readonly Random random = new(1);

    public static IEnumerable<object[]> RowsAndSpeeds =>
        from rows in new[] { 1, 3, 4, 6 }
        from speed in new[] { 4f, 14, 45, 140 }
        select new object[] { rows, speed };

    [Theory, MemberData(nameof(RowsAndSpeeds))]
    public void StoppingAtAnyTime_LandsOnResult(int rows, float speed)
    {
        var board = Build(rows, speed);
        float[] places = [.. Enumerable.Range(0, rows + 3).Select(cell => (cell - 0.5f - rows / 2f) * SymbolHeight)];
        foreach (float resultAfter in new[] { 0, 0.02f, 0.1f, 0.23f, 1.01f })
            foreach (float? quickStopAfter in new float?[] { null, 0, 0.15f })
            {
                int[][] faces = board.RandomFaces(random);
                board.StartSpin(false, false);
                Advance(resultAfter);
                var landing = board.AssignSlotResult(Result(faces));
                if (quickStopAfter is { } delay)
                    board.Run(board.GameSeconds(delay).Then(board.StopSpin));
                Headless.Finish(landing, atMost: 5);
                Assert.Equal(faces, board.Faces);

                Advance(0.5f);
                Assert.All(board.SlotGroups, reel => Assert.Equal(places, reel.Symbols.Select(cell => cell.WorldPosition.Y)));
                Assert.All(board.SlotGroups, reel => Assert.Equal(reel.Symbols[1..(rows + 1)], Enumerable.Reverse(reel.ResultSymbols)));
            }
        Assert.Equal(15 * PlainBoard.Reels, board.StopSounds.Count);
        Assert.Equal(15 * PlainBoard.Reels * rows, board.FindAll<Cell>().Sum(cell => cell.Stops));
    }

    [Theory]
    [InlineData(null, new[] { 0, 0.1, 0.2, 0.3, 0.4 })]
    [InlineData(0.15f, new[] { 0, 0.1, 0.15, 0.15, 0.15 })]
    [InlineData(-0.5f, new[] { 0.0, 0, 0, 0, 0 })]
    public void AssignedResult_StopsReelsInTurnUnlessQuickStopped(float? pressAfterResult, double[] expected)
    {
        var board = Build();
        board.StartSpin(false, false);
        if (pressAfterResult is { } press)
            board.Run(board.GameSeconds(1 + press).Then(board.StopSpin));
        Advance(1);
        Assert.All(board.SlotGroups, reel => Assert.Equal(SpinState.MainSpin, reel.SpinState));

        double start = Stage.GameTime.Now;
        _ = board.AssignSlotResult(Result(board.RandomFaces(random)));
        foreach (var reel in board.SlotGroups)
        {
            Headless.AdvanceUntil(() => reel.SpinState != SpinState.MainSpin);
            Assert.InRange(Stage.GameTime.Now - start - expected[reel.SlotIndex], -0.001, 2.1 * Headless.Frame);
        }
    }

    [Fact]
    public void QuickStop_ShortensOnlyCurrentSpin()
    {
        var board = Build();
        Assert.InRange(SecondsToLastStopSound(isPressed: true), 0.1, 0.25);
        Assert.InRange(SecondsToLastStopSound(isPressed: false), 0.75, 0.95);

        double SecondsToLastStopSound(bool isPressed)
        {
            board.StartSpin(false, false);
            Advance(1);
            double start = Stage.GameTime.Now;
            var landing = board.AssignSlotResult(Result(board.RandomFaces(random)));
            if (isPressed)
                board.StopSpin();
            Headless.Finish(landing);
            return board.StopSounds[^1].Time - start;
        }
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void ReelAtAnyFrameRate_PullsBackSpinsEvenlyAndBounces(int framesPerSecond)
    {
        var board = Build();
        var reel = board.SlotGroups[0];
        List<float> speeds = [], places = [0];
        board.StartSpin(false, false);
        board.Run(board.GameSeconds(1.5f).Then(() => _ = board.AssignSlotResult(Result(board.RandomFaces(random)))));
        while (speeds.Count < 3 * framesPerSecond)
        {
            var cell = reel.Symbols[3];
            float before = cell.WorldPosition.Y;
            Stage.Step(1f / framesPerSecond);
            places.Add(places[^1] + (before - cell.WorldPosition.Y) / SymbolHeight);
            speeds.Add((places[^1] - places[^2]) * framesPerSecond);
        }

        Assert.InRange(places.Min(), -0.15, -0.08);
        Assert.InRange(speeds.Max(), 14, 1.5 * 14);
        Assert.All(speeds[(int)(1.2 * framesPerSecond)..(int)(1.8 * framesPerSecond)], speed => Assert.Equal(14, speed, tolerance: 0.05));
        Assert.InRange(places.Max() - places[^1], 0.14, 0.18);
    }

    [Theory]
    [InlineData(3, "11 10 9 8 7 6 5 4 3 2 1 0 3 2")]
    [InlineData(1, "11 10 9 8 7 6 5 4 3 2 1 0 1 0")]
    public void FixedSpin_ShowsGivenSymbolsInOrder(int rows, string expected)
    {
        var board = Build(rows);
        var reel = board.SlotGroups[0];
        board.StartSpin([.. board.SlotGroups.Select(_ => Column(Enumerable.Range(0, Kinds)))], false, false);
        List<int> seen = [];
        for (var top = reel.Symbols[^1]; seen.Count < 14; Stage.Step(Stage.FixedStep))
            if (reel.Symbols[^1] != top)
                seen.Add((top = reel.Symbols[^1]).Symbol.Id);
        Assert.Equal(expected, string.Join(' ', seen));

        int[] resting = [7, .. Enumerable.Range(1, rows), 9];
        int[][] everLonger = [.. board.SlotGroups.Select(each => resting.Concat(new int[2 * each.SlotIndex]).ToArray())];
        Headless.Finish(board.AssignFixedSlotResult(Result(everLonger)));
        Assert.All(board.SlotGroups, each => Assert.Equal(resting, each.Symbols.Take(rows + 2).Select(cell => cell.Symbol.Id).Reverse()));
    }

    [Fact]
    public void StopFromPreviousSpin_DoesNotStopNextOne()
    {
        var reel = Build().SlotGroups[0];
        reel.StopSpin();
        reel.Spin();
        reel.StopSpin();
        reel.Spin();
        Advance(2);
        Assert.Equal(SpinState.MainSpin, reel.SpinState);
    }

    [Fact]
    public void InvalidResult_StillLandsAndReportsFailures()
    {
        var board = Build();
        board.StartSpin(false, false);
        Headless.Finish(board.AssignSlotResult(Result([1, 99, 2], [3, 4], [5, 6, 7, 8], [9, 10, 11])));

        Assert.Equal([1, 2, 3, 4], [board.Faces[0][0], board.Faces[0][2], .. board.Faces[1][..2]]);
        Assert.Equal([[5, 6, 7], [9, 10, 11]], board.Faces[2..4]);
        Assert.Equal(
            ["Too few symbols for reel 1", "Too few symbols for reel 4", "Unknown symbol id 99"],
            Headless.Failures.Select(failure => failure.Message).Distinct().Order());
        Headless.Failures.Clear();
    }

    [Theory]
    [InlineData("StartSpin")]
    [InlineData("GetRandomSymbol")]
    [InlineData("SetTextValue")]
    [InlineData("StopDelay")]
    [InlineData("StopSpinSfx")]
    [InlineData("SpinStopped")]
    [InlineData("Present")]
    public void FailingHook_StillCompletesSpin(string hook)
    {
        var board = Build();
        int[][] faces = board.RandomFaces(random);
        board.Failing = hook;
        board.Run(board.GameSeconds(0).Then(() => board.StartSpin(false, false)));
        Advance(0.5f);
        _ = board.AssignSlotResult(Result(faces));
        Advance(3);
        Assert.All(board.SlotGroups, reel => Assert.Equal(SpinState.Idle, reel.SpinState));
        Headless.Finish(board.ShowWin(), atMost: 2);

        Assert.Equal(faces, board.Faces);
        Assert.True(board.IsSpinComplete.Value);
        Assert.Equal([hook], Headless.Failures.Select(failure => failure.Message).Distinct());
        Headless.Failures.Clear();
    }

    [Fact]
    public void NewSpin_ResetsFlagsAndEndsWinDisplay()
    {
        var board = Build();
        Assert.Equal((true, false), Flags());
        board.StartSpin(false, false);
        Assert.Equal((false, false), Flags());
        Headless.Finish(board.AssignSlotResult(Result(board.RandomFaces(random))));
        var show = board.ShowWin();
        Advance(0.5f);
        Assert.Equal((false, true), Flags());

        board.StartSpin(false, false);
        Advance(2);
        Assert.True(show.IsOver);
        Assert.Equal((false, false), Flags());

        (bool, bool) Flags() => (board.IsSpinComplete.Value, board.IsResultAssigned.Value);
    }

    [Fact]
    public void LineThroughPositions_RunsFromEdgeToEdge()
    {
        var board = Build();
        board.Position = new(70, -30);
        board.Scale = 0.5f;
        var line = new LineEffect();
        board.Add(line);
        int[] positions = [0, 6, 12, 8, 9];
        line.Spawn(board, SkiaSharp.SKColors.Red, new() { RandomRadius = 0.2f }, [.. positions.Select(board.GetSlotSymbolByPosition)]);

        Vector2[] middles = [new(-400, 100), new(-200, 0), new(0, -100), new(200, 0), new(400, 0)];
        Assert.Equal([new(-500, 100), new(500, 0)], [Vector2.Round(line.Points[0]), Vector2.Round(line.Points[6])]);
        Assert.All(middles, (middle, reel) => Assert.InRange(Vector2.Distance(middle, line.Points[reel + 1]), 0, 20.01));
    }

    [Theory]
    [InlineData(11, 1500, "1K")]
    [InlineData(11, 0, null)]
    [InlineData(3, 1500, null)]
    public void CellAmount_IsShownOnlyForSymbolWithValue(int id, long value, string? expected)
    {
        var board = Build();
        var cell = board.GetSlotSymbolByPosition<Cell>(0)!;
        cell.ShowFace(board.SlotSettings.Symbols.SymbolsDict[id], new SM_SymbolResultModel(id, value));
        Assert.Equal(expected, cell.SymbolValue!.Active ? cell.SymbolValue.Text : null);
    }

    [Theory]
    [InlineData(0, 12)]
    [InlineData(2, 10)]
    [InlineData(14, 1)]
    public void ExcludingLastSymbols_PicksOnlyEarlierOnes(int excluded, int remaining)
    {
        var table = Build().SlotSettings.Symbols;
        var seen = Enumerable.Range(0, 2000).Select(_ => table.GetRandomSymbolExceptSomeLast(excluded).Id);
        Assert.Equal(Enumerable.Range(0, remaining), seen.Distinct().Order());
    }

    [Fact]
    public void PayLines_AreFoundByIdOrByIndex()
    {
        var lines = new SM_PayLineConfig { PayLinesData = { new SM_PayLine(2, [], default), new SM_PayLine(1, [], default) } };
        Assert.Equal((1, 2), (lines.Find(1).id, lines.GetPayLineById(0).id));
    }

    [Fact]
    public void ZeroSpeed_Throws() => Assert.Throws<ArgumentOutOfRangeException>(() => new PlainBoard(symbolsPerSecond: 0));

    private PlainBoard Build(int rows = 3, float speed = 14)
    {
        var board = Show(new PlainBoard(rows, speed));
        Headless.Finish(board.Init(new SM_SlotConfigModel { DefaultSymbols = Result(board.RandomFaces(random)).SlotsResult }));
        return board;
    }
}
