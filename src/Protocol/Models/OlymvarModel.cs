namespace Protocol.Models;

public sealed record OlymvarModel : Group1Model
{
    public const int Picks = 3, HighestPot = 10;

    /// <summary>The numbers that a pot can contain, all equally likely. The bonus game pays the meter's pool x (1 + the sum of three pots).</summary>
    public required int[] Pots { get; init; }

    public override IEnumerable<string> FindErrors() => Pots.Length > 0 && Pots.All(pot => pot is >= 1 and <= HighestPot)
        ? base.FindErrors()
        : base.FindErrors().Append($"the pots must be from 1 to {HighestPot}, for which the client has pictures");
}
