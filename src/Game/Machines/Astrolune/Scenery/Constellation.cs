using static Slot.Machines.Astrolune.AstroluneArt;

namespace Slot.Machines.Astrolune;

/// <summary>A chain of stars that are joined by beams of light.</summary>
public sealed class Constellation : Node
{
    private Vector2? last;

    /// <summary>Adds a star at a place, after a beam has grown there from the previous star.</summary>
    public async Flow Join(Vector2 place, float seconds)
    {
        var from = last;
        last = place;
        if (from is { } start && start != place)
            await GrowBeam(start, place - start, seconds);
        Add(new Image(Cabinet.LineStar) { Position = place, Scale = 0.7f, IsAdditive = true });
    }

    public void Clear()
    {
        last = null;
        DestroyChildren();
    }

    private Flow GrowBeam(Vector2 start, Vector2 offset, float seconds)
    {
        var beam = new Image(Cabinet.LineBeam)
        {
            Position = start,
            Pivot = new(0, 0.5f),
            Rotation = float.RadiansToDegrees(MathF.Atan2(offset.Y, offset.X)),
            IsAdditive = true,
        };
        Add(beam);
        return GameSeconds(seconds).Animate(0, offset.Length(), length => beam.Size = beam.Size with { X = length }, Ease.Linear);
    }
}
