using Slot.Kit;
using Slot.Reels;
using static Protocol.SlotGroup15.Herdrush_Constants;
using static Slot.Machines.Herdrush.HerdrushArt;
using static Slot.Machines.Herdrush.HerdrushSoundDefine.AudioClip;

namespace Slot.Machines.Herdrush;

public sealed class Herdrush_PoolSettings : EffectPools
{
    public Herdrush_PoolSettings()
    {
        Add<Herdrush_WinAnimBehaviour>();
        Add<Herdrush_WinOutlineBehaviour>();
        Add<Herdrush_WinFreeSpinAnimBehaviour>();
        Add<Herdrush_WinWildAnimBehaviour>();
        Add<Herdrush_WinScatterAnimBehaviour>();
    }
}

public sealed class Herdrush_WinAnimBehaviour : WinAnimation;

public sealed class Herdrush_WinOutlineBehaviour : WinOutline
{
    public Herdrush_WinOutlineBehaviour() : base(isOverShade: true) => Children = [new Image(Cabinet.WinGround), new Image(Cabinet.WinFrame)];
}

/// <summary>The win animation of a bell or rosette, with a halo and a sound.</summary>
public abstract class FeatureAnimation : WinAnimation
{
    private readonly string sound;

    protected FeatureAnimation(string sound)
    {
        this.sound = sound;
        Loops = false;
        Add(HerdrushEffects.Halo(size: 300));
    }

    public override void Spawn(Board slot, ReelCell slotSymbol)
    {
        base.Spawn(slot, slotSymbol);
        UiSound.Play(sound);
    }

    protected override string ChooseClip() => ANIM_WIN_SYMBOL_NAME;
}

public sealed class Herdrush_WinFreeSpinAnimBehaviour() : FeatureAnimation(FREE_SPIN_CHANGE);

public sealed class Herdrush_WinScatterAnimBehaviour() : FeatureAnimation(SCATTER_TRIGGER);

/// <summary>A wild that stays on its reel during free spins: a prairie dog in its burrow. The reel turns behind it.</summary>
public sealed class Herdrush_WinWildAnimBehaviour : PooledEffect
{
    private const float CellsPerSecond = 1.5f;

    private readonly SkeletonAnimationHandler dog = new();
    private readonly Image frame = new(Cabinet.WinFrame);
    private readonly Emitter dust = HerdrushEffects.Dust(width: 150);

    public Herdrush_WinWildAnimBehaviour()
    {
        dust.Y = -70;
        Children = [new Image(Cabinet.Burrow), frame, dog, dust];
    }

    public override void Spawn(Board slot, ReelCell slotSymbol)
    {
        base.Spawn(slot, slotSymbol);
        frame.Active = false;
        dog.SetDataAsset(slot.SlotSettings.Symbols.GetFreeSpinSymbol().Puppet);
        dog.ChangeAnimationState(ANIM_WIN_SYMBOL_NAME);
        dust.Burst(6);
    }

    /// <summary>Shows that the wild is part of a winning way.</summary>
    public void ShowWinWildFreeSpinSymbols()
    {
        frame.Active = true;
        dog.ChangeAnimationState(ANIM_WIN_FAST_SYMBOL_NAME);
    }

    public void HideWin() => frame.Active = false;

    /// <summary>Moves the wild to another position of the board, on the same reel, as if it dug a tunnel. Ends when it has arrived.</summary>
    public async Flow DigTo(int position)
    {
        float y = Parent!.FromStage(Slot.GetSlotSymbolStaticPosition(position)).Y;
        UiSound.Play(WILD_MOVE);
        dog.ChangeAnimationState("Dive");
        using (Meanwhile(GameSeconds(0.06f).Repeat(() => dust.Burst(1))))
            await MoveYTo(y, GameSeconds(MathF.Abs(y - Y) / SlotSymbol.Size.Y / CellsPerSecond));
        dog.ChangeAnimationState("Pop");
        dust.Burst(6);
    }
}
