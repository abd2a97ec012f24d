using static Slot.Machines.Halvenmoor.HalvenmoorArt;

namespace Slot.Machines.Halvenmoor;

/// <summary>A painted flame that grows from its foot.</summary>
public sealed class Flame : Node
{
    private const float HalfHeight = 100, GrowSeconds = 0.35f;

    private readonly float height;
    private Flow? changing;

    /// <param name="height">As a multiple of the painted one.</param>
    public Flame(Vector2 foot, float height)
    {
        this.height = height;
        Position = foot;
        Scale = 0;
        Active = false;
        var tongues = new Skeleton(Scenery.Flames) { Y = HalfHeight, ScaleX = foot.X > 0 ? -1 : 1, Clock = Stage.RealTime };
        var burning = tongues.Loop("Burn");
        burning.Time = RandomDraw.Between(0, burning.Seconds);
        Add(tongues);
    }

    public void Light(float delay = 0) => Restart(ref changing, () =>
    {
        Active = true;
        return ScaleTo(height, RealSeconds(GrowSeconds).After(delay), Ease.OutBack);
    });

    public void PutOut() => Restart(ref changing, async () =>
    {
        await ScaleTo(0, RealSeconds(GrowSeconds), Ease.InQuad);
        Active = false;
    });
}

/// <summary>A row of flames, tall and low by turns, which catch from its middle outwards.</summary>
public sealed class FireRow : Node
{
    private const float CatchSeconds = 0.04f;
    private static readonly float[] Heights = [1.25f, 0.8f, 1.05f, 0.7f];

    private readonly Flame[] flames;

    public FireRow(int count, float pitch, float height)
    {
        flames = [.. Enumerable.Range(0, count).Select(index =>
        {
            float fromMiddle = index - (count - 1) / 2f;
            return new Flame(new(fromMiddle * pitch, 0), height * Heights[(int)MathF.Abs(fromMiddle) % Heights.Length]);
        })];
        Children = [.. flames];
    }

    public void Light()
    {
        foreach (var (index, flame) in flames.Index())
            flame.Light(delay: MathF.Abs(index - (flames.Length - 1) / 2f) * CatchSeconds);
    }

    public void PutOut() => Array.ForEach(flames, flame => flame.PutOut());
}
