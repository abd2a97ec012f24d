using Slot.Kit;
using static Slot.Machines.Herdrush.HerdrushArt;

namespace Slot.Machines.Herdrush;

/// <summary>The packed grandstand, with the fair's wheel turning behind it.</summary>
/// <param name="isBehindGate">The spectators whom the gate would hide are left out.</param>
public sealed class HerdrushBackdrop(bool isBehindGate = true) : ChangingBackdrop<Hour>(hour => Paint(hour, isBehindGate), Hour.Day)
{
    private static Node Paint(Hour hour, bool isBehindGate) => new()
    {
        Children =
        [
            new Image(Scenery.Sky(hour)),
            new Image(Scenery.Wheel(hour)) { Position = new(790, 250), With = [new Turning(Stage.Current.RealTime, 5)] },
            new Image(Scenery.Stand(hour)),
            new Crowd(hour, Enumerable.Range(0, 16).Where(seat => !isBehindGate || seat is < 5 or > 10)) { Position = new(-960, -50) },
        ],
    };
}
