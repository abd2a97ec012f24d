using Protocol.SlotGroup1;

namespace Playtesting;

public static class OlymvarOutcomes
{
    /// <summary>For the picks of the bonus game: what each pot holds.</summary>
    public static IEnumerable<Predicate<Trial>> Pots(params int[] multipliers) =>
        multipliers.Select(Predicate<Trial> (times) => step => step.Data<OlymvarMachineDataPlayBonus>().PickedList[^1].Multiplier == times);
}
