using Slot.Kit;
using static Slot.Treasure.BaseTreasure;
using static Slot.Treasure.GoldcairnArt;

namespace Slot.Treasure;

/// <summary>A treasure chest, which stands on the middle of this node. It is open while it is full, and while coins fly out of it.</summary>
public sealed class Chest : Node
{
    /// <summary>The height of the rim behind which the treasure lies, how far it sinks, and how far the light reaches above the rim.</summary>
    private const float Rim = 130, Depth = 120, Reach = 300;

    /// <summary>When the treasure begins to sink, for how long, and how long the chest stays open then. The coins fly at the same times.</summary>
    private const float BeforeCoins = 0.5f, CoinSeconds = 0.6f, AfterCoins = 0.45f;

    private const float SpringSeconds = 0.35f, SlamSeconds = 0.12f, Ajar = 0.3f;

    /// <summary>Half the angle from one ray to the next. It keeps rays away from the horizontal rim, which would cut them lengthwise.</summary>
    private const float HalfStep = 360 / 16f / 2;

    private readonly Image shut, lid, hoard, rays;
    private readonly Node open, light;
    private Flow? paying;

    /// <param name="key">The chest's name in the addresses of its pictures: "big" or "mega".</param>
    public Chest(string key)
    {
        var glow = new Image(Skin.Light.Glow) { Size = new(620, 440), Y = 30, Tint = Sparkles.Gold, IsAdditive = true };
        rays = new(Skin.Light.Rays) { Size = new(2 * Reach), Anchor = new(0.5f, 0), Rotation = HalfStep, Tint = Sparkles.Gold, IsAdditive = true };
        Children =
        [
            shut = Standing(Cave.ShutChest(key)),
            open = new()
            {
                Active = false,
                Children =
                [
                    lid = Standing(Cave.ChestLid(key), Rim),
                    light = new()
                    {
                        Y = Rim, Opacity = 0,
                        Children = [new Node { Size = new(2 * Reach, Reach), Pivot = new(0.5f, 0), Clips = true, Children = [rays] }, glow],
                    },
                    hoard = Standing(Cave.Hoard(key), Rim),
                    Standing(Cave.OpenChest(key)),
                    Standing(Cave.Spilt),
                ],
            },
        ];
        hoard.Add(Sparkles.Glints(new(240, 130), rate: 4, scale: 0.7f));
    }

    /// <summary>Whether the chest holds its treasure. An empty one only shuts when its last coins have left.</summary>
    public bool IsFull
    {
        get;
        set
        {
            field = value;
            if (paying is { IsOver: false })
                return;
            if (value)
                Open();
            else
                Shut();
        }
    }

    public bool IsOpen => open.Active;

    /// <summary>Opens the chest, lets its treasure sink while the coins of a <see cref="CoinFlight"/> leave it, and then shuts it with a bang.</summary>
    public void PayOut() => Restart(ref paying, async () =>
    {
        Open();
        rays.Scale = 0.5f;
        Run(rays.ScaleTo(1, RealSeconds(BeforeCoins + CoinSeconds)));
        Run(light.FadeTo(1, RealSeconds(SpringSeconds)));
        Run(PunchScale(new Vector2(-0.1f, 0.14f), RealSeconds(0.5f), vibrato: 6));
        await RealSeconds(BeforeCoins);
        await Flow.All(
            hoard.MoveYTo(Rim - Depth, RealSeconds(CoinSeconds), Ease.InOutSine),
            hoard.ScaleTo(0.8f, RealSeconds(CoinSeconds), Ease.InOutSine));
        await RealSeconds(AfterCoins);
        await Flow.All(light.FadeTo(0, RealSeconds(SlamSeconds)), lid.ScaleTo(new Vector2(1, Ajar), RealSeconds(SlamSeconds), Ease.InQuad));
        Shut();
        SoundManager.I?.PlayInCacheAudioClip(GoldcairnSoundDefine.AudioClip.CHEST_SHUTS); // not heard behind the shop, which pauses the game
        await PunchScale(new Vector2(0.08f, -0.12f), RealSeconds(0.4f), vibrato: 8);
        if (IsFull)
            Open();
    });

    private void Open()
    {
        hoard.Y = Rim;
        hoard.Scale = 1;
        if (IsOpen)
            return;
        shut.Active = false;
        open.Active = true;
        lid.ScaleY = Ajar;
        Run(lid.ScaleTo(1, RealSeconds(SpringSeconds), Ease.OutBack));
    }

    private void Shut()
    {
        shut.Active = true;
        open.Active = false;
    }
}
