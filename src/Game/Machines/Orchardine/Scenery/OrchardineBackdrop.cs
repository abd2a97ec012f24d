using Slot.Kit;
using static Slot.Machines.Orchardine.OrchardineArt;

namespace Slot.Machines.Orchardine;

/// <summary>The orchard behind the reels, by day or at dusk. It keeps moving while a popup pauses the game.</summary>
public sealed class OrchardineBackdrop(Daytime time = Daytime.Day) : ChangingBackdrop<Daytime>(Landscape, time)
{
    private static Image Landscape(Daytime time) => new(Scenery.Land(time))
    {
        Children =
        [
            new Image(Scenery.Cloud(time)) { Position = new(760, 330), With = [new Drifting(7)] },
            new Image(Scenery.Cloud(time)) { Position = new(-80, 410), Size = new(300, 110), FlipX = true, With = [new Drifting(5)] },
            new Image(Scenery.Cloud(time)) { Position = new(480, 190), Size = new(260, 84), With = [new Drifting(3)] },
            new Image(Scenery.Mill(time))
            {
                With = [new StayingInView(new(770, 76))],
                Children = [new Image(Scenery.Sails(time)) { Y = 46, With = [new Turning(Stage.RealTime, -14)] }],
            },
            new Image(Scenery.Tree(time)) { Anchor = new(0, 1), Pivot = new(0, 1) },
            .. time == Daytime.Day ? Butterflies() : [Lanterns(), .. Fireflies(), Leaves()],
        ],
    };

    private static IEnumerable<Node> Butterflies() => [Butterfly(new(770, -130), phase: 0), Butterfly(new(-740, -20), phase: 0.5f)];

    private static Skeleton Butterfly(Vector2 home, float phase)
    {
        var butterfly = new Skeleton(Scenery.Butterfly) { Clock = Stage.RealTime, With = [new Roaming(home, phase)] };
        butterfly.Loop("Fly").Time = phase;
        return butterfly;
    }

    private static IEnumerable<Node> Fireflies() =>
        from i in Enumerable.Range(0, 12)
        let home = new Vector2((i % 2 * 2 - 1) * (700 + i * 13), i * 38 - 360)
        select new Image(Scenery.Firefly) { IsAdditive = true, With = [new Roaming(home, phase: i * 0.37f) { Glimmers = true }] };

    /// <summary>Creates a string of lanterns from behind the reels' frame to beyond the right edge of the scene.</summary>
    private static Image Lanterns() => new(Mill.Lanterns) { Position = new(706, 190), Scale = 0.6f };

    private static Emitter Leaves() => new(new(Content.Get<Sprite>(Scenery.FallingLeaf))
    {
        Life = (9, 12), Direction = (-110, -60), Speed = (70, 110), Scale = (0.6f, 1),
        Rotation = (0, 360), Spin = (-70, 70), OpacityOverLife = OverLife.EndSoftly,
    }, Stage.RealTime, maxParticles: 24)
    {
        Y = 560, Size = new(1920, 20), Rate = 1.6f, FirstBurst = 3,
    };

    /// <summary>Moves the mill down its hill, towards the reels, if a narrow window would cut it off.</summary>
    private sealed class StayingInView(Vector2 home) : Behaviour
    {
        private const float Reach = 120, Slope = 0.22f;

        protected override void OnUpdate()
        {
            var backdrop = Node.Parent!.Parent!;
            float distance = MathF.Max(0, home.X + Reach - backdrop.Parent!.Size.X / 2 / backdrop.Scale);
            Node.Position = home - new Vector2(distance, distance * Slope);
        }
    }
}
