using Slot.Kit;
using static Slot.Machines.Astrolune.AstroluneArt;

namespace Slot.Machines.Astrolune;

/// <summary>The night behind the reels. Stars twinkle wherever sky is seen, and under an open sky meteors fall.</summary>
public sealed class AstroluneBackdrop(Outlook outlook = Outlook.Dome) : ChangingBackdrop<Outlook>(Night, outlook)
{
    public const float OpeningSeconds = 1.6f;

    private const float SlitX = 740;

    private static readonly Vector2 Area = new(1920, 1080);

    /// <summary>Shows the new scene. The open dome widens from the slit of the closed one; all others fade in.</summary>
    protected override async Flow Reveal(Node picture, Outlook look)
    {
        if (look != Outlook.Open)
        {
            await base.Reveal(picture, look);
            return;
        }
        picture.Clips = true;
        await RealSeconds(OpeningSeconds).Animate(0, Area.X + 2 * SlitX, width => picture.Size = Area with { X = width }, Ease.InOutSine);
        picture.Clips = false;
    }

    private static Node Night(Outlook outlook)
    {
        Node[] life = outlook == Outlook.Dome ? [Stars(new(770, 290), new(260, 300))] : [Stars(new(0, 260), new(1920, 560)), new Meteor()];
        return new() { X = SlitX, Size = Area, Children = [new Image(Scenery.Land(outlook)) { X = -SlitX, Children = [.. life] }] };
    }

    private static Emitter Stars(Vector2 middle, Vector2 area) =>
        new(new(Content.Get<Sprite>(Scenery.Twinkle)) { Life = (2, 4), Scale = (0.5f, 1.1f), ScaleOverLife = OverLife.Twinkle }, Stage.RealTime, maxParticles: 24)
        {
            Position = middle, Size = area, Rate = area.X > Area.X / 2 ? 7 : 2, IsAdditive = true,
        };

    private sealed class Meteor : Image
    {
        private const float FallDistance = 500, FallSeconds = 0.7f, Slope = -25;

        public Meteor() : base(Scenery.Meteor)
        {
            IsAdditive = true;
            Rotation = Slope;
            Opacity = 0;
        }

        protected override void OnCreated() => Run(Fall());

        private async Flow Fall()
        {
            var fall = Vector2.Transform(new(FallDistance, 0), Matrix3x2.CreateRotation(float.DegreesToRadians(Slope)));
            while (true)
            {
                await RealSeconds(RandomDraw.Between(2f, 5f));
                var start = new Vector2(RandomDraw.Between(-1000f, 600f), RandomDraw.Between(340f, 500f));
                await RealSeconds(FallSeconds).Animate(share =>
                {
                    Position = start + fall * share;
                    Opacity = MathF.Sin(share * MathF.PI);
                }, Ease.Linear);
            }
        }
    }
}
