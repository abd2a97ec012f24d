using Slot.Kit;
using Slot.Reels;
using static Slot.Machines.Glacemint.GlacemintArt;
using static Slot.Machines.Glacemint.GlacemintSoundDefine.AudioClip;

namespace Slot.Machines.Glacemint;

public sealed class Glacemint_WinAnimBehaviour : WinAnimation
{
    /// <summary>Sprinkles that fly up behind the winning symbol, so that they do not cover it.</summary>
    private readonly Emitter sprinkles = GlacemintEffects.Sprinkles(new(150, 10));

    public Glacemint_WinAnimBehaviour() => Add(sprinkles);

    /// <summary>Shows the symbol's win. A tall symbol is clipped at the edge of the board, since only a part of it may be in the window.</summary>
    public override void Spawn(Board slot, ReelCell slotSymbol)
    {
        IgnoresClips = slotSymbol.Symbol.Height == 1;
        base.Spawn(slot, slotSymbol);
        sprinkles.Y = slotSymbol.FaceSize.Y / 2;
        sprinkles.Burst(4);
    }
}

public sealed class Glacemint_WinOutlineBehaviour : WinOutline
{
    private readonly Image ground = new(Cabinet.WinGround), frame = new(Cabinet.WinFrame);

    public Glacemint_WinOutlineBehaviour() : base(isOverShade: true) => Children = [ground, frame];

    /// <summary>Shows the outline of a winning symbol. Its frame is drawn in front of a tall symbol, but behind any other.</summary>
    public override void Spawn(Board slot, ReelCell slotSymbol)
    {
        bool isTall = slotSymbol.Symbol.Height > 1;
        IgnoresClips = !isTall;
        ground.Sprite = Content.Get<Sprite>(isTall ? Cabinet.WinGroundTall : Cabinet.WinGround);
        frame.Sprite = Content.Get<Sprite>(isTall ? Cabinet.WinFrameTall : Cabinet.WinFrame);
        frame.Order = isTall ? OverSymbol : 0;
        base.Spawn(slot, slotSymbol);
    }
}

/// <summary>The win animation of a bell that has won free spins, in front of the darkened board.</summary>
public sealed class Glacemint_WinScatterBehaviour : WinAnimation
{
    private const float RingSeconds = 2;

    public Glacemint_WinScatterBehaviour()
    {
        Loops = false;
        Add(GlacemintEffects.Halo(size: 260));
    }

    public Flow ShowWinScatter() => GameSeconds(RingSeconds);

    protected override string ChooseClip() => AnimConstants.ANIM_WIN_SYMBOL_NAME;
}

/// <summary>An ice cube that jumps from its cell into the glass under its reel.</summary>
public sealed class Glacemint_WinDiceBehaviour : SymbolFlyer
{
    /// <summary>Seconds from the start of the effect until the cube is in the glass.</summary>
    public const float SecondsToGlass = WaitSeconds + FlightSeconds;

    private const float WaitSeconds = 1, FlightSeconds = 0.5f, SplashSeconds = 1, SizeInGlass = 0.36f;

    private readonly Image endVfx = new(Glasses.Splash);

    public Glacemint_WinDiceBehaviour() : base(new(WaitSeconds, FlightSeconds, Ease.OutSine, EndScale: SizeInGlass, Stays: SplashSeconds)) =>
        Add(endVfx);

    /// <summary>Lets the cube fly into a glass, even if the next spin starts. Calls <paramref name="arrive"/> when it gets there.</summary>
    public void Fly(DiceGroup glass, Action arrive)
    {
        SoundManager.I?.PlayInCacheAudioClip(UPDATE_DICE);
        FlyObject.Active = true;
        endVfx.Active = false;
        Run(Launch(glass, arrived: () =>
        {
            FlyObject.Active = false;
            endVfx.Position = FlyObject.Position;
            endVfx.Active = true;
            endVfx.Opacity = 1;
            Run(endVfx.FadeTo(0, GameSeconds(SplashSeconds)));
            arrive();
        }));
    }
}
