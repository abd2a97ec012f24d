using Protocol.SlotGroup10;

namespace Protocol.Models;

/// <summary>A machine with three reels and one line. Three plumes start a wheel of prizes and jackpots, whose segments are equally likely.</summary>
/// <remarks>One unit is one bet, because the wheel shows its prizes in bets.</remarks>
public sealed record TriplumeModel : MachineModel
{
    /// <summary>How many blue, red and yellow segments the wheel's picture has. It has one more for each jackpot.</summary>
    public const int BluePieces = 10, RedPieces = 6, YellowPieces = 4;

    public required WheelPrizes Wheel { get; init; }

    public override IEnumerable<string> FindErrors()
    {
        foreach (string error in base.FindErrors())
            yield return error;

        if (Unit != 1)
            yield return "'unit' must be 1, since the wheel's prizes are whole bets";
        if ((Wheel.Blue.Length, Wheel.Red.Length, Wheel.Yellow.Length) != (BluePieces, RedPieces, YellowPieces))
            yield return $"the wheel must have {BluePieces} blue, {RedPieces} red and {YellowPieces} yellow segments";
        if (!Wheel.Kinds.All(IsValid))
            yield return "the prizes of each colour must be above 0, and each be listed only once";
        if (!Jackpots.Select(jackpot => (jackpot.Name, jackpot.TakesPool)).SequenceEqual(JackpotConstants.Tiers.Select(tier => (tier, true))))
            yield return "there must be four jackpots, MINI to GRAND, each also paying out the pool";
    }

    /// <summary>Returns whether all prizes of a colour are above 0 and different, so that each prize belongs to only one segment.</summary>
    private static bool IsValid(int[] prizes) => prizes.Min() > 0 && prizes.Distinct().Count() == prizes.Length;
}

/// <summary>The prizes on the wheel, in bets, by the colour of their segments.</summary>
public sealed record WheelPrizes(int[] Blue, int[] Red, int[] Yellow)
{
    internal IEnumerable<int[]> Kinds => [Blue, Red, Yellow];
}
