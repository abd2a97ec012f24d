using Slot.Kit;
using Slot.Reels;
using static Slot.Kit.ScreenPlace;
using static Slot.Machines.Boonhaven.BoonhavenArt;
using static Slot.Machines.Boonhaven.BoonhavensSoundDefine.AudioClip;

namespace Slot.Machines.Boonhaven;

/// <summary>The wishing tree. It shakes after every spin, and for a jackpot a great coin falls out of it.</summary>
public sealed class Boonhaven_JackpotTree : JackpotDraw
{
    private const float ShakeSeconds = 1, TimeDelay = 1.6f, AutoTimeDelay = 0.4f, TimeUp = 1, TimeDown = 1.2f;

    private static readonly Vector2[] Boughs = [At(1400, 300), At(1590, 260), At(1770, 300)];
    private static readonly Vector2 Target = At(1750, 690);

    private readonly Performer[] trees = [.. Enum.GetValues<Weather>().Select(weather => new Performer(Scenery.Tree(weather), idleClip: "Ilde"))];
    private readonly FadingImage foliage;
    private readonly Boonhaven_CoinJackpot coin = new();
    private readonly Emitter leaves = new(new(Content.Get<Sprite>(Scenery.Leaf))
    {
        Life = (1.6f, 2.6f), Direction = (200, 340), Speed = (60, 160), Gravity = 260, Drag = 1.2f, Scale = (0.7f, 1.2f),
        Rotation = (0, 360), Spin = (-160, 160), OpacityOverLife = OverLife.EndSoftly,
    }, Stage.GameTime, most: 30) { Position = At(1570, 240), Size = new(600, 220), Order = 2 };

    public Boonhaven_JackpotTree()
    {
        Order = BoardOrder.Frame + 1;
        foliage = new(trees[0], trees[1]) { Position = At(1570, 500) };
        Children = [new Image(Scenery.Islet) { Position = At(1570, 925) }, foliage, leaves, coin];
    }

    public Signal Shaken { get; } = new();

    public override string? ShownTier => coin.ShownTier;

    public void TurnTo(Weather weather) => foliage.ShowSecond(weather == Weather.Shower);

    protected override void OnSpin() => coin.Active = false;

    protected override async Flow Reveal(string? wonTier)
    {
        PlayAnimWin();
        if (wonTier == null)
        {
            await GameSeconds(ShakeSeconds);
            return;
        }
        await PlayAnimCoin(wonTier);
        Won.Raise(wonTier);
    }

    private void PlayAnimWin()
    {
        SoundManager.I?.PlayInCacheAudioClip(ANIM_TREE);
        Array.ForEach(trees, tree => tree.Perform(IsAutoSpin ? "Win_fast" : "Win"));
        leaves.Burst(10);
        Shaken.Raise();
    }

    private async Flow PlayAnimCoin(string wonTier)
    {
        int haste = IsAutoSpin ? 2 : 1;
        await GameSeconds(IsAutoSpin ? AutoTimeDelay : TimeDelay);
        SoundManager.I?.PlayInCacheAudioClip(TREE_DROP_COIN, pitch: haste);
        leaves.Burst(20);
        if (JackpotReelConfig.GetJackpotConfig(wonTier) is { } tier)
            await coin.Drop(tier, from: Boughs[RandomDraw.Between(0, Boughs.Length)], Target, TimeUp / haste, TimeDown / haste);
    }
}
