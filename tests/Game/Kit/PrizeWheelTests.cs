using Slot.Kit;

namespace Slot.Tests.Kit;

public sealed class PrizeWheelTests : StageTest
{
    public PrizeWheelTests() => Headless.Finish(ArtBundles.Load("common"));

    [Theory]
    [InlineData(10, false, true)]
    [InlineData(7, true, true)]
    [InlineData(15, false, false)]
    public void StopAt_LandsOnEveryPrizeWithoutJumpAndTicksPerSlice(int slices, bool isClockwise, bool slowsDown)
    {
        var wheel = Wheel(new() { IsClockwise = isClockwise, SlowsDown = slowsDown });
        string[] prizes = [.. Enumerable.Range(1, slices).Select(count => $"{count}K")];
        int ticks = 0;
        wheel.SlicePassed.Listen(wheel, () => ticks++);
        foreach (var (index, prize) in prizes.Index())
        {
            wheel.SetPrizes(prizes, shuffles: true);
            ticks = 0;
            var turn = Stage.Meanwhile(Turn(wheel, prize, responseAfter: index * 0.07f));
            for (double speed = 20; !turn.IsOver;)
            {
                double before = wheel.Angle, speedBefore = speed;
                Advance(Headless.Frame);
                speed = (wheel.Angle - before) / Headless.Frame * (isClockwise ? -1 : 1);
                Assert.InRange(speed - speedBefore, slowsDown ? -21 : -speedBefore, 6);
            }

            var top = wheel.Pointed.WorldPosition - wheel.WorldPosition;
            Assert.Equal(prize, ((Label)wheel.Pointed).Text);
            Assert.True(MathF.Abs(top.X) < 1 && top.Y > 0, $"The slice stands at {top}");
            Assert.Equal(Math.Round(Math.Abs(wheel.Angle) / 360 * slices), ticks);
        }
    }

    [Theory]
    [InlineData(0, 360 + 1080)]
    [InlineData(9, 360 + 324 + 1080)]
    public void StopAtSlice_CompletesCurrentTurnFirst(int slice, float restsAt)
    {
        var wheel = Wheel(new());
        wheel.SetPrizes(Enumerable.Repeat("", 10));
        Advance(1);
        Headless.Finish(wheel.StopAtSlice(slice));
        Assert.Equal(restsAt, wheel.Angle, tolerance: 0.1);
    }

    [Fact]
    public void SpinningForWeek_StaysSmooth()
    {
        var wheel = Wheel(new());
        wheel.SetPrizes(["1K", "2K"]);
        Stage.GameTime.Speed = 0; // game time would need 30 million fixed steps
        Stage.Step(7 * 24 * 3600);
        Advance(Headless.Frame);
        float before = Direction();
        Advance(Headless.Frame);
        Assert.Equal(20 * Headless.Frame, Direction() - before, tolerance: 0.05);

        float Direction()
        {
            var label = wheel.Pointed.WorldPosition - wheel.WorldPosition;
            return float.RadiansToDegrees(MathF.Atan2(label.Y, label.X));
        }
    }

    private static async Flow Turn(PrizeWheel<string> wheel, string prize, float responseAfter)
    {
        await wheel.SpinUp();
        await wheel.RealSeconds(responseAfter);
        await wheel.StopAt(prize);
    }

    private PrizeWheel<string> Wheel(WheelMotion motion) =>
        Show(new PrizeWheel<string>(new(Skin.Coin), prize => new Label(TextStyles.Label, prize), motion));
}
