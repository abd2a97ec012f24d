using Slot.Reels;

namespace Tests.Reels;

public sealed class EveryVariantTests : VariantTest
{
    private const string Ragged = "012 3456 01234 5601 2";

    private readonly Random random = new(1);

    public static TheoryData<string> All => [.. Variants.Keys];

    public static IEnumerable<object[]> Layouts =>
        from variant in Variants.Keys
        from type in Enum.GetValues<TableType>()
        select new object[] { variant, type };

    [Theory, MemberData(nameof(Layouts))]
    public void EveryReelLandsOnItsFaces_WheneverItIsStopped(string variant, TableType type)
    {
        int spins = 0;
        foreach (float speed in new[] { 6f, 45 })
        {
            Build(variant, Ragged, type, speed);
            Assert.Equal(Ragged, Shown);
            foreach (float answerAfter in new[] { 0, 0.07f, 0.6f })
                foreach (bool isQuick in new[] { false, true })
                {
                    string faces = string.Concat(Ragged.Select(face => face == ' ' ? face : (char)('0' + random.Next(Star))));
                    Start();
                    Pass(answerAfter);
                    var landing = Assign(faces);
                    if (isQuick)
                        Board.StopSpin();
                    Headless.Finish(landing, atMost: 5);
                    Pass(0.5f);
                    Assert.Equal(faces, Shown);
                    AssertAllOnTheirPlaces();
                    spins++;
                }
        }
        Assert.Equal(spins * Ragged.Count(char.IsDigit), Stage.FindAll<Cell>().Sum(cell => cell.Stops));
    }

    [Theory, MemberData(nameof(Layouts))]
    public void TurningAndLandingAllocateNothing(string variant, TableType type)
    {
        Build(variant, Ragged, type);
        Spin(Ragged);
        Board.StartSpin([.. Faces(Ragged).Select(_ => Faces("01234569")[0])], isAutoSpin: false, isFreeSpin: false);
        Pass(1);
        AssertNothingAllocated();

        Start();
        Pass(1);
        AssertNothingAllocated();

        Board.SlotGroups.ForEach(reel => reel.StopSpin());
        Pass(0.05f);
        AssertNothingAllocated();
        Assert.True(Board.AreReelsAtRest);

        void AssertNothingAllocated()
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            Pass(2);
            Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        }
    }

    [Theory, MemberData(nameof(All))]
    public void ReelsLand_ThoughTheirCellsFail_OrTheirResultIsBroken(string variant)
    {
        Build(variant, "012 345 601");
        CellsFail = true;
        Spin("654 321 065");
        Assert.Equal("654 321 065", Shown);
        CellsFail = false;
        Spin("0?2 34");
        AssertAllOnTheirPlaces();

        Assert.Equal(
            ["A cell fails", "No symbol has the id 15", "Reel 1 was sent too few symbols", "Reel 2 was sent too few symbols"],
            Headless.Failures.Select(failure => failure.Message).Distinct().Order());
        Headless.Failures.Clear();
    }

    [Theory, MemberData(nameof(All))]
    public void ASpinThatIsStartedAgainWhileItLands_LandsOnTheSecondResult(string variant)
    {
        Build(variant, "012 345 601");
        for (float after = 0; after < 1; after += 0.06f)
        {
            Start();
            _ = Assign("111 222 333");
            Pass(after);
            Spin("654 321 065");
            Assert.Equal("654 321 065", Shown);
            AssertAllOnTheirPlaces();
        }
    }

    [Theory]
    [InlineData("SM", "0993 9999 9012 0129 9909")]
    [InlineData("SM8", "0993 9999 9012 0129 9909")]
    [InlineData("SM10", "813 099 901 829 019")]
    public void PicturesFillTheWindowInEveryFrame_WithoutAGapOrAnOverlap(string variant, string faces)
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
