namespace Art;

/// <summary>Calculates the places at which <c>along</c> repeats the lines under it: evenly spaced on a path, or on the area's border.</summary>
internal static class Trail
{
    private const int MaxStops = 2000;

    /// <summary>Returns a copy of the names for each place, with <c>x</c>, <c>y</c>, <c>angle</c> and others added.</summary>
    public static List<Names> Stops(RecipeLine line, SKSize area, Names names)
    {
        using var path = line.Words.Count > 1
            ? Notation.Path(line, area)
            : Shapes.Rounded(SKRect.Create(area).Grown(-(float)line.Number("inset", 0)), (float)line.Number("radius", 0));
        using var piece = new SKPathMeasure(path, forceClosed: false, resScale: 4);
        string counter = line.Text("as") ?? "i";
        List<Names> stops = [];
        do
        {
            int steps = StepsOn(piece, line);
            for (int step = 0; step < steps + (piece.IsClosed ? 0 : 1); step++)
                stops.Add(StopAt(piece, step, steps, names.SetItem(counter, Formula.Write(step))));
        }
        while (piece.NextContour());
        line.RefuseUnread();
        return stops;
    }

    /// <summary>Returns the number of equal steps between the places on a piece of the path, which <c>count=</c> or <c>every=</c> sets.</summary>
    private static int StepsOn(SKPathMeasure piece, RecipeLine line)
    {
        if (line.Text("count") == null && line.Text("every") == null)
            throw line.Error("expected every= or count=");
        double steps = line.Text("count") != null
            ? line.Number("count", 0, least: 2) - (piece.IsClosed ? 0 : 1)
            : Math.Max(1, Math.Round(piece.Length / line.Number("every", 0, least: 1)));
        return steps <= MaxStops ? (int)steps : throw line.Error($"too many places for 'along'; at most {MaxStops} are allowed");
    }

    private static Names StopAt(SKPathMeasure piece, int step, int steps, Names names)
    {
        piece.GetPositionAndTangent(piece.Length * step / steps, out var place, out var tangent);
        return names
            .SetItem("x", Formula.Write(Math.Round(place.X, 2)))
            .SetItem("y", Formula.Write(Math.Round(place.Y, 2)))
            .SetItem("angle", Formula.Write(Math.Round(double.RadiansToDegrees(Math.Atan2(tangent.Y, tangent.X)), 2)))
            .SetItem("step", Formula.Write(Math.Round(piece.Length / steps, 2)))
            .SetItem("way", Formula.Write((double)step / steps));
    }
}
