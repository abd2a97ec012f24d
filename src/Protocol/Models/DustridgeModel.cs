using System.Text.Json.Serialization;
using Protocol.SlotGroup3;

namespace Protocol.Models;

/// <summary>A machine with ways on reels of different heights, coins that each turn a wheel, and a bonus game with three more wheels.</summary>
/// <remarks>One unit is one point on the wheels, so that the points on the screen add up to exactly what is paid.</remarks>
public sealed record DustridgeModel : MachineModel
{
    /// <summary>The key in <see cref="Figures.Parts"/> for what the coins' wheels pay.</summary>
    public const string CoinsPart = "coins";

    /// <summary>How many points on the wheels are worth one bet.</summary>
    public const int PointsPerBet = 50;

    /// <summary>How many coins have to land to turn their wheels, and how many sticks of dynamite to start the bonus game, the gold lock.</summary>
    public const int CoinsNeeded = 2, DynamiteNeeded = 3;

    /// <summary>How many stones of each kind there are to pick from in the bonus game.</summary>
    public const int StonesOfAKind = 3;

    /// <summary>How many segments a coin's wheel has in its picture.</summary>
    public const int CoinSegments = 8;

    /// <summary>The coins' wheels, in the order of <see cref="FeatureConstants.CoinKinds"/>, without the segment that wins all others.</summary>
    public required WheelModel[] CoinWheels { get; init; }

    /// <summary>How many stones the player can pick in the bonus game: with the needed dynamite, with one more stick, and so on.</summary>
    public required int[] Picks { get; init; }

    /// <summary>The wheels that the picked stones turn in the bonus game, one for each kind of stone.</summary>
    public required WheelModel[] StoneWheels { get; init; }

    public override IEnumerable<string> FindErrors()
    {
        foreach (string error in base.FindErrors())
            yield return error;

        if (Unit != PointsPerBet)
            yield return $"'unit' must be {PointsPerBet}, as in the client's formulas";
        if (!CoinWheels.Select(wheel => wheel.Id).SequenceEqual(FeatureConstants.CoinKinds))
            yield return $"the wheels of the coins must be {string.Join(", ", FeatureConstants.CoinKinds)}, in this order";
        if (CoinWheels.Any(wheel => wheel.Values.Length != CoinSegments - 1))
            yield return $"a coin's wheel must list {CoinSegments - 1} values, without the segment that wins them all";
        else if (CoinWheels.Any(wheel => wheel.Values.Sum() != CoinWheels[0].Values.Sum()))
            yield return "all wheels of the coins must pay alike, or the return would change with the bet";
        if (!StoneWheels.Select(wheel => wheel.Id).SequenceEqual(FeatureConstants.StoneKinds))
            yield return $"the wheels of the stones must be {string.Join(", ", FeatureConstants.StoneKinds)}, in this order";
        if (CoinWheels.Concat(StoneWheels).Any(wheel => !wheel.IsValid))
            yield return $"a wheel needs more than {StonesOfAKind} values, all above 0 and different";
        if (Picks.Length != Reels - DynamiteNeeded + 1 || Picks.Any(picks => picks <= StonesOfAKind || picks > StonesOfAKind * StoneWheels.Length))
            yield return $"for each number of dynamite sticks from {DynamiteNeeded} to {Reels}, there must be "
                + $"{StonesOfAKind + 1} to {StonesOfAKind * StoneWheels.Length} picks";
        var reels = Strips.Values.SelectMany(strips => strips.Index());
        if (reels.Any(reel => MaxShown(SlotConstants.SYMBOL_SCATTER_ID, reel.Item, CellsOf(reel.Index).Length) > 1))
            yield return "a reel must not show two sticks of dynamite";
    }
}

/// <summary>A wheel whose segments are equally likely.</summary>
public sealed record WheelModel(string Id, int[] Values)
{
    /// <summary>Whether there are more values than <see cref="DustridgeModel.StonesOfAKind"/>, and all are above 0 and different.</summary>
    [JsonIgnore] public bool IsValid => Values.Length > DustridgeModel.StonesOfAKind && Values.Min() > 0 && Values.Distinct().Count() == Values.Length;
}
