using Protocol.SlotGroup10;
using Slot.Machines.Triplume;

namespace Slot.Tests.Machines.Triplume;

public sealed class PeacockTailTests : StageTest
{
    private const int Feathers = 24;

    private static readonly WheelReward Reward = new()
    {
        Blue = ["3", "4", "5", "6", "7", "8", "9", "10", "12", "16"],
        Red = ["10", "12", "14", "15", "18", "21"],
        Yellow = ["20", "22", "28", "30"],
        Jackpot = ["MINI", "MINOR", "MAJOR", "GRAND"],
    };

    public PeacockTailTests() => Headless.Finish(ArtBundles.Load("common", "triplume"));

    [Fact]
    public void Stopping_EndsOnPaidFeatherFromAnyPosition()
    {
        var tail = Show(new PeacockTail());
        for (int start = 0; start < Feathers; start++)
            for (int target = 0; target < Feathers; target++)
            {
                tail.Init(Reward);
                Headless.Finish(tail.Open());
                Headless.Finish(tail.SpinUp());
                Headless.AdvanceUntil(() => tail.Pointed == tail.Pieces[start]);
                var paid = tail.Pieces[target];
                Headless.Finish(tail.StopAt(paid));
                Advance(Headless.Frame);
                AssertOnTop(paid, tail);
            }
    }

    [Fact]
    public void Folding_LowersAllFeathers()
    {
        var tail = Show(new PeacockTail());
        tail.Init(Reward);
        AssertFolded();
        Headless.Finish(tail.Open());
        AssertOnTop(tail.Pieces[0], tail);
        Assert.Equal(Feathers, tail.Pieces.Select(feather => Vector2.Round(feather.WorldPosition)).Distinct().Count());

        Headless.Finish(tail.SpinUp());
        Headless.Finish(tail.StopAt(tail.Pieces[7]));
        Headless.Finish(tail.Fold());
        Advance(Headless.Frame);
        AssertFolded();

        void AssertFolded() => Assert.All(tail.Pieces, feather =>
        {
            var place = feather.WorldPosition - tail.WorldPosition;
            Assert.True(MathF.Abs(place.X) < 1 && place.Y < 0, $"A folded feather hangs at {place}");
        });
    }

    private static void AssertOnTop(Triplume_WheelPiece feather, PeacockTail tail)
    {
        var place = feather.WorldPosition - tail.WorldPosition;
        Assert.Same(feather, tail.Pointed);
        Assert.True(MathF.Abs(place.X) < 1 && place.Y > 0, $"{feather.Type} {feather.Value} rests at {place}");
    }
}
