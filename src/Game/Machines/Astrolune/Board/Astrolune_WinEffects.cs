using Slot.Kit;
using Slot.Reels;
using static Slot.Machines.Astrolune.AstroluneArt;
using static Slot.Machines.Astrolune.AstroluneSoundDefine.AudioClip;

namespace Slot.Machines.Astrolune;

public sealed class Astrolune_PoolSettings : EffectPools
{
    public Astrolune_PoolSettings()
    {
        Add<Astrolune_WinAnimBehaviour>();
        Add<Astrolune_WinOutlineBehaviour>();
        Add<Astrolune_WinLineBehaviour>();
        Add<Astrolune_WinFreeSpinAnimBehaviour>();
        Add<SymbolGlory>();
        Add<Astrolune_WinMiniGameSymbol>();
    }
}

/// <summary>The win animation of a symbol. It uses the long clip even in automatic play and free spins.</summary>
public sealed class Astrolune_WinAnimBehaviour : WinAnimation
{
    protected override string ChooseClip() => Clip;
}

public sealed class Astrolune_WinOutlineBehaviour()
    : RayOutline(Cabinet.WinGround, Cabinet.WinRays, Cabinet.WinFrame, window: new(157), isOverShade: true);

/// <summary>A won pay line that looks like a constellation: beams join its cells, star by star.</summary>
public sealed class Astrolune_WinLineBehaviour : PulsingLine
{
    private const float NearTheTop = 58, SecondsPerStar = 0.09f;

    private readonly Constellation stars = new();
    private Flow? drawing;

    public Astrolune_WinLineBehaviour() => Add(stars);

    protected override void Effect()
    {
        Y = NearTheTop;
        Restart(ref drawing, Draw);
    }

    private async Flow Draw()
    {
        stars.Clear();
        foreach (var point in Points.Skip(1).SkipLast(1))
            await stars.Join(point, SecondsPerStar);
    }
}

public sealed class Astrolune_WinFreeSpinAnimBehaviour : FreeSpinOverlay
{
    public Astrolune_WinFreeSpinAnimBehaviour() : base(new(Digits.Spins) { Y = 18, FontSize = 64 }) => ChangeSound = WILD_CHANGE_PHASE;

    protected override string SoundOf(SymbolDef symbol) => MOON_CHANGE_PHASE;
}

public sealed class Astrolune_WinMiniGameSymbol() : SymbolFlyer(Flight.Gentle, Astrolune_SlotSymbol.StarValue());
