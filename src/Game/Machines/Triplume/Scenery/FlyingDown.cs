using static Slot.Machines.Triplume.TriplumeArt;

namespace Slot.Machines.Triplume;

internal static class FlyingDown
{
    /// <summary>Small feathers that burst out, and then float down. They wait for a burst.</summary>
    public static Emitter Create(int most = 40) => new(new([.. Enumerable.Range(0, Effects.Tones).Select(tone => Content.Get<Sprite>(Effects.Down(tone)))])
    {
        Life = (2.2f, 3.6f), Direction = (10, 170), Speed = (400, 1100), Drag = 2.6f, Gravity = 260,
        Scale = (0.5f, 1), Rotation = (0, 360), Spin = (-120, 120), OpacityOverLife = OverLife.EndSoftly,
    }, Stage.Current.RealTime, most);
}
