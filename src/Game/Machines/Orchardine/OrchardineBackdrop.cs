using static Slot.Machines.Orchardine.OrchardineArt;

namespace Slot.Machines.Orchardine;

/// <summary>
/// The orchard behind the reels. Clouds drift, the mill turns, and there are butterflies by day and fireflies at dusk;
/// all of it moves in real time, so that it lives on behind a popup.
/// </summary>
public sealed class OrchardineBackdrop : Backdrop
{
    public const float SunsetSeconds = 0.8f;

    private static readonly Vector2 Painted = new(1920, 1080);

    private Node shown;
    private Daytime daytime;

    public OrchardineBackdrop(Daytime time = Daytime.Day) : base(Painted) => Add(shown = Landscape(daytime = time));

    /// <summary>Fades to the landscape of another time of day.</summary>
    public void TurnTo(Daytime time)
    {
        if (time == daytime)
            return;
        var before = shown;
        Add(shown = Landscape(daytime = time));
        Run(Replace(before, shown));
    }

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
            .. time == Daytime.Day ? Butterflies() : Fireflies(),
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

    private async Flow Replace(Node before, Node after)
    {
        after.Opacity = 0;
        await after.FadeTo(1, RealSeconds(SunsetSeconds), Ease.InOutSine);
        before.Destroy();
    }

    /// <summary>Carries a cloud to the right, and round again from behind the old tree.</summary>
    private sealed class Drifting(float speed) : Behaviour
    {
        private const float Edge = 1240;

        protected override void OnUpdate() => Node.X = (Node.X + Edge + speed * Stage.RealTime.Delta) % (2 * Edge) - Edge;
    }

    /// <summary>A narrow window cuts off the land's sides, so the mill comes down its hill as far as it must.</summary>
    private sealed class StayingInView(Vector2 home) : Behaviour
    {
        private const float Reach = 120, Slope = 0.22f;

        protected override void OnUpdate()
        {
            var backdrop = Node.Parent!.Parent!;
            float way = MathF.Max(0, home.X + Reach - backdrop.Parent!.Size.X / 2 / backdrop.Scale);
            Node.Position = home - new Vector2(way, way * Slope);
        }
    }

    /// <summary>Wanders about a place, on two sine waves of unlike length, so that its path does not repeat.</summary>
    private sealed class Roaming(Vector2 home, float phase) : Behaviour
    {
        private static readonly Vector2 Reach = new(110, 60);

        public bool Glimmers { get; init; }

        protected override void OnUpdate()
        {
            double time = Stage.RealTime.Now + phase * 20;
            Node.Position = home + Reach * new Vector2((float)Math.Sin(time * 0.43), (float)Math.Sin(time * 0.71));
            Node.Rotation = -28 * (float)Math.Cos(time * 0.43);
            if (Glimmers)
                Node.Opacity = 0.6f + 0.4f * (float)Math.Sin(time * 2.3);
        }
    }
}
