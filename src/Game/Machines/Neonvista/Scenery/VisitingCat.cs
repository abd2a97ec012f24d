using Slot.Kit;
using static Slot.Machines.Neonvista.NeonvistaArt;

namespace Slot.Machines.Neonvista;

/// <summary>The cat of the hotel while he is away from his door, to dance in front of the reels.</summary>
internal sealed class VisitingCat : Performer
{
    /// <summary>When the cat leaves the ground in his clip "Cheer", and how long he is in the air, in seconds.</summary>
    private const float CrouchSeconds = 0.2f, LeapSeconds = 0.5f;

    private const float SecondsBefore = 1.05f, CheerSeconds = 1.32f, DanceSeconds = 0.88f, DanceSize = 0.92f, Arc = 90;

    private readonly Vector2 place;

    /// <param name="place">Where he dances, in canvas pixels from the middle of the window's lower edge.</param>
    public VisitingCat(Vector2 place) : base(Scenery.Cat, idleClip: "Mega")
    {
        this.place = place;
        Anchor = new(0.5f, 0);
        Clock = Stage.GameTime;
    }

    /// <summary>Lets the cat jump out of his door, snap his fingers after 1.85 seconds, dance, and jump back.</summary>
    /// <param name="home">The cat at the door, who cannot be seen meanwhile.</param>
    public async Flow Visit(Performer home)
    {
        Opacity = 0;
        await GameSeconds(SecondsBefore);
        await Crouch(home);
        using var away = new Scope(() => (Opacity, home.Opacity) = (0, 1));
        (Opacity, home.Opacity) = (1, 0);
        Position = place;
        var stand = WorldPosition;
        WorldPosition = home.WorldPosition;
        (ScaleX, ScaleY) = (-SizeOf(home), SizeOf(home));
        await Leap(stand, DanceSize);
        await GameSeconds(CheerSeconds);
        Loop(IdleClip);
        await GameSeconds(DanceSeconds);
        await Crouch(home);
        await Leap(home.WorldPosition, SizeOf(home));
    }

    /// <summary>Returns the scale at which the cat at the door is seen, which depends on the shape of the window.</summary>
    private static float SizeOf(Performer home) => Vector2.Distance(home.PointOnStage(new(0, 0)), home.PointOnStage(new(0, 1))) / home.Size.Y;

    /// <summary>Starts the cheer of both cats, so that either can take over from the other.</summary>
    private async Flow Crouch(Performer home)
    {
        home.Cheer();
        Cheer();
        await GameSeconds(CrouchSeconds);
    }

    private Flow Leap(Vector2 to, float size)
    {
        var time = GameSeconds(LeapSeconds);
        return Flow.All(FlyTo(to, time, Ease.Linear, Arc), ScaleTo(new Vector2(-size, size), time, Ease.Linear));
    }
}
