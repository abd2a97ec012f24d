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
        Add<Orchardine_WinBonusGameSymbol>();
    }
}

public sealed class Orchardine_WinAnimBehaviour : WinAnimation;

public sealed class Orchardine_WinLineBehaviour : PulsingLine;

/// <summary>Turning rays in a frame, behind a winning symbol.</summary>
public sealed class Orchardine_WinOutlineBehaviour : WinOutline
{
    public Orchardine_WinOutlineBehaviour() => Children =
    [
        new Image(Cabinet.WinGround),
        new Node { Size = new(204, 208), Clips = true, Children = [new Image(Cabinet.WinRays) { With = [new Turning(Stage.GameTime, -24)] }] },
        new Image(Cabinet.WinFrame),
    ];
}

public sealed class Orchardine_WinFreeSpinAnimBehaviour() : FreeSpinOverlay(new(Digits.Spins) { Position = Symbols.SpinsPlace })
{
    protected override string SoundOf(SymbolDef symbol) => symbol.Id == Orchardine_Symbol.SLOT_SYMBOL_BAR_ID ? ANIM_BAR : ANIM_LEAF;
}

public sealed class Orchardine_WinBonusGameSymbol() : SymbolFlyer(
    new(Waits: 1, Flies: 1, Ease.OutCubic, ShrinksAfter: 0.25f, EndScale: 0, Stays: 0.2f) { ArrivesAt = 0.55f },
    Orchardine_SlotSymbol.CoinValue());
