using Gallery.Basics;
using Slot.Reels;

namespace Gallery.Reels;

/// <summary>Plots the movement of the first reel during one spin, measured frame by frame on an invisible board.</summary>
public sealed class ReelMotionPage() : Sheet("The weight of a reel", "It draws back, catches up, and swings into its rest. One dot a frame.")
{
    private const float TotalSeconds = 1.4f, StartSeconds = 0.2f, StopSeconds = 0.33f;

    private static readonly Vector2 Graph = new(800, 290);

    private readonly List<float> places = [0], speeds = [0];

    protected override string[] Labels => ["common", "orchardine"];

    protected override async Flow Prepare(string dataFolder)
    {
        var machine = new OfflineMachine { Opacity = 0 };
        Add(machine);
        await machine.Enter();
        using (Meanwhile(machine.Spin(secondsBeforeResult: 0.7f)))
            await Measure(machine.Board.SlotGroups[0]);
        machine.Destroy();
    }

    protected override void Build() => AddCards(2,
    [
        Plot("Place, in symbols", places),
        Plot("Speed, in symbols a second", speeds),
        Plot("The start, closer", places[..FramesIn(StartSeconds)]),
        Plot("The stop, closer", [.. places[^FramesIn(StopSeconds)..].Select(place => place - places[^1])]),
    ]);

    private static Box Plot(string caption, List<float> values)
    {
        var (least, most) = (values.Min(), values.Max());
        Vector2[] points = [.. values.Select((value, frame) => Place(frame, value))];
        return Card($"{caption}: {least:0.##} to {most:0.##}", new(900, 410),
        [
            new Box(Faint) { Size = Graph with { Y = 2 }, Y = Place(0, 0).Y },
            new Polyline(new(Sky, 3), points),
            .. points.Select(point => new Box(Gold, corner: 4) { Size = new(8), Position = point }),
        ]);

        Vector2 Place(int frame, float value) => new Vector2(frame / (values.Count - 1f) - 0.5f, (value - least) / (most - least) - 0.5f) * Graph;
    }

    private int FramesIn(float seconds) => Math.Max(2, (int)(places.Count * seconds / TotalSeconds));

    /// <summary>Measures the reel's movement by a cell in the middle, which cannot wrap around from the bottom to the top within a frame.</summary>
    private async Flow Measure(Reel reel)
    {
        await EndOfFrame;
        for (float time = 0; time < TotalSeconds; time += Stage.GameTime.Delta)
        {
            var cell = reel.Symbols[2];
            float before = cell.WorldPosition.Y;
            await EndOfFrame;
            places.Add(places[^1] + (before - cell.WorldPosition.Y) / cell.Size.Y);
            speeds.Add((places[^1] - places[^2]) / Stage.GameTime.Delta);
        }
    }
}
