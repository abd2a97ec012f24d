using System.Text.Json.Serialization;
using Protocol.Models;
using Server.Machines.Rules;

namespace Server.Machines.Group3;

public sealed record DustridgeState : MachineState
{
    /// <summary>The gold lock that is due, if any.</summary>
    public GoldLock? Lock { get; init; }

    public override Move Due() => Lock != null ? Move.PlayBonus : Move.Spin;
}

/// <summary>A gold lock with the stones that are picked. Each stone's value is drawn with it, from what its wheel has left.</summary>
/// <param name="Stones">Each item is an index into the model's wheels.</param>
/// <param name="Values">Of the stones that are picked, in their order.</param>
public sealed record GoldLock(int Granted, Picks Stones, int[] Values)
{
    [JsonIgnore] public bool IsOpen => Values.Length == Granted;

    /// <summary>What it pays, in points: bronze and gold add up, and diamonds multiply them.</summary>
    public int Total => (ValuesOf(0).Sum() + ValuesOf(1).Sum()) * Math.Max(1, ValuesOf(2).Sum());

    public static GoldLock Begin(DustridgeModel model, int dynamite) => new(
        model.Picks[dynamite - DustridgeModel.DynamiteNeeded],
        Picks.Of(model.StoneWheels.SelectMany((_, kind) => Enumerable.Repeat(kind, DustridgeModel.StonesOfAKind))),
        Values: []);

    public GoldLock Pick(DustridgeModel model, IChance draw)
    {
        var stones = Stones.Open(draw);
        int kind = stones.Made[^1].Item;
        int[] left = [.. model.StoneWheels[kind].Values.Except(ValuesOf(kind))];
        return this with { Stones = stones, Values = [.. Values, left[draw.Below(left.Length)]] };
    }

    private IEnumerable<int> ValuesOf(int kind) => Values.Where((_, pick) => Stones.Made[pick].Item == kind);
}
