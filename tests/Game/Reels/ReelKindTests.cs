using Gallery;
using Slot.Reels;
using SlotMachine.Core.SM.StateMachine;
using SlotMachine.Core.SM13;
using SlotMachine.Core.SM5;
using static Slot.Core.MainSoundDefine.AudioClip;

namespace Slot.Tests.Reels;

public sealed class ReelKindTests : VariantTest
{
    private Reel FirstReel => Board.SlotGroups[0];

    [Theory]
    [InlineData(new[] { 2, 3 }, "56014", new[] { 2, 2, 2, 2, 0 })]
    [InlineData(new[] { 0 }, "51234", new[] { 1, 0, 0, 0, 0 })]
    [InlineData(new[] { 1, 4 }, "56023", new[] { 2, 2, 2, 1, 1 })]
    [InlineData(new[] { 0, 1, 2, 3, 4 }, "65432", new[] { 5, 5, 5, 5, 5 })]
    [InlineData(new int[0], "01234", new[] { 0, 0, 0, 0, 0 })]
    public void EmptiedCascadeCells_AreFilledFromAbove(int[] broken, string next, int[] rowsToFall)
    {
        Build("SM16", "01234");
        foreach (int position in broken)
            Board.GetSlotSymbolByPosition(position).SetIcon(null);
        Headless.Finish(Assign(next), atMost: 0.05f);
        Assert.Equal("01234", ShownSymbols);

        var drop = ((CascadeBoard)Board).DropNewSymbols(9 * Side);
        Assert.Equal(rowsToFall, FirstReel.ResultSymbols.Select(cell => (int)MathF.Round((cell.WorldPosition - cell.RestingPlace).Y / Side)));
        Headless.Finish(drop, atMost: rowsToFall.Max() / 9f + 0.05f);
        Assert.Equal(next, ShownSymbols);
        AssertCellsInPlace();
        Assert.True(((CascadeBoard)Board).DropNewSymbols(9 * Side).IsOver);
    }

    [Fact]
    public void SpinStartedDuringCascadeRefill_DropsBottomLeftSymbolsFirst()
    {
        Build("SM16", "012 345");
        Board.GetSlotSymbolByPosition(4).SetIcon(null);
        _ = ((CascadeBoard)Board).DropNewSymbols(Side);
        Advance(0.3f);
        Start();
        Advance(0.1f);

        float[] fallen = [.. Board.SlotGroups.SelectMany(reel => reel.ResultSymbols).Select(Fallen)];
        Assert.True(fallen is [> 0, _, _, 0, 0, 0] && fallen[0] < fallen[1] && fallen[1] < fallen[2], string.Join(' ', fallen));

        static float Fallen(ReelCell cell) => MathF.Round((cell.RestingPlace - cell.WorldPosition).Y);
    }

    [Fact]
    public void PlaceholderOnTop_StaysHiddenAndRaisesReelByHalfSymbol()
    {
        Build("SM10", "818 012");
        Advance(0.1f);
        Assert.Equal([50, 0], HeightsOfMiddleRow());
        for (int spin = 0; spin < 20; spin++)
        {
            Spin("018 828");
            Assert.Equal([0, 50], HeightsOfMiddleRow());
            Assert.DoesNotContain(Board.FindAll<ReelCell>(), cell => cell.Symbol.Id == Placeholder);
        }
        Assert.All(Board.FindAll<ReelCell>(), cell => Assert.Equal(cell.WorldPosition.Y, cell.RestingPlace.Y, tolerance: 0.01f));

        float[] HeightsOfMiddleRow() => [.. Board.SlotGroups.Select(reel => MathF.Round(reel.ResultSymbols[1].WorldPosition.Y))];
    }

    [Theory]
    [InlineData("0993", -50, 0)]
    [InlineData("9012", 150, 200)]
    [InlineData("0129", -250, -200)]
    public void TallSymbol_IsDrawnByItsLowestCell(string faces, float cellY, float pictureY)
    {
        Build("SM", "0000");
        Spin(faces);
        var drawing = Assert.Single(FirstReel.ResultSymbols.Where(cell => cell.Symbol.Id == Tall).Select(cell => cell.DrawnBy).Distinct());
        Assert.Equal(cellY, drawing.WorldPosition.Y, tolerance: 0.01f);
        Assert.Equal(pictureY, drawing.SymbolRenderer.WorldPosition.Y, tolerance: 0.01f);
    }

