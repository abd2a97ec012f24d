using Slot.Kit;
using static Slot.Kit.ScreenPlace;
using static Slot.Machines.Quetzora.QuetzoraArt;

namespace Slot.Machines.Quetzora;

/// <summary>Hovers between reels and card, and darts from place to place.</summary>
public sealed class Hummingbird : Skeleton
{
    private const float LeastHoverSeconds = 3, MostHoverSeconds = 7, DartSeconds = 0.3f;

    private static readonly Vector2[] Places = [At(1190, 540), At(1130, 340), At(1270, 430), At(1130, 740)];

    public Hummingbird() : base(Scenery.Hummingbird)
    {
        Clock = Stage.RealTime;
        Position = Places[0];
    }

    protected override void OnStarted() => Run(Live());

    private async Flow Live()
    {
        for (int place = 1; ; place = (place + 1) % Places.Length)
        {
            Loop("Hover");
            await RealSeconds(float.Lerp(LeastHoverSeconds, MostHoverSeconds, Stage.Random.NextSingle()));
            ScaleX = Places[place].X < X ? -1 : 1; // it is drawn heading right
            Loop("Dart");
            await MoveTo(Places[place], RealSeconds(DartSeconds), Ease.InOutSine);
        }
    }
}
