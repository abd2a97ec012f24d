using Slot.Kit;
using static Slot.Kit.ScreenPlace;
using static Slot.Machines.Quetzora.QuetzoraArt;

namespace Slot.Machines.Quetzora;

/// <summary>The sinkhole, seen from its floor. Motes sink in the light that falls through its opening.</summary>
public sealed class QuetzoraBackdrop : ChangingBackdrop<Sky>
{
    public QuetzoraBackdrop() : base(Paint, Sky.Day) => GroundLoss = 0.7f; // sun and eclipse are to be seen in every window

    private static Image Paint(Sky sky) => new(Scenery.Land(sky))
    {
        Children =
        [
            new Emitter(new(Content.Get<Sprite>(Scenery.Mote))
            {
                Life = (4, 7), Direction = (250, 290), Speed = (20, 50), Scale = (0.3f, 0.8f), OpacityOverLife = OverLife.Twinkle,
            }, Stage.Current.RealTime, most: 12) { Position = At(1190, 480), Size = new(260, 420), Rate = 2, FirstBurst = 5, IsAdditive = true },
        ],
    };
}
