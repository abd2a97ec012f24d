using Protocol.Models;
using Protocol.SlotGroup1;

namespace Server.Machines.Group1;

/// <summary>Its bonus game is one turn of a wheel, which multiplies the pool.</summary>
public sealed class Orchardine(OrchardineModel model) : Group1Machine(model)
{
    private readonly int[] wheel = model.Wheel;

    public override object DescribeBonus(MachineState state) => new Orchardine_MachineStartBonusGameData
    {
        PrizePools = ((Group1State)state).Meter.Pool,
        Multipliers = [.. wheel.Select((factor, slice) => new Multiplier { Id = slice, MultiplierValue = factor })],
    };

    protected override Outcome PlayBonus(Group1State state, IChance draw)
    {
        int slice = draw.Below(wheel.Length);
        return new Turned(this, WithMeterEmptied(state), state.Meter.Pool, slice, checked(state.Meter.Pool * wheel[slice]));
    }

    private sealed record Turned(Orchardine Machine, Group1State After, long Pool, int Slice, long Win)
        : Outcome(After, PartFigures.BonusGame, Win, Celebrated: Win)
    {
        public override object Describe() => new Orchardine_MachinePlayBonusGameData
        {
            Amount = Pool,
            Multiplier = Slice,
            TotalWin = Win,
            FeatureStates = Machine.Describe(After.Meter),
        };
    }
}
