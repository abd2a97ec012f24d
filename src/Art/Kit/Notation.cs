using System.Globalization;

namespace Art;

/// <summary>Parses the colours, sizes, areas and paths of a recipe line.</summary>
internal static class Notation
{
    /// <summary>Parses a colour, such as <c>FFC24A</c>, or <c>FFC24A/.5</c> with an opacity. Several opacities are multiplied.</summary>
    public static SKColor Colour(string text, RecipeLine line)
    {
        string[] parts = text.Split('/');
        if (parts is not [{ Length: 6 } hex, ..] || !uint.TryParse(hex, NumberStyles.HexNumber, null, out uint rgb))
            throw line.Error($"'{text}' is not a colour; expected a value such as FFC24A or FFC24A/.5");
        return Paints.Hex(rgb, parts[1..].Aggregate(1f, (all, opacity) => all * (float)line.Parse("opacity", opacity)));
    }

    /// <summary>Parses a size: <c>200x80</c>, or <c>80</c> for a square.</summary>
    public static SKSize Size(string text, RecipeLine line) => Numbers(text, 'x') switch
    {
        [> 0 and var side] => new(side, side),
        [> 0 and var width, > 0 and var height] => new(width, height),
        _ => throw line.Error($"'{text}' is not a size; expected a value such as 200x80, or 80 for a square"),
    };

    /// <summary>Parses an area: <c>x,y,width,height</c> from the upper left corner, or <c>SIZE@x,y</c> around a centre.</summary>
    public static SKRect Area(string text, RecipeLine line) => text.Split('@') switch
    {
        [var all] when Numbers(all, ',') is [{ } x, { } y, > 0 and var width, > 0 and var height] => SKRect.Create(x, y, width, height),
        [var size, var centre] when Numbers(centre, ',') is [{ } x, { } y] => Shapes.Around(new(x, y), Size(size, line)),
        _ => throw line.Error($"'{text}' is not an area; expected x,y,width,height, or a size and its centre, such as 200x80@x,y"),
    };

    /// <summary>Parses the SVG path data after a line's verb. With <c>view=</c>, the path is stretched from a box of that size to the area.</summary>
    public static SKPath Path(RecipeLine line, SKSize area)
    {
        var view = line.Text("view") is { } size ? Size(size, line) : area;
        var path = SKPath.ParseSvgPathData(line.Word(1)) ?? throw line.Error($"'{line.Word(1)}' is not valid path data");
        path.Transform(SKMatrix.CreateScale(area.Width / view.Width, area.Height / view.Height));
        return path;
    }

    /// <summary>Returns the parts of a text as numbers. A part that is not a number becomes null.</summary>
    private static float?[] Numbers(string text, char between) => Array.ConvertAll(text.Split(between), part => (float?)RecipeLine.ParseNumber(part));
}
