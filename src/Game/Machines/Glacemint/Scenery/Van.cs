using Slot.Kit;
using Slot.Reels;
using static Slot.Kit.ScreenPlace;
using static Slot.Machines.Glacemint.GlacemintArt;

namespace Slot.Machines.Glacemint;

/// <summary>The van round the reels, with its seller beside it and a gull on its bonnet.</summary>
public sealed class Van : Node
{
    private readonly FadingImage ground = new(Cabinet.Ground(Season.Day), Cabinet.Ground(Season.Ice)) { Position = At(900, 536) };
    private readonly FadingImage side = new(Scenery.Van(Season.Day), Scenery.Van(Season.Ice)) { Position = At(1120, 514), Order = BoardOrder.Frame };
    private readonly Performer seller = new(Scenery.Seller) { Position = At(178, 600), Order = BoardOrder.Frame };
    private readonly Performer gull = new(Scenery.Gull) { Position = At(1836, 410), Order = BoardOrder.Meter };

    public Van() => Children = [ground, side, seller, gull];

    public void TurnTo(Season season)
    {
        ground.ShowSecond(season == Season.Ice);
        side.ShowSecond(season == Season.Ice);
    }

    public void Cheer()
    {
        seller.Perform(AnimConstants.Cheer);
        gull.Perform(AnimConstants.Cheer);
    }

    /// <summary>The seller pulls the lever of the soft ice.</summary>
    public void Pour() => seller.Perform(AnimConstants.Pour);
}
