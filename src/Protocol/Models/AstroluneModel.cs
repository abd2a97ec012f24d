namespace Protocol.Models;

public sealed record AstroluneModel : Group1Model
{
    public const int VaseCount = 9, MaxColours = 4;

    /// <summary>The factor by which each vase multiplies the meter's pool. A vase's id is its index. All vases are equally likely.</summary>
    public required int[] Vases { get; init; }

    public override IEnumerable<string> FindErrors() => Vases.Length == VaseCount && Vases.Min() > 0 && Vases.Distinct().Count() <= MaxColours
        ? base.FindErrors()
        : base.FindErrors().Append($"the board must have {VaseCount} vases, with at most {MaxColours} different factors above 0");
}
