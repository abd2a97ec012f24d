using Slot.Kit;
using static Slot.Kit.ScreenPlace;
using static Slot.Machines.Quetzora.QuetzoraArt;

namespace Slot.Machines.Quetzora;

/// <summary>A hummingbird between the reels and the bingo card. It darts from place to place, and circles the winning symbols.</summary>
public sealed class Hummingbird : Skeleton
{
    private const float MinHoverSeconds = 3, MaxHoverSeconds = 7, DartSeconds = 0.3f, LoopSeconds = 1.5f, LoopMargin = 130;

    private static readonly Vector2[] Places = [At(1190, 540), At(1130, 340), At(1270, 430), At(1130, 740)];

    private Flow? living;

    public Hummingbird() : base(Scenery.Hummingbird)
    {
        Clock = Stage.RealTime;
        Position = Places[0];
    }

    /// <summary>Flies once around the winning cells, and then goes back to its usual places.</summary>
    /// <param name="winners">The places of the winning cells on the stage.</param>
    public void LoopRound(params IReadOnlyCollection<Vector2> winners)
    {
        Vector2 least = winners.Aggregate(Vector2.Min), most = winners.Aggregate(Vector2.Max);
        var middle = (least + most) / 2;
        var reach = (most - least) / 2 + new Vector2(LoopMargin);
        Restart(ref living, async () =>
        {
            Loop("Dart");
            var start = WorldPosition;
            await RealSeconds(DartSeconds).Animate(t => WorldPosition = Vector2.Lerp(start, PlaceAt(0), t), Ease.InOutSine);
            await RealSeconds(LoopSeconds).Animate(t =>
            {
                var next = PlaceAt(t);
                ScaleX = next.X < WorldPosition.X ? -1 : 1;
                WorldPosition = next;
            }, Ease.InOutSine);
            await Live();
        });

        // Returns the place at a share of the loop, from 0 to 1. The loop starts on the right, and first passes above the winners.
        Vector2 PlaceAt(float t) => middle + reach * new Vector2(MathF.Cos(t * MathF.Tau), MathF.Sin(t * MathF.Tau));
    }

    protected override void OnStarted() => Restart(ref living, Live);

    private async Flow Live()
    {
        for (int place = 0; ; place = (place + 1) % Places.Length)
        {
            ScaleX = Places[place].X < X ? -1 : 1; // the puppet faces right
            Loop("Dart");
            await MoveTo(Places[place], RealSeconds(DartSeconds), Ease.InOutSine);
            Loop("Hover");
            await RealSeconds(float.Lerp(MinHoverSeconds, MaxHoverSeconds, Stage.Random.NextSingle()));
        }
    }
}
