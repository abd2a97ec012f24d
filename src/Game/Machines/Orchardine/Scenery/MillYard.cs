using Slot.Kit;
using static Slot.Kit.ScreenPlace;
using static Slot.Machines.Orchardine.OrchardineArt;

namespace Slot.Machines.Orchardine;

/// <summary>The mill among its wheat, where the wheel turns. The hedgehog has come up to watch.</summary>
public sealed class MillYard : Node
{
    private const float SailSpeed = -9, FarAway = 1.35f, SecondsToArrive = 1.4f;

    /// <summary>The sails turn on it, and before them the wheel.</summary>
    public static readonly Vector2 Axle = At(486, 556);

    public MillYard() => Children =
    [
        new Backdrop(Content.Get<Sprite>(Mill.Yard)),
        new Image(Mill.Tower) { Position = At(478, 540) },
        new Image(Mill.Sails) { Position = Axle, With = [new Turning(Stage.RealTime, SailSpeed)] },
        new Image(Mill.Lanterns) { Position = At(1400, 96) },
        Hedgehog,
    ];

    public Performer Hedgehog { get; } = new(Scenery.Hedgehog) { Position = At(1744, 790) };

    /// <summary>The view comes to rest as if one had just stepped into the yard.</summary>
    public Flow Arrive()
    {
        Scale = FarAway;
        return ScaleTo(1, RealSeconds(SecondsToArrive), Ease.OutSine);
    }
}
