using SkiaSharp;

namespace Tests;

public sealed class EffectHelperTests : StageTest
{
    [Theory, InlineData(true, 1), InlineData(false, 2)]
    public void Particles_tell_whom_they_meet_and_by_default_of_one_stop_for_each_showing(bool tellsOnce, int stopsHeard)
    {
        var purse = Show(new Node());
        var emitter = new Emitter(new ParticleStyle(new Node { Size = new(9) }.TakePicture()), Stage.GameTime)
        {
            FirstBurst = 2, StopsAfter = 0.1f, Attractor = purse,
        };
        var callback = new ParticleSystemCallback(tellsOnce);
        List<Node> met = [];
        int stops = 0;
        callback.EventOnParticleCollision.Listen(Stage, met.Add);
        callback.EventOnParticleSystemStopped.Listen(Stage, () => stops++);
        emitter.Add(callback);
        Show(emitter);
        Pass(3);
        emitter.Burst(1);
        Pass(3);
        Assert.Equal([purse, purse, purse], met);
        Assert.Equal(stopsHeard, stops);

        emitter.Active = false;
        emitter.Active = true;
        Pass(3);
        Assert.Equal(stopsHeard + 1, stops);
    }

    [Fact]
    public void A_skeleton_moves_through_a_pause_if_its_timeline_does()
    {
        var skeleton = Show(new Skeleton { With = [new Timeline(Stage.RealTime), new FixedTimeScaleUpdate()] });
        Pass(0.1f);
        Assert.Same(Stage.RealTime, skeleton.Clock);
    }

    [Theory, InlineData(1600, 800, 2160), InlineData(1000, 1000, 1080)]
    public void A_background_fills_a_window_of_any_shape(int width, int height, float expected)
    {
        Headless.Resize(width, height);
        var background = Show(new Node { Scale = 3, With = [new AutoBGScreenSize()] });
        var follower = Show(new Node { With = [new BGSpriteRenderScreenSize()] });
        Pass(0.1f);
        Assert.Equal((new Vector2(expected, 1080), 1), (background.Size, background.Scale));
        Assert.Equal(Stage.Size, follower.Size);
    }

    [Fact]
    public void A_developers_mark_is_seen_for_one_frame()
    {
        GizmosDrawer.DrawArrow(default, new(100, 0), SKColors.Red);
        GizmosDrawer.DrawRay(default, default);
        Assert.Equal(2, Stage.FindAll<Polyline>().Count());
        Pass(0.1f);
        Assert.Empty(Stage.FindAll<Polyline>());
    }
}
