using SkiaSharp;
using Slot.Kit;
using Slot.Reels;
using static Slot.Machines.Fjordhelm.FjordhelmArt;

namespace Slot.Machines.Fjordhelm;

public sealed class Fjordhelm_PoolSettings : EffectPools
{
    public Fjordhelm_PoolSettings()
    {
        Add<Fjordhelm_WinAnimBehaviour>();
        Add<Fjordhelm_WinOutlineBehaviour>();
        Add<Fjordhelm_WinLineBehaviour>();
        Add<Fjordhelm_WinFreeSpinBehaviour>();
        Add<Fjordhelm_WinBonusGameBehaviour>();
    }
}

public sealed class Fjordhelm_WinAnimBehaviour : WinAnimation;

/// <summary>The effect around a winning symbol: a border of glowing runes, with a turning ring of runes inside.</summary>
public sealed class Fjordhelm_WinOutlineBehaviour : WinOutline
{
    public Fjordhelm_WinOutlineBehaviour() : base(isOverShade: true) => Children =
    [
        new Image(Fx.WinFrame),
        new Image(Fx.WinRing) { Scale = 0.86f, IsAdditive = true, With = [new Turning(Stage.GameTime, -30)] },
    ];
}

/// <summary>A winning pay line that looks like northern lights, and is faint beyond the winning symbols.</summary>
public sealed class Fjordhelm_WinLineBehaviour : PulsingLine
{
    private const float FaintOpacity = 0.16f;

    /// <summary>The pivot of the picture that joins two cells: the left end of the bright streak in it.</summary>
    private static readonly Vector2 Core = new(0, 0.18f);

    private readonly List<Image> legs = [];

    public override void Spawn(Board slotMachineController, SKColorF lineColor, LineSettings settings, IReadOnlyList<ReelCell> slotSymbols)
    {
        base.Spawn(slotMachineController, lineColor, settings, slotSymbols);
        int winners = slotSymbols.TakeWhile(cell => cell.HasWinEffects).Count();
        foreach (var (index, leg) in legs.Index())
            leg.Opacity = index < winners || winners == slotSymbols.Count ? 1 : FaintOpacity;
    }

    protected override void Effect()
    {
        SetPoints();
        while (legs.Count < Points.Count - 1)
        {
            legs.Add(new(Fx.Line) { Pivot = Core, IsAdditive = true });
            Add(legs[^1]);
        }
        foreach (var (index, leg) in legs.Index())
        {
            var offset = Points[index + 1] - Points[index];
            leg.Position = Points[index];
            leg.Size = leg.Size with { X = offset.Length() };
            leg.Rotation = float.RadiansToDegrees(MathF.Atan2(offset.Y, offset.X));
            leg.Tint = Tint;
        }
        base.Effect();
    }
}

/// <summary>A comet that flies from a symbol to a board above the reels.</summary>
public abstract class Comet : Flyer
{
    private readonly Image head = new(Fx.Comet) { Pivot = new(0.8f, 0.5f), Scale = 1.5f, IsAdditive = true };

    protected Comet() : base(new(Waits: 0, Flies: 0.5f, Ease.OutQuad) { Arc = 0 }) => FlyObject.Add(head);

    /// <summary>Lets the comet fly to the target, and ends when it has arrived and has returned to its pool.</summary>
    public Flow ShootAt(Node target)
    {
        var offset = target.WorldPosition - WorldPosition;
        head.Rotation = float.RadiansToDegrees(MathF.Atan2(offset.Y, offset.X));
        return Launch(target);
    }
}

public sealed class Fjordhelm_WinFreeSpinBehaviour : Comet;

public sealed class Fjordhelm_WinBonusGameBehaviour : Comet;
