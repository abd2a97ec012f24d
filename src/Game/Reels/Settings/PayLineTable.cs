using SkiaSharp;

namespace Slot.Reels;

/// <param name="id">The server's, counted from 1.</param>
/// <param name="payLine">One position for each reel.</param>
public record PayLinePath(int id, int[] payLine, SKColorF color);

/// <summary>The pay lines, as the server named them when the machine was entered.</summary>
public class PayLineTable
{
    public List<PayLinePath> PayLinesData { get; } = [];

    /// <summary>The line at this place in the list, counted from 0.</summary>
    public PayLinePath GetPayLineById(int id) => PayLinesData[id];

    /// <summary>By the server's id, in whatever order the lines were sent.</summary>
    public PayLinePath Find(int lineId) => PayLinesData.Find(line => line.id == lineId) ?? GetPayLineById(lineId - 1);
}
