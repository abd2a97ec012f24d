using Slot.Machines.Quetzora;
using static Playtesting.QuetzoraOutcomes;

namespace Slot.Tests.Machines.Quetzora;

public sealed class ReelTests : QuetzoraTest
{
    private const double HoldSeconds = 1.5;

    private Quetzora_SlotMachineController Reels => Find<Quetzora_SlotMachineController>();

    [Theory]
    [InlineData(0)]
    [InlineData(0, 2)]
    [InlineData(1, 1)]
    [InlineData(1, 1, 3)]
    [InlineData(2, 1, 2)]
    public void QuickStop_CelebratesPyramidsUpToFirstMiddleReelWithoutOne(int celebrated, params int[] columns)
    {
        Enter();
        Spin(step => Blank(step) && PyramidsOn(columns)(step));
        Game.AdvanceUntil(() => Reels.IsResultAssigned);
        Machine.StopSpin();
        double start = Stage.GameTime.Now;
        Game.AdvanceUntil(() => Reels.AreReelsAtRest);
        Assert.Equal(celebrated, Math.Floor((Stage.GameTime.Now - start) / HoldSeconds));
        AssertIdle();
    }

    [Fact]
    public void ReelsFullOfWilds_ShowSerpentsUntilNextSpin()
    {
        Staging.Next(Serpents(2), Serpents(0));
        Headless.Finish(Staging.Place(InRun(left: 2)));
        Enter();
        Game.AdvanceUntil(() => Reels.IsResultAssigned && Reels.AreReelsAtRest);
        Assert.Equal(2, SerpentsShown());
        Game.AdvanceUntil(() => SerpentsShown() == 0, atMost: 5);
        Assert.False(Reels.AreReelsAtRest);
    }

    [Fact]
    public void Entering_RestoresSerpentsOfLastSpin()
    {
        Headless.Finish(Staging.Place(WithSerpentsOn(1, 3)));
        Enter();
        Assert.Equal(2, SerpentsShown());
        Spin(Blank);
        AssertIdle();
        Assert.Equal(0, SerpentsShown());
    }

    private int SerpentsShown() => Stage.FindAll<GreatSerpent>().Count(serpent => serpent.IsLive);
}
