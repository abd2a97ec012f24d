using Slot.Kit;
using static Slot.Machines.Fjordhelm.FjordhelmArt;

namespace Slot.Machines.Fjordhelm;

/// <summary>The fjord as it is seen from a deck: the horizon heaves and sways, and the lights in the sky wander.</summary>
public sealed class FjordhelmBackdrop() : ChangingBackdrop<Weather>(Paint, Weather.Night)
{
    /// <summary>Keeps the picture's edges outside the window. Tilting it would cost a quarter of a frame.</summary>
    private const float Overhang = 1.04f;

    private static Node Paint(Weather weather) => new()
    {
        Children =
        [
            new Image(Scenery.Land(weather)) { Scale = Overhang, With = [new Roaming(default) { Reach = new(22, 16), Lean = 0 }] },
            Aurora(weather, new(-730, 240), phase: 0),
            Aurora(weather, new(740, 260), phase: 0.37f),
        ],
    };

    private static Image Aurora(Weather weather, Vector2 place, float phase) => new(Scenery.Aurora(weather))
    {
        IsAdditive = true,
        FlipX = place.X > 0,
        With = [new Roaming(place, phase) { Reach = new(30, 8), Lean = 0, Glimmers = true }],
    };
}
