using Slot.Kit;
using Slot.Reels;
using static Slot.Machines.Lockmere.LockmereArt;

namespace Slot.Machines.Lockmere;

/// <summary>The jewel of a won jackpot, with the jackpot's name. It leaps out of the open safe to the middle of the screen.</summary>
public sealed class SymbolJackpot : Node
{
    private const float GrowSeconds = 0.3f, FlareSeconds = 1, LeapSeconds = 0.5f, LeapArc = 240, ScaleInPopup = 1.3f, BackSeconds = 0.15f;

    /// <summary>Where the jackpot's popup shows its own jewel, in canvas pixels from the middle of the screen.</summary>
    private static readonly Vector2 PlaceInPopup = new(0, 35);

    private readonly Image burst = new() { With = [new Turning(Stage.RealTime, -24)] };
    private readonly Performer jewel = new(Jackpot.Symbol, idleClip: "animation");
    private readonly Image plate = new() { Y = -130 };
    private readonly Vector2 placeInSafe;
    private JackpotConfig? tier;
    private Flow? moving;

    public SymbolJackpot(Vector2 placeInSafe)
    {
        Position = this.placeInSafe = placeInSafe;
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
        Run(burst.FadeTo(0, GameSeconds(FlareSeconds), Ease.InCubic));
        Restart(ref moving, LeapOut);
    }

    /// <summary>Shows the jewel in the safe again until the next spin, since the jackpot's popup shows one of its own.</summary>
    public void ReturnToSafe()
    {
        StopMoving();
        Position = placeInSafe;
        Scale = 0;
        Restart(ref moving, () => ScaleTo(1, GameSeconds(BackSeconds)));
    }

    private async Flow LeapOut()
    {
        await ScaleTo(1, GameSeconds(GrowSeconds), Ease.OutBack);
        var leap = GameSeconds(LeapSeconds);
        await Flow.All(FlyTo(PlaceInPopup, leap, Ease.OutQuad, LeapArc), ScaleTo(ScaleInPopup, leap, Ease.OutBack));
    }
}
