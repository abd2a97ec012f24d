using Slot.Kit;

namespace Slot.Store;

/// <summary>The piggy bank among its coins. It shakes some of them out, or is broken with a hammer, and a new one takes its place.</summary>
public sealed class PiggyHoard : Node
{
    private const float PigScale = 0.66f, PigHeight = -6, NewPigHeight = 42;

    private const float ArrivalSeconds = 0.45f, AimSeconds = 0.36f, StrikeSeconds = 0.11f, CrackSeconds = 0.07f;
    private const float FlightSeconds = 0.95f, NewPigAfter = 1.6f, NewPigSeconds = 0.4f;

    /// <summary>The angles of the hammer, in degrees. It is upright at 0, and its head moves in an arc from the left onto the pig's back.</summary>
    private const float Raised = 64, Aimed = 86, Struck = -88, Rebound = -52;

    private const float Gravity = 2300;

    /// <summary>The middle of each shard before it flies off, in canvas pixels from the pig's middle.</summary>
    private static readonly Vector2[] ShardPlaces =
    [
        new(-93, -3), new(-52, 16), new(19, 55), new(67, 33), new(3, -16), new(75, -45), new(-58, -81), new(27, -102),
    ];

    private readonly Image crown = new(PiggyArt.Crown) { Position = new(60, 84) };
    private readonly Node pieces;
    private readonly Image spill = new(PiggyArt.Spill) { Pivot = new(0.5f, 0), Y = -118, Active = false };
    private readonly Image flash = new(Skin.Light.Glow) { Size = new(640), IsAdditive = true, Active = false };
    private readonly Emitter stars = Sparkles.Stars(count: 20, speed: 1300);
    private readonly Emitter coins = new(Fountain, Stage.RealTime, maxParticles: 60)
    {
        Size = new(150, 40), Y = -30, FirstBurst = 30, Rate = 34, StopsAfter = 0.8f, PlaysWhenEnabled = false,
    };

    public PiggyHoard()
    {
        Size = new(1);
        stars.PlaysWhenEnabled = false;
        var shards = ShardPlaces.Select((place, shard) => new Image(PiggyArt.Shard(shard)) { Position = place });
        pieces = new() { Y = PigHeight, Active = false, Children = [.. shards, crown] };
        Children = [new Image(PiggyArt.Hoard) { Y = -52 }, Pig, flash, coins, spill, pieces, stars];
    }

    public PiggyFigure Pig { get; } = new() { Scale = PigScale, Y = PigHeight };

    private static ParticleStyle Fountain => Sparkles.Coins with
    {
        Life = 1.3f,
        Direction = (50, 130),
        Speed = (700, 1500),
        Gravity = 2600,
        Scale = (0.3f, 0.62f),
        ScaleOverLife = OverLife.EndSoftly,
    };

    public void Shake()
    {
        Pig.Loop("Shake");
        Play(PiggyArt.Rattle);
    }

    /// <summary>Breaks the pig as soon as it has appeared. Its coins pour out, and soon a new pig looks out from behind them.</summary>
    public async Flow Break(PiggyHammer hammer)
    {
        Pig.Loop("Idle");
        await RealSeconds(ArrivalSeconds);
        await Strike(hammer);
        Pig.Active = false;
        crown.Active = Pig.WearsCrown;
        pieces.Active = true;
        await RealSeconds(CrackSeconds);
        Burst();
        await RealSeconds(NewPigAfter);
        pieces.Active = false;
        await ShowNewPig();
    }

    private static void Play(string sound) => SoundManager.Instance.Play(Content.Get<SoundClip>(sound), ignoreListenerPause: true);

    /// <summary>Raises the hammer and brings it down on the pig's back. Ends with the blow.</summary>
    private async Flow Strike(PiggyHammer hammer)
    {
        var tool = new Image(PiggyArt.Hammer(hammer)) { Pivot = new(0.5f, 0.08f), Position = new(-196, 122), Rotation = Raised, Scale = 0 };
        Add(tool);
        Pig.SetAnimation(0, "Flinch", loop: false);
        Run(tool.ScaleTo(1, RealSeconds(AimSeconds / 2), Ease.OutBack));
        await tool.RotateTo(Aimed, RealSeconds(AimSeconds), Ease.InOutSine);
        await tool.RotateTo(Struck, RealSeconds(StrikeSeconds), Ease.InQuad);
        Play(PiggyArt.Smash);
        Run(PutAway(tool));
    }

    private async Flow PutAway(Node tool)
    {
        await RealSeconds(CrackSeconds);
        Run(tool.FadeTo(0, RealSeconds(0.2f)));
        await tool.RotateTo(Rebound, RealSeconds(0.2f), Ease.OutCubic);
        tool.Destroy();
    }

    private void Burst()
    {
        coins.Play();
        stars.Play();
        flash.Active = spill.Active = true;
        spill.Scale = 0;
        Run(flash.FadeTo(0, RealSeconds(0.35f)));
        Run(spill.ScaleTo(1, RealSeconds(0.35f), Ease.OutBack));
        Run(ShakePosition(14, RealSeconds(0.3f)));
        foreach (var piece in pieces.Children)
            Run(Throw(piece));
    }

    /// <summary>Lets a piece fly away from the pig's middle and towards the player, and fall.</summary>
    private Flow Throw(Node piece)
    {
        var from = piece.Position;
        var speed = new Vector2(7 * (from.X + 25), 620 + 4 * from.Y);
        return RealSeconds(FlightSeconds).Animate(t =>
        {
            float seconds = t * FlightSeconds;
            piece.Position = from + seconds * speed - new Vector2(0, seconds * seconds * Gravity / 2);
            piece.Rotation = -3 * from.X * seconds;
            piece.Scale = 1 + 0.3f * t;
            piece.Opacity = OverLife.EndSoftly(t);
        }, Ease.Linear);
    }

    private Flow ShowNewPig()
    {
        var time = RealSeconds(NewPigSeconds);
        Pig.Active = true;
        Pig.Reset();
        Pig.Loop("Idle");
        Pig.Scale = 0;
        return Flow.All(Pig.ScaleTo(PigScale, time, Ease.OutBack), Pig.MoveYTo(NewPigHeight, time, Ease.OutBack));
    }
}
