using System.Numerics;
using System.Runtime.CompilerServices;

namespace Art;

/// <summary>
/// Calculates how far each covered pixel is from a shape's edge (a distance transform). The coverage of the nearest edge pixel tells where in that
/// pixel the edge is, so that slanted edges look smooth.
/// </summary>
internal static class Distance
{
    private const float Solid = 0.99f, Far = 10_000;

    public static Grid ToEdge(Grid coverage)
    {
        var distances = coverage.Copy();
        distances.Change(covered => Vector.ConditionalSelect(Vector.LessThan(covered, new(Solid)), Floats.Zero, new(Far)));
        using var borders = coverage.Copy();
        for (int y = 1; y < coverage.Height; y++)
            Carry(distances, borders, from: y - 1, to: y);
        for (int y = coverage.Height - 2; y >= 0; y--)
            Carry(distances, borders, from: y + 1, to: y);
        var envelope = new Envelope(coverage.Width);
        for (int y = 0; y < coverage.Height; y++)
            envelope.Measure(distances.Row(y), borders.Row(y));
        distances.Change(distance => Vector.Max(distance, Floats.Zero));
        return distances;
    }

    /// <summary>Shortens the distances in a row where the way through a neighbouring row is shorter.</summary>
    [MethodImpl(HotPath.Loop)]
    private static void Carry(Grid distances, Grid borders, int from, int to)
    {
        Span<float> source = distances.Row(from), target = distances.Row(to), sourceBorders = borders.Row(from), targetBorders = borders.Row(to);
        int x = 0;
        for (; x + Floats.Count <= target.Length; x += Floats.Count)
        {
            Floats through = new Floats(source[x..]) + Floats.One, known = new(target[x..]);
            var shorter = Vector.LessThan(through, known);
            Vector.ConditionalSelect(shorter, through, known).CopyTo(target[x..]);
            Vector.ConditionalSelect(shorter, new Floats(sourceBorders[x..]), new(targetBorders[x..])).CopyTo(targetBorders[x..]);
        }
        for (; x < target.Length; x++)
            if (source[x] + 1 < target[x])
            {
                target[x] = source[x] + 1;
                targetBorders[x] = sourceBorders[x];
            }
    }

    /// <summary>Calculates the distances in a row, as the lower envelope of one parabola for each pixel.</summary>
    private sealed class Envelope(int width)
    {
        private readonly float[] squares = new float[width], limits = new float[width + 1];
        private readonly int[] apexes = new int[width];

        /// <summary>Replaces the vertical distances in a row with the distances to the nearest edge.</summary>
        [MethodImpl(HotPath.Loop)]
        public void Measure(Span<float> row, Span<float> borders)
        {
            for (int x = 0; x < row.Length;)
            {
                if (row[x] == 0)
                {
                    row[x] = borders[x++] - 0.5f;
                    continue;
                }
                int end = row[x..].IndexOf(0f) is >= 0 and var length ? x + length : row.Length;
                FindLowest(row, Math.Max(0, x - 1), Math.Min(end, row.Length - 1), runStart: x);
                for (int piece = 0; x < end; x++)
                {
                    while (limits[piece + 1] < x)
                        piece++;
                    int apex = apexes[piece];
                    row[x] = MathF.Sqrt((x - apex) * (x - apex) + squares[apex]) + borders[apex] - 0.5f;
                }
            }
        }

        [MethodImpl(HotPath.Loop)]
        private void FindLowest(Span<float> row, int first, int last, int runStart)
        {
            squares[first] = first < runStart ? 0 : row[first] * row[first];
            apexes[0] = first;
            limits[0] = float.NegativeInfinity;
            limits[1] = float.PositiveInfinity;
            for (int x = first + 1, piece = 0; x <= last; x++)
            {
                squares[x] = row[x] * row[x];
                float crossing;
                while ((crossing = Crossing(x, apexes[piece])) <= limits[piece])
                    piece--;
                piece++;
                apexes[piece] = x;
                limits[piece] = crossing;
                limits[piece + 1] = float.PositiveInfinity;
            }
        }

        private float Crossing(int a, int b) => (squares[a] - squares[b] + (a * a - b * b)) / (2 * (a - b));
    }
}
