using Slot.Kit;
using static Slot.Machines.Sandreign.SandreignArt;

namespace Slot.Machines.Sandreign;

/// <summary>The way into the tomb: the lock turns, the door opens upwards, and the view moves through it.</summary>
public sealed class GUISandreignMiniIntro : Backdrop
{
    private const float SecondsBeforeSound = 0.5f, SecondsBeforeLock = 1, LockSeconds = 1.4f, DoorSeconds = 1.6f, DoorDistance = 820;
    private const float WallDelay = 0.9f, WallSeconds = 1.1f, WallScale = 3.4f, ShakeStrength = 10, ShakeSeconds = 0.5f;

    /// <summary>The middle of the door. The wall is enlarged around it as the view moves through.</summary>
    private static readonly Vector2 Opening = ScreenPlace.At(960, 570);

    private readonly Image shine = new(Intro.Shine) { IsAdditive = true, Y = 10 };
    private readonly Image lockWheel = new(Intro.Lock) { Y = 20 };
    private readonly Image door = new(Intro.Door);
    private readonly Flash flash = new() { Scale = 2.6f };
    private readonly Emitter dust = SandreignEffects.Dust(width: 620);
    private readonly Node sand = new() { Children = [.. ((float[])[-300, -130, 190, 305]).Select(x => new SandStream(780) { X = x })] };
    private readonly Node wall;

    public GUISandreignMiniIntro() : base(new Vector2(1920, 1080))
    {
        Active = false;
        GroundLoss = 0.5f; // crops ground and sky alike, so that the lock stays in view
        door.Add(lockWheel);
        dust.Y = -380;
        Add(wall = new() { Position = Opening, Children = [shine, door, sand, new Image(Intro.Wall) { Position = -Opening }, dust, flash] });
    }

    public async Flow ShowIntro()
    {
        ResetObject();
        Active = true;
        using var closing = new Scope(() => Active = false);
        await GameSeconds(SecondsBeforeSound);
        SoundManager.Instance.PlayInCacheAudioClip(SandreignSoundDefine.AudioClip.START_MINIGAME);
        await lockWheel.RotateTo(-360, GameSeconds(LockSeconds).After(SecondsBeforeLock), Ease.InOutCubic);

        flash.ShowAt(lockWheel.WorldPosition);
        dust.Play();
        await Flow.All(
            wall.ShakePosition(ShakeStrength, GameSeconds(ShakeSeconds), vibrato: 15, randomness: 45),
            sand.FadeTo(1, GameSeconds(ShakeSeconds)),
            door.MoveYTo(door.Y + DoorDistance, GameSeconds(DoorSeconds), Ease.InOutSine),
            StepThrough());
    }

    private async Flow StepThrough()
    {
        await GameSeconds(WallDelay);
        dust.Stop();
        await Flow.All(
            wall.ScaleTo(WallScale, GameSeconds(WallSeconds), Ease.InCubic),
            shine.FadeTo(0, GameSeconds(WallSeconds * 0.8f), Ease.InQuad),
            sand.FadeTo(0, GameSeconds(WallSeconds * 0.6f)));
    }

    private void ResetObject()
    {
        wall.Position = Opening;
        wall.Scale = 1;
        door.Y = 10;
        lockWheel.Rotation = 0;
        shine.Opacity = 1;
        sand.Opacity = 0;
        dust.Clear();
    }
}
