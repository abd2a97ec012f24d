using Play;
using Slot.Kit;
using Slot.Machines.Orchardine;

namespace Tests.Kit;

public sealed class PrizeWheelTests : StageTest
{
    [Fact]
    public void ItStopsOnEverySlice_WithoutAJumpOrAHalt()
    {
        Headless.Finish(ArtBundles.Load("common", "orchardine"));
        var wheel = new Orchardine_LuckySpinPopup().Wheel;
        Show(wheel);
        for (int value = 0; value < OrchardineArt.Wheel.Slices; value++)
        {
            wheel.Shuffle();
            var turn = Stage.Meanwhile(Turn(wheel, value, answerAfter: value * 0.07f));
            for (float speed = 20; !turn.IsOver;)
            {
                (float before, float speedBefore) = (wheel.Angle, speed);
                Pass(Headless.Frame);
                speed = (wheel.Angle - before) / Headless.Frame;
                Assert.InRange(speed - speedBefore, -21, 6);
            }

            var top = wheel.Pointed.WorldPosition - wheel.WorldPosition;
            Assert.Same(Skin.Get(OrchardineArt.Wheel.Multiplier(value + 1)), wheel.Pointed.Sprite);
            Assert.True(MathF.Abs(top.X) < 1 && top.Y > 0, $"The slice stands at {top}");
        }
    }

    private static async Flow Turn(PrizeWheel wheel, int value, float answerAfter)
    {
        await wheel.SpinUp();
        await wheel.RealSeconds(answerAfter);
        await wheel.StopAt(value);
    }
}
