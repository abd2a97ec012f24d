using Server.Machines.Group10;
using Server.Machines.Rules;
using static Protocol.SlotGroup10.SlotConstants;
using Triplume_MachinePlayBonusGameData = Protocol.SlotGroup1.Triplume_MachinePlayBonusGameData;

namespace Playtesting;

public static class TriplumeOutcomes
{
    public static Predicate<Trial> Plumes { get; } = step => step.Outcome.State.Board.CountOf(SYMBOL_PLUME_ID) == 3;

    /// <summary>One of the drums, or more, rests between two faces, and nothing wins.</summary>
    /// <param name="between">For each drum, whether it does.</param>
    public static Predicate<Trial> Rests(params bool[] between) => step =>
        Outcomes.Nothing(step) && step.Outcome.State.Board.Select(symbol => symbol == RANDOM_SYMBOL_ID).SequenceEqual(between);

    public static Predicate<Trial> Shows(params int[] symbols) => step => step.Outcome.State.Board.SequenceEqual(symbols);

    /// <summary>The wheel stops there.</summary>
    public static Predicate<Trial> Feather(string kind, string value) => step =>
        step.Data<Triplume_MachinePlayBonusGameData>().Features[0] is var feature && feature.TriggerType == kind && feature.Value == value;

    /// <summary>Three plumes have landed, and the wheel is due.</summary>
    public static TriplumeState AtWheel(TriplumeState state) =>
        state with { Bet = 10_000, Board = [SYMBOL_PLUME_ID, SYMBOL_PLUME_ID, SYMBOL_PLUME_ID], HasWheel = true };
}
