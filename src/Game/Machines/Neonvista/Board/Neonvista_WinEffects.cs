using SkiaSharp;
using Slot.Kit;
using Slot.Reels;
using static Slot.Machines.Neonvista.NeonvistaArt;

namespace Slot.Machines.Neonvista;

public static class Neonvista_Constants
{
    public const string ANIM_WIN_FAST_SYMBOL_NAME = "Win_Fast", ANIM_CHANGE_HOLD_SYMBOL_NAME = "Change_Hold";
}

public sealed class Neonvista_PoolSettings : EffectPools
{
    public Neonvista_PoolSettings()
    {
        Add<Neonvista_WinAnimBehaviour>();
        Add<Neonvista_WinOutlineBehaviour>();
        Add<Neonvista_WinLineBehaviour>();
        Add<Neonvista_WinFreeSpinAnimBehaviour>();
        Add<SymbolGlory>();
        Add<Neonvista_WinMiniGameSymbol>();
    }
}

public sealed class Neonvista_WinAnimBehaviour : WinAnimation
{
    public Neonvista_WinAnimBehaviour()
    {
        FastClip = Neonvista_Constants.ANIM_WIN_FAST_SYMBOL_NAME;
        Loops = false;
    }
}

public sealed class Neonvista_WinOutlineBehaviour : WinOutline
{
    public Neonvista_WinOutlineBehaviour() : base(isOverShade: true) => Add(new Image(Cabinet.WinFrame) { With = [new Buzzing()] });
}

/// <summary>A win line drawn as a neon tube: white, with an outline in the colour of the line.</summary>
public sealed class Neonvista_WinLineBehaviour : PulsingLine
{
    protected override void Effect()
    {
        Style = new(SKColors.White, Width: 3, Outline: Tint, OutlineWidth: 3);
        Tint = SKColors.White;
        base.Effect();
    }
}

public sealed class Neonvista_WinFreeSpinAnimBehaviour : FreeSpinOverlay
{
    public Neonvista_WinFreeSpinAnimBehaviour() : base(new(Digits.Spins) { FontSize = 64, Y = 8 })
    {
        HoldClip = Neonvista_Constants.ANIM_CHANGE_HOLD_SYMBOL_NAME;
        ChangeSound = NeonvistaSoundDefine.AudioClip.FREESPIN1;
    }
}

public sealed class Neonvista_WinMiniGameSymbol : SymbolFlyer
{
    public Neonvista_WinMiniGameSymbol() : base(Flight.Gentle, Neonvista_SlotSymbol.DieValue()) =>
        Clip = Neonvista_Constants.ANIM_WIN_FAST_SYMBOL_NAME;
}
