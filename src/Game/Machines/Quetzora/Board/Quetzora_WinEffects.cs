using Slot.Kit;
using Slot.Reels;
using static Slot.Machines.Quetzora.QuetzoraArt;

namespace Slot.Machines.Quetzora;

public sealed class Quetzora_PoolSettings : EffectPools
{
    public Quetzora_PoolSettings()
    {
        Add<Quetzora_WinAnimBehaviour>();
        Add<Quetzora_WinOutlineBehaviour>();
        Add<Quetzora_WinBonusGameSymbol>();
        Add<SymbolGlory>();
    }
}

public sealed class Quetzora_WinAnimBehaviour : WinAnimation;

/// <summary>Highlights a winning symbol: feathers fan out and sway behind it, and a golden frame surrounds it.</summary>
public sealed class Quetzora_WinOutlineBehaviour : WinOutline
{
    private const float OpenSeconds = 0.45f, RockSeconds = 1.6f, ClosedScale = 0.3f, RockDegrees = 6;

    private readonly Image fan = new(Temple.Fan);
    private readonly Emitter feathers = new(new(Content.Get<Sprite>(Temple.Feather))
    {
        Life = (0.9f, 1.5f), Direction = (30, 150), Speed = (120, 260), Gravity = 260, Scale = (0.5f, 0.9f), Spin = (-160, 160),
        OpacityOverLife = OverLife.EndSoftly,
    }, Stage.Current.GameTime, maxParticles: 4)
    {
        Size = new(120, 60), PlaysWhenEnabled = false, FirstBurst = 3, StopsAfter = 0.1f,
    };

    public Quetzora_WinOutlineBehaviour() => Children =
    [
        fan,
        new Image(Temple.Outline) { Order = BoardOrder.Winners + 1 - BoardOrder.CellGround, Children = [feathers] },
    ];

    public override void Spawn(Board slot, ReelCell slotSymbol)
    {
        base.Spawn(slot, slotSymbol);
        feathers.Play();
        Run(Show(Open));
    }

    private async Flow Open()
    {
        fan.Rotation = -RockDegrees;
        fan.Scale = ClosedScale;
        await fan.ScaleTo(1, GameSeconds(OpenSeconds), Ease.OutBack);
        await fan.RotateTo(RockDegrees, GameSeconds(RockSeconds).ThereAndBack().Forever(), Ease.InOutSine);
    }
}

/// <summary>A ball that flies from its reel to a tile of the bingo card, and stays there for a second.</summary>
public sealed class Quetzora_WinBonusGameSymbol : SymbolFlyer
{
    private static readonly Flight Ball = new(Waits: 1, Flies: 0.5f, Ease.OutCubic, EndScale: 0.5f, Stays: 1);

    public Quetzora_WinBonusGameSymbol() : base(Ball, new TextSpriteRenderer(Digits.Ball)) => RefillsCell = false;
}
