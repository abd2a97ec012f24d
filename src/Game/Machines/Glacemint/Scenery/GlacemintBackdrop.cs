using Slot.Kit;
using static Slot.Machines.Glacemint.GlacemintArt;

namespace Slot.Machines.Glacemint;

/// <summary>A bright beach, whose sea is frozen during free spins.</summary>
public sealed class GlacemintBackdrop() : ChangingBackdrop<Season>(Paint, Season.Day)
{
    private static Node Paint(Season season)
    {
        var beach = new Image(Scenery.Beach(season));
        if (season == Season.Ice)
            beach.Add(GlacemintEffects.Snow());
        return beach;
    }
}
