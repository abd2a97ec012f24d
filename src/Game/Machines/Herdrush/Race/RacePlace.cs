using Protocol.Models;

namespace Slot.Machines.Herdrush;

/// <summary>A place in the race, and by how much it multiplies the bet.</summary>
/// <param name="Rank">Always one that a runner can have.</param>
public sealed record RacePlace(int Rank, string Text, int Multiplier)
{
    private static readonly string[] Texts = ["1st", "2nd", "3rd", "4th", "5th", "6th"];

    /// <summary>A rank that the race does not have is run as the last place.</summary>
    public static RacePlace Of(int rank, HerdrushModel model) => rank is >= 1 and <= HerdrushModel.Runners
        ? new(rank, Texts[rank - 1], model.Places[rank - 1])
        : new(HerdrushModel.Runners, "Unknown", Multiplier: 1);
}
