using Protocol.Models;

namespace Slot.Kit;

/// <summary>Numbers of a model, as they stand in a sentence.</summary>
public static class PayWords
{
    /// <summary>"2, 3 or 5".</summary>
    public static string Listed(int[] numbers, string last) =>
        numbers.Length > 1 ? $"{string.Join(", ", numbers[..^1])} {last} {numbers[^1]}" : string.Concat(numbers);

    /// <summary>The reels on which one of these symbols can land: "2, 3 and 4".</summary>
    public static string ReelsWith(BoardModel model, params int[] ids) =>
        Listed([.. Enumerable.Range(1, model.Reels).Where(reel => model.Strips.Values.Any(strips => strips[reel - 1].Any(ids.Contains)))], "and");
}
