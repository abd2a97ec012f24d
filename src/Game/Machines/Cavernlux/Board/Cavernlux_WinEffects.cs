using SkiaSharp;
using Slot.Kit;
using Slot.Reels;
using static Protocol.SlotGroup16.Cavernlux_Constants;
using static Slot.Machines.Cavernlux.CavernluxArt;

namespace Slot.Machines.Cavernlux;

public sealed class Cavernlux_PoolSettings : EffectPools
{
    public Cavernlux_PoolSettings()
    {
        Add<Cavernlux_WinAnimBehaviour>();
        Add<Cavernlux_WinOutlineBehaviour>();
        Add<Cavernlux_WinLineBehaviour>();
        Add<WinBeam>();
        Add<Splinters>();
    }
}

public sealed class Cavernlux_WinAnimBehaviour : WinAnimation
{
    public Cavernlux_WinAnimBehaviour()
    {
        Clip = ANIM_WIN_SYMBOL_NAME;
        FastClip = ANIM_WIN_FAST_SYMBOL_NAME;
    }

    /// <summary>Plays the clip in which the symbol shatters, once, instead of the win clip. Call it right after the effect is spawned.</summary>
    public void SpawnBreak() => Run(Show(() => AnimationHandler.Play(ANIM_BREAK_SYMBOL_NAME)));
}

/// <summary>A glow behind a winning symbol, in the colour of that symbol.</summary>
public sealed class Cavernlux_WinOutlineBehaviour : WinOutline
{
    private readonly Image mark = new(Cabinet.WinMark) { IsAdditive = true };

    public Cavernlux_WinOutlineBehaviour() => Add(mark);

    public override void Spawn(Board slot, ReelCell slotSymbol)
    {
        base.Spawn(slot, slotSymbol);
        mark.Tint = Glow.OfSymbol(slotSymbol.Symbol.Name);
    }
}

public sealed class Cavernlux_WinLineBehaviour : PulsingLine;

/// <summary>A beam of light that joins a winning symbol to the next one on its line.</summary>
public sealed class WinBeam : PooledEffect
{
    private const float ShootSeconds = 0.07f, PulseSeconds = 0.25f, Thickness = 52;

    private readonly Image light = new(Cabinet.Beam) { Pivot = new(0, 0.5f), IsAdditive = true };

    public WinBeam()
    {
        Order = BoardOrder.OnCell(BoardOrder.CellGround);
        Add(light);
    }

    /// <summary>Draws the beam after a delay that grows from column to column, so that the beams of a line appear one after the other.</summary>
    public void Shoot(Vector2 offset, SKColor colour) => Run(Show(async () =>
    {
        light.Tint = colour;
        light.Rotation = float.RadiansToDegrees(MathF.Atan2(offset.Y, offset.X));
        light.Size = new(offset.Length(), Thickness);
        light.ScaleX = 0;
        light.ScaleY = 1;
        await GameSeconds(SlotSymbol.Reel.Column * ShootSeconds);
        await GameSeconds(ShootSeconds).Animate(reach => light.ScaleX = reach, Ease.Linear);
        await GameSeconds(PulseSeconds).ThereAndBack().Forever().Animate(1, 0.65f, thickness => light.ScaleY = thickness, Ease.InOutSine);
    }));
}

/// <summary>The flash of a symbol that shatters, and the shards that fall from it.</summary>
public sealed class Splinters : PooledEffect
{
    /// <summary>How many seconds a symbol's clip has played when the symbol shatters. The flash and the shards start then.</summary>
    private const float SecondsToBurst = 0.12f;

    private const int Shards = 6;

    private readonly Flare flare = new();
    private readonly Emitter shards = new(new(Content.Get<Sprite>(Cabinet.Shard))
    {
        Life = (0.4f, 0.55f), Direction = (0, 180), Speed = (200, 520), Gravity = 2600, Scale = (0.6f, 1.1f),
        Rotation = (0, 360), Spin = (-500, 500), OpacityOverLife = OverLife.EndSoftly,
    }, Stage.Current.GameTime, maxParticles: Shards);

    public Splinters()
    {
        Order = BoardOrder.OnCell(BoardOrder.Winners) + 1;
        Children = [flare, shards];
    }

    public override void Spawn(Board slot, ReelCell slotSymbol)
    {
        base.Spawn(slot, slotSymbol);
        flare.Tint = shards.Tint = Glow.OfSymbol(slotSymbol.Symbol.Name);
        Run(Show(() => GameSeconds(SecondsToBurst).Then(Burst)));
    }

    private void Burst()
    {
        flare.Burst(toScale: 0.8f, seconds: 0.3f);
        shards.Burst(Shards);
    }
}

/// <summary>A star-shaped flash that grows and fades.</summary>
public sealed class Flare : Image
{
    private Flow? bursting;

    public Flare() : base(Cabinet.Burst)
    {
        IsAdditive = true;
        Opacity = 0;
    }

    public void Burst(float toScale, float seconds) => Restart(ref bursting, () => GameSeconds(seconds).Animate(t =>
    {
        Scale = float.Lerp(0.3f, toScale, Ease.OutCubic(t));
        Opacity = 1 - t * t;
    }, Ease.Linear));
}
