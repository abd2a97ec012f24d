using Slot.Reels;
using static Slot.Kit.ScreenPlace;
using static Slot.Machines.Boonhaven.BoonhavenArt;

namespace Slot.Machines.Boonhaven;

/// <summary>A salmon that now and then leaps out of the pool behind the islet.</summary>
public sealed class Salmon : Node
{
    private const float LeapSeconds = 1.3f, Height = 140, Steepness = 60, SplashSeconds = 0.5f;

    /// <summary>The pauses before the leaps, in seconds. They differ, so that the player notices no rhythm.</summary>
    private static readonly float[] Lulls = [3, 9, 6, 12];

    private static readonly Vector2 From = At(1890, 800), To = At(1730, 800);

    private readonly Skeleton fish = new(Scenery.Salmon) { Clock = Stage.RealTime, LocalScale = new(-1, 1, 1), Active = false };
    private readonly Image splash = new(Scenery.Splash) { Opacity = 0 };

    public Salmon()
    {
        Order = BoardOrder.Frame;
        Children = [fish, splash];
    }

    protected override void OnStarted() => Run(Live());

    private async Flow Live()
    {
        for (int leap = 0; ; leap++)
        {
            await RealSeconds(Lulls[leap % Lulls.Length]);
            fish.Active = true;
            await Flow.All(Splash(From), fish.Play("Leap"), RealSeconds(LeapSeconds).Animate(Carry, Ease.Linear));
            fish.Active = false;
            await Splash(To);
        }
    }

    private void Carry(float progress)
    {
        float height = 4 * progress * (1 - progress);
        fish.Position = Vector2.Lerp(From, To, progress) + new Vector2(0, Height * height);
        fish.Rotation = Steepness * (2 * progress - 1);
        fish.Opacity = MathF.Min(1, 4 * height);
    }

    private Flow Splash(Vector2 place)
    {
        splash.Position = place;
        return RealSeconds(SplashSeconds).Animate(progress =>
        {
            splash.Scale = 0.5f + 0.6f * progress;
            splash.Opacity = OverLife.EndSoftly(progress);
        });
    }
}