    [Fact]
    public void SpeedingUpReel_ShowsEffectsAndLoopsSoundUntilStop()
    {
        Headless.Finish(new EmptyPage().Open(Headless.DataFolder));
        Build(() => new SM5_SlotGroup { ReelFx = new Node(), ReelFx2 = new Image() }, "012");
        var reel = (SpeedUpReel)Board.SlotGroups[0];
        reel.Spin();
        reel.SpinSpeedUp(30 * Side, showEffect: true, SPINNING);
        reel.SpinSpeedUp(30 * Side, showEffect: true, SPINNING);
        Advance(1);
        Assert.Equal("fx fx2 loop", ActiveEffects());

        reel.StopSpin(REWARD, volume: 0.6f);
        reel.SpinSpeedUp(30 * Side, showEffect: true, SPINNING);
        Advance(0.3f);
        Assert.Equal("fx2 loop", ActiveEffects());
        Advance(0.2f);
        Assert.Equal("stop", ActiveEffects());

        Advance(5);
        reel.Spin();
        reel.StopSpin(REWARD, volume: 1);
        Advance(0.5f);
        Assert.Equal("", ActiveEffects());

        string ActiveEffects() => string.Join(' ', Enumerable.Repeat("fx", reel.ReelFx!.Active ? 1 : 0)
            .Concat(Enumerable.Repeat("fx2", reel.ReelFx2!.Active ? 1 : 0))
            .Concat(Voices(SPINNING).Select(_ => "loop"))
            .Concat(Voices(REWARD).Select(_ => "stop")));

        IEnumerable<Voice> Voices(string address) =>
            Stage.Mixer.Voices.Where(voice => voice.IsPlaying && voice.Clip == Content.Get<SoundClip>(address));
    }

    [Theory]
    [InlineData(new[] { 0, 2, 3, 4, 5, 6, 8, 9 }, new[] { 1, 7 })]
    [InlineData(new[] { 0, 1, 2, 3, 4, 5, 6, 7, 8, 9 }, new[] { 0, 1, 2, 3, 4, 5, 6, 7, 8, 9 })]
    public void ExcludedSymbols_NeverAppearUnlessAllAreExcluded(int[] excluded, int[] expected)
    {
        Build(() => new ExcludingReel(excluded), "1", TableType.Table);
        HashSet<int> seen = [];
        for (int spin = 0; spin < 60; spin++)
        {
            Spin("1");
            seen.UnionWith(Board.SlotGroups[0].Symbols.Select(cell => cell.Symbol.Id));
        }
        Assert.Subset(expected.ToHashSet(), seen);
        Assert.InRange(seen.Count, expected.Length / 2 + 1, expected.Length);
    }

    [Fact]
    public void StateMachineAfterLastState_EntersFirstInList()
    {
        var runner = Show(new Node { With = [new Runner()] }).Get<Runner>();
        runner.SetState(typeof(B));
        runner.ToNextState();
        runner.ToNextState();
        runner.SetState(typeof(string));
        Assert.Null(runner.ActiveState);
        runner.ToNextState();
        Assert.Equal("+B-B+C-C+A-A+A", runner.Trace);
        Assert.Same(runner.GetState<A>(), runner.ActiveState);
    }

    private sealed class EmptyPage : ViewPage
    {
        protected override void Build() { }
    }

    private sealed class ExcludingReel(int[] excluded) : SM13_SlotGroup
    {
        protected override SymbolDef? GetDynamicSymbol() => SymbolTable.GetRandomSymbol(excluded);
    }

    private sealed class Runner() : SlotRunner<Runner>([new A(), new B(), new C()], firstState: typeof(B))
    {
        public string Trace { get; set; } = "";
    }

    private abstract class Traced : SlotState<Runner>
    {
        public override void Enter() => Runner.Trace += $"+{GetType().Name}";

        public override void Exit() => Runner.Trace += $"-{GetType().Name}";
    }

    private sealed class A : Traced;

    private sealed class B : Traced;

    private sealed class C : Traced;
}
