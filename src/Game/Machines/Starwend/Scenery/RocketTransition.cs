using Slot.Reels;

namespace Slot.Machines.Starwend;

/// <summary>A huge rocket rises through the screen on a wall of smoke, behind which the boards change.</summary>
public sealed class RocketTransition : Node
{
    private const float FlightSeconds = 2.5f, CoversAfter = 0.8f;

    /// <summary>For a screen of this size, the picture's middle goes from this far below the screen's to as far above it.</summary>
    private const float Reach = 2040;

    private static readonly Vector2 LaidOutFor = new(1920, 1080);

    /// <summary>The rocket slows down while the thick of the smoke fills the screen.</summary>
    private static readonly Curve Course = Ease.Through((0, 0), (0.29f, 0.555f), (0.45f, 0.605f), (1, 1));

    private readonly Image rocket = new(StarwendArt.Rockets.Cover);
    private Flow? flying;

    public RocketTransition()
    {
        Active = false;
        Order = BoardOrder.Top;
        Add(rocket);
    }

    /// <summary>Is over when the screen is covered. The rocket flies on by itself.</summary>
    public async Flow Show()
    {
        Restart(ref flying, Fly);
        await GameSeconds(CoversAfter);
    }

    private async Flow Fly()
    {
        Active = true;
        SoundManager.I?.PlayInCacheAudioClip(StarwendSoundDefine.AudioClip.START_MINIGAME);
        await GameSeconds(FlightSeconds).Animate(-Reach, Reach, Place, Course);
        Active = false;
    }

    private void Place(float height)
    {
        float zoom = MathF.Max(Stage.Size.X / LaidOutFor.X, Stage.Size.Y / LaidOutFor.Y);
        rocket.Scale = zoom;
        rocket.Y = height * zoom;
    }
}
