using Slot.Kit;
using static Slot.Kit.ScreenPlace;
using static Slot.Machines.Ghoulmarch.GhoulmarchArt;
using static Slot.Machines.Ghoulmarch.GhoulSoundDefine.AudioClip;

namespace Slot.Machines.Ghoulmarch;

/// <summary>A cannon fires the whole army. It comes down on parachutes, and marches off with a banner.</summary>
public sealed class Barrage : Node
{
    private const int Soldiers = 40;
    private const float LongestFuse = 2, FlashSeconds = 0.4f, SecondsToLanding = 3.4f, FadeSeconds = 0.5f, BannerSeconds = 1.4f, BannerBeyond = 1500;

    private static readonly Vector2 Muzzle = At(1340, 330);

    private readonly Performer cannon = new(Popups.Barrage) { Position = At(960, 600), Clock = Stage.Current.GameTime };
    private readonly Emitter smoke = new(Smoke(), Stage.Current.GameTime, most: 30) { Position = Muzzle, PlaysWhenEnabled = false };
    private readonly Image flash = new(Effects.Burst) { Position = Muzzle, IsAdditive = true, Opacity = 0 };
    private readonly Trooper[] army = [.. Enumerable.Range(0, Soldiers).Select(static rank => new Trooper((rank + 0.5f) / Soldiers))];
    private readonly Image banner = new(Popups.Banner) { Y = 40 };
    private bool hasShot;

    /// <param name="won">What stands on the banner.</param>
    public Barrage(params Node[] won)
    {
        Array.ForEach(won, banner.Add);
        Children = [cannon, smoke, flash, .. army, banner];
    }

    /// <summary>Everybody is back in the barrel.</summary>
    public void Load()
    {
        cannon.Opacity = 1;
        cannon.Loop(ClipNames.Idle);
        banner.X = BannerBeyond;
        hasShot = false;
        Array.ForEach(army, static trooper => trooper.Active = false);
    }

    /// <summary>Over when the banner stands in the middle.</summary>
    public async Flow Fire()
    {
        SoundManager.I?.PlayInCacheAudioClip(FUSE);
        cannon.Perform(ClipNames.Fire);
        await Flow.First(Until(() => hasShot), GameSeconds(LongestFuse));
        SoundManager.I?.PlayInCacheAudioClip(CANNON);
        smoke.Burst(18);
        Run(GameSeconds(FlashSeconds).Animate(1, 0, opacity => flash.Opacity = opacity));
        foreach (var trooper in army)
            trooper.Run(trooper.Jump(Muzzle));
        await GameSeconds(SecondsToLanding);
        Run(cannon.FadeTo(0, GameSeconds(FadeSeconds)));
        SoundManager.I?.PlayInCacheAudioClip(MARCH);
        await banner.MoveXTo(0, GameSeconds(BannerSeconds), Ease.OutCubic);
    }

    protected override void OnCreated() => cannon.Keyed.Listen(this, _ => hasShot = true);

    private static ParticleStyle Smoke() => new(Content.Get<Sprite>(Effects.Smoke))
    {
        Life = (0.8f, 1.6f), Direction = (-20, 80), Speed = (120, 520), Drag = 2, Scale = (0.7f, 1.8f), Rotation = (0, 360), Spin = (-40, 40),
        OpacityOverLife = OverLife.EndSoftly,
    };
}

/// <summary>One of the army: he flies in a wide arc, opens his parachute, and marches where he has landed.</summary>
/// <param name="place">From 0 at the left end of the line to 1 at its right end.</param>
internal sealed class Trooper(float place) : Skeleton(Popups.Soldier)
{
    private const float LineWidth = 1760, Ground = -350, Depth = 70, Sky = 300, FullScale = 0.62f;
    private const float FlySeconds = 1.1f, ChuteSeconds = 1.5f, LatestStart = 0.6f, Sway = 36;

    private readonly float chance = place * 97 % 1;

    public async Flow Jump(Vector2 from)
    {
        await GameSeconds(LatestStart * chance);
        float x = LineWidth * (place - 0.5f), ground = Ground + Depth * (place * 41 % 1), sky = Sky + 180 * (place * 59 % 1);
        Order = (int)(Ground + Depth - ground);
        Position = from;
        Scale = 0.3f;
        Active = true;
        Loop(ClipNames.Fly);
        await Flow.All(
            GameSeconds(FlySeconds).Animate(0, 1, way => X = float.Lerp(from.X, x, way), Ease.Linear),
            MoveYTo(sky, GameSeconds(FlySeconds), Ease.OutQuad),
            ScaleTo(FullScale, GameSeconds(FlySeconds)));
        Loop(ClipNames.Chute);
        await GameSeconds(ChuteSeconds).Animate(way =>
        {
            Position = new(x + Sway * MathF.Sin(way * MathF.Tau + chance * 6) * (1 - way), float.Lerp(sky, ground, way));
        }, Ease.Linear);
        Loop(ClipNames.March).Time = chance;
    }
}
