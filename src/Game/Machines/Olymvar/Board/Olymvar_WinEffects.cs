using Slot.Kit;
using Slot.Reels;
using static Slot.Machines.Olymvar.OlymvarArt;
using static Slot.Machines.Olymvar.OlymvarSoundDefine.AudioClip;

namespace Slot.Machines.Olymvar;

public sealed class Olymvar_PoolSettings : EffectPools
{
    public Olymvar_PoolSettings()
    {
        Add<Olymvar_WinAnimBehaviour>();
        Add<Olymvar_WinOutlineBehaviour>();
        Add<Olymvar_WinFreeSpinAnimBehaviour>();
        Add<SymbolGlory>();
        Add<Olymvar_WinBonusGameSymbol>();
    }
}

public sealed class Olymvar_WinAnimBehaviour : WinAnimation;

public sealed class Olymvar_WinOutlineBehaviour()
    : RayOutline(Cabinet.WinGround, Cabinet.WinRays, Cabinet.WinFrame, window: new(178, 155), isOverShade: true);

public sealed class Olymvar_WinFreeSpinAnimBehaviour() : FreeSpinOverlay(new(Digits.Spins) { Y = 22, FontSize = 64 })
{
    protected override string SoundOf(SymbolDef symbol) => CHANGE_PHASE;
}

/// <summary>A drachma that flies to the meter, with a bolt of lightning behind it.</summary>
public sealed class Olymvar_WinBonusGameSymbol : Flyer
{
    public Olymvar_WinBonusGameSymbol() : base(new(Waits: 0.5f, Flies: 0.175f, Ease.Linear) { Arc = 0 })
    {
        FlyObject.Add(new Image(Meter.Bolt) { Pivot = new(1, 0.5f), Scale = 2, IsAdditive = true });
        FlyObject.Add(new Image(Meter.Coin));
    }

    public override void Spawn(Board slot, ReelCell slotSymbol)
    {
        base.Spawn(slot, slotSymbol);
        FlyObject.Opacity = 0;
    }

    protected override void OnTakeOff()
    {
        var offset = ((Group1Board)Slot).Wins.Meter.FlyerTarget.WorldPosition - WorldPosition;
        FlyObject.Rotation = float.RadiansToDegrees(MathF.Atan2(offset.Y, offset.X));
        FlyObject.Opacity = 1;
    }
}
