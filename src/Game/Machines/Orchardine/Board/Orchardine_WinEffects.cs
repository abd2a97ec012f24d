using Slot.Kit;
using Slot.Reels;
using static Slot.Machines.Orchardine.OrchardineArt;
using static Slot.Machines.Orchardine.OrchardineSoundDefine.AudioClip;

namespace Slot.Machines.Orchardine;

public sealed class Orchardine_PoolSettings : EffectPools
{
    public Orchardine_PoolSettings()
    {
        Add<Orchardine_WinAnimBehaviour>();
        Add<Orchardine_WinOutlineBehaviour>();
        Add<Orchardine_WinLineBehaviour>();
        Add<Orchardine_WinFreeSpinAnimBehaviour>();
        Add<SymbolGlory>();
        Add<Orchardine_WinBonusGameSymbol>();
    }
}

public sealed class Orchardine_WinAnimBehaviour : WinAnimation;

public sealed class Orchardine_WinLineBehaviour : PulsingLine;

public sealed class Orchardine_WinOutlineBehaviour()
    : RayOutline(Cabinet.WinGround, Cabinet.WinRays, Cabinet.WinFrame, window: new(204, 208), isOverShade: true);

public sealed class Orchardine_WinFreeSpinAnimBehaviour() : FreeSpinOverlay(new(Digits.Spins) { Y = 52 })
{
    protected override string SoundOf(SymbolDef symbol) => symbol.Id == Orchardine_Symbol.SLOT_SYMBOL_BAR_ID ? ANIM_BAR : ANIM_LEAF;
}

public sealed class Orchardine_WinBonusGameSymbol() : SymbolFlyer(Flight.Gentle, Orchardine_SlotSymbol.CoinValue());
