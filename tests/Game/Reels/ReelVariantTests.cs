using Slot.Reels;

namespace Slot.Tests.Reels;

public sealed class ReelVariantTests : VariantTest
{
    private const string Ragged = "012 3456 01234 5601 2";

    private readonly Random random = new(1);

    public static TheoryData<string> All => [.. Variants.Keys];

    public static IEnumerable<object[]> Layouts =>
        from variant in Variants.Keys
        from type in Enum.GetValues<TableType>()
        select new object[] { variant, type };

    [Theory, MemberData(nameof(Layouts))]
    public void StoppingAtAnyTime_LandsOnResult(string variant, TableType type)
    {
        int spins = 0;
        foreach (float speed in new[] { 6f, 45 })
        {
            Build(variant, Ragged, type, speed);
            Assert.Equal(Ragged, ShownSymbols);
            foreach (float resultAfter in new[] { 0, 0.07f, 0.6f })
                foreach (bool isQuick in new[] { false, true })
                {
                    string faces = string.Concat(Ragged.Select(face => face == ' ' ? face : (char)('0' + random.Next(Star))));
                    Start();
                    Advance(resultAfter);
                    var landing = Assign(faces);
                    if (isQuick)
                        Board.StopSpin();
                    Headless.Finish(landing, atMost: 5);
                    Advance(0.5f);
                    Assert.Equal(faces, ShownSymbols);
                    AssertCellsInPlace();
                    spins++;
                }
        }
        Assert.Equal(spins * Ragged.Count(char.IsDigit), Stage.FindAll<Cell>().Sum(cell => cell.Stops));
    }

    [Theory, MemberData(nameof(Layouts))]
    public void SpinningAndLanding_AllocatesNothing(string variant, TableType type)
    {
        Build(variant, Ragged, type);
        Spin(Ragged);
        Board.StartSpin([.. Faces(Ragged).Select(_ => Faces("01234569")[0])], isAutoSpin: false, isFreeSpin: false);
        Advance(1);
        AssertNothingAllocated();

        Start();
        Advance(1);
        AssertNothingAllocated();

        Board.SlotGroups.ForEach(reel => reel.StopSpin());
        Advance(0.05f);
        AssertNothingAllocated();
        Assert.True(Board.AreReelsAtRest);

        void AssertNothingAllocated()
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            Advance(2);
            Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        }
    }

    [Theory, MemberData(nameof(All))]
    public void FailingCellOrInvalidResult_StillLandsReels(string variant)
    {
        Build(variant, "012 345 601");
        CellsFail = true;
        Spin("654 321 065");
        Assert.Equal("654 321 065", ShownSymbols);
        CellsFail = false;
        Spin("0?2 34");
        AssertCellsInPlace();

        Assert.Equal(
            ["A cell fails", "Too few symbols for reel 1", "Too few symbols for reel 2", "Unknown symbol id 15"],
            Headless.Failures.Select(failure => failure.Message).Distinct().Order());
        Headless.Failures.Clear();
    }

    [Theory, MemberData(nameof(All))]
    public void NewSpinWhileLanding_LandsOnNewResult(string variant)
    {
        Build(variant, "012 345 601");
        for (float after = 0; after < 1; after += 0.06f)
        {
            Start();
            _ = Assign("111 222 333");
            Advance(after);
            Spin("654 321 065");
            Assert.Equal("654 321 065", ShownSymbols);
            AssertCellsInPlace();
        }
    }

    [Theory]
    [InlineData("SM", "0993 9999 9012 0129 9909")]
    [InlineData("SM8", "0993 9999 9012 0129 9909")]
    [InlineData("SM10", "813 099 901 829 019")]
    public void SpinningTallSymbols_FillsWindowWithoutGapOrOverlap(string variant, string faces)
    {
        Build(variant, faces);
        for (int spin = 0; spin < 20; spin++)
        {
            ((PacedBoard)Board).StartSpin(spin % 2 == 0 ? SpinType.Fast : SpinType.Manual);
            Board.Run(Board.GameSeconds(0.4f + 0.013f * spin).Then(() => _ = Assign(faces)));
            if (spin % 3 == 0)
                Board.StopSpin();
            for (int frame = 0; frame < 120; frame++)
            {
                Stage.Step(Headless.Frame);
                Board.SlotGroups.ForEach(AssertFilled);
            }
            Assert.True(Board.AreReelsAtRest);
        }

        static void AssertFilled(Reel reel)
        {
            float filled = -reel.Size.Y / 2;
            foreach (var cell in reel.Symbols.Where(cell => cell.DrawnBy == cell))
            {
                float bottom = cell.SymbolRenderer.WorldPosition.Y - cell.FaceSize.Y / 2;
                if (cell == reel.Symbols[0])
                    Assert.True(bottom <= filled + 0.1f, "a gap at the bottom");
                else
                    Assert.Equal(filled, bottom, tolerance: 0.1f);
                filled = bottom + cell.FaceSize.Y;
            }
            Assert.True(filled >= reel.Size.Y / 2 - 0.1f, "a gap at the top");
        }
    }
}
