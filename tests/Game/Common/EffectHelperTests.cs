/*
 * Checks visual helpers on a running stage: particle callbacks, the clock of a skeleton,
 * backgrounds that follow the window, and debug shapes. The helpers are behaviours or static calls
 * that act as frames pass, so the tests set up nodes, advance time and then inspect the nodes or
 * the events received.
 */
using SkiaSharp;

namespace Slot.Tests.Common;

public sealed class EffectHelperTests : StageTest
{
    /// <summary>
    /// The emitter runs dry after its first burst and again after the extra one. With stopsOnce the
    /// second stop is silent until the emitter has been switched off and on, which raises one more
    /// event in both cases.
    /// </summary>
    [Theory, InlineData(true, 1), InlineData(false, 2)]
    public void ParticleStopEvent_IsRaisedOncePerActivationOrOnEachStop(bool stopsOnce, int expectedStops)
    {
        var attractor = Show(new Node());
        var emitter = new Emitter(new ParticleStyle(new Node { Size = new(9) }.TakePicture()), Stage.GameTime)
        {
            FirstBurst = 2, StopsAfter = 0.1f, Attractor = attractor,
        };
        var callback = new ParticleSystemCallback(stopsOnce);
        List<Node> collisions = [];
        int stops = 0;
        callback.EventOnParticleCollision.Listen(Stage, collisions.Add);
        callback.EventOnParticleSystemStopped.Listen(Stage, () => stops++);
        emitter.Add(callback);
        Show(emitter);
        Advance(3);
        emitter.Burst(1);
        Advance(3);
        // Two particles of the first burst and one of the extra burst reach the attractor, each
        // reported once.
        Assert.Equal([attractor, attractor, attractor], collisions);
        Assert.Equal(expectedStops, stops);

        emitter.Active = false;
        emitter.Active = true;
        Advance(3);
        Assert.Equal(expectedStops + 1, stops);
    }

    [Fact]
    public void Skeleton_TakesRealTimeClockFromItsTimeline()
    {
        var skeleton = Show(new Skeleton { With = [new Timeline(Stage.RealTime), new FixedTimeScaleUpdate()] });
        Advance(0.1f);
        Assert.Same(Stage.RealTime, skeleton.Clock);
    }

    /// <summary>
    /// The height stays at 1080 and the width follows the window: 1600 by 800 gives 1080 × 2 =
    /// 2160. The scale of 3 is put back to 1.
    /// </summary>
    [Theory, InlineData(1600, 800, 2160), InlineData(1000, 1000, 1080)]
    public void Backgrounds_TakeAspectRatioOrSizeOfWindow(int width, int height, float expectedWidth)
    {
        Headless.Resize(width, height);
        var background = Show(new Node { Scale = 3, With = [new AutoBGScreenSize()] });
        var follower = Show(new Node { With = [new BGSpriteRenderScreenSize()] });
        Advance(0.1f);
        Assert.Equal((new Vector2(expectedWidth, 1080), 1), (background.Size, background.Scale));
        Assert.Equal(Stage.Size, follower.Size);
    }

    [Fact]
    public void DebugShape_IsShownForOneFrame()
    {
        GizmosDrawer.DrawArrow(default, new(100, 0), SKColors.Red);
        // Even a ray without length adds a shape, so two are expected.
        GizmosDrawer.DrawRay(default, default);
        Advance(Headless.Frame);
        Assert.Equal(2, Stage.FindAll<Polyline>().Count());
        Advance(Headless.Frame);
        Assert.Empty(Stage.FindAll<Polyline>());
    }
}
