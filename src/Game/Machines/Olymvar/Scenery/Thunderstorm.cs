using Slot.Reels;
using static Slot.Machines.Olymvar.OlymvarArt;
using static Slot.Machines.Olymvar.OlymvarSoundDefine.AudioClip;

namespace Slot.Machines.Olymvar;

/// <summary>Rain and lightning in front of the temple, on both sides of the reels. It rages while it is active.</summary>
public sealed class Thunderstorm : Node
{
    private const float RainHeight = 540, RainSpeed = 1100, GlareSeconds = 0.35f, DistantGlare = 0.2f;

    /// <summary>Seconds after each strike. They are unlike, and there are more than bolts, so that no beat is heard.</summary>
    private static readonly float[] Lulls = [1.4f, 2.6f, 0.5f, 2.1f, 3.2f];

    private readonly Lightning[] bolts = [Bolt(0, new(-610, 300)), Bolt(1, new(660, 60)), Bolt(2, new(840, -20))];
    private readonly Node rain;
    private readonly Flash flash;
    private Flow? raging;

    public Thunderstorm(Flash flash)
    {
        this.flash = flash;
        Active = false;
        Order = BoardOrder.Flyers;
        rain = new() { Children = [.. RainAt(x: -760), .. RainAt(x: 760)] };
        Children = [rain, .. bolts];
    }

    protected override void OnEnabled() => Restart(ref raging, Rage);

    protected override void OnDisabled() => raging?.Cancel();

    protected override void OnUpdate() => rain.Y = (rain.Y - RainSpeed * Stage.RealTime.Delta) % RainHeight;

    private static Lightning Bolt(int shape, Vector2 place) => new(shape) { Position = place, Scale = 1.3f };

    private static IEnumerable<Node> RainAt(float x) =>
        Enumerable.Range(-1, 4).Select(tile => new Image(Scenery.Rain) { Position = new(x, RainHeight * tile) });

    private async Flow Rage()
    {
        for (int strike = 0; ; strike++)
        {
            await GameSeconds(Lulls[strike % Lulls.Length]);
            var bolt = bolts[strike % bolts.Length];
            Run(bolt.Strike());
            if (bolt != bolts[0])
                continue;
            SoundManager.I?.PlayInCacheAudioClip(THUNDER, volume: 0.4f);
            flash.Run(flash.Light(GlareSeconds, DistantGlare)); // it must fade even if the storm ends meanwhile
        }
    }
}
