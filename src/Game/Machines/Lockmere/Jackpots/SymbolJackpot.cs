using Slot.Kit;
using Slot.Reels;
using static Slot.Machines.Lockmere.LockmereArt;

namespace Slot.Machines.Lockmere;

/// <summary>The jewel that comes out of the open safe, with the name of its tier.</summary>
public sealed class SymbolJackpot : Node
{
    private const float GrowSeconds = 0.45f, FlareSeconds = 1;

    private readonly Image burst = new() { With = [new Turning(Stage.RealTime, -24)] };
    private readonly Performer jewel = new(Jackpot.Symbol, idleClip: "animation");
    private readonly Image plate = new() { Y = -130 };
    private JackpotConfig? tier;

    public SymbolJackpot()
    {
        Active = false;
        Order = BoardOrder.HeldWilds - BoardOrder.Frame;
        Children = [burst, Sparkles.Stars(count: 20, speed: 900), jewel, plate];
    }

    public string? ShownTier => Active ? tier?.Type : null;

    public static string SkinOf(JackpotConfig tier) => tier.Type.ToLowerInvariant();

    public void Show(JackpotConfig wonTier)
    {
        tier = wonTier;
        jewel.Skin = SkinOf(tier);
        burst.Sprite = Content.Get<Sprite>(Jackpot.Burst(tier));
        plate.Sprite = Content.Get<Sprite>(Jackpot.Tier(tier));
        Active = true;
        Scale = 0.2f;
        burst.Opacity = 1;
        Run(Flow.All(ScaleTo(1, GameSeconds(GrowSeconds), Ease.OutBack), burst.FadeTo(0, GameSeconds(FlareSeconds), Ease.InCubic)));
    }
}
