using Slot.Reels;

namespace Slot.Kit;

/// <summary>The times of a flight to the meter, in seconds.</summary>
/// <param name="ShrinksAfter">Counted from the take-off; it is at its <paramref name="EndScale"/> when it arrives.</param>
/// <param name="Stays">After the arrival, until it goes back to its pool.</param>
public sealed record Flight(float Waits, float Flies, Curve Ease, float ShrinksAfter, float EndScale, float Stays);

/// <summary>
/// A bonus symbol is lifted off its reel, plays where it stood, flies to the meter and releases itself. It does not mind the
/// next spin starting beneath it.
/// </summary>
public abstract class BonusFlyer : PooledEffect<BonusFlyer>
{
    private const float Arc = 70, RefillSeconds = 0.3f;

    /// <summary>The share of its flight after which the meter seems to catch it.</summary>
    private const float Caught = 0.55f;

    private readonly SkeletonAnimationHandler figure = new();
    private readonly Writing valueText;
    private readonly Flight flight;

    protected BonusFlyer(Flight flight, Writing valueText)
    {
        (this.flight, this.valueText) = (flight, valueText);
        Add(FlyObject = new Node { Children = [figure, valueText] });
    }

    public Node FlyObject { get; }

    public bool IsShowComplete { get; private set; }

    public override void Spawn(Board slot, ReelCell slotSymbol)
    {
        base.Spawn(slot, slotSymbol);
        (IsShowComplete, FlyObject.Position, FlyObject.Scale) = (false, default, 1);
        figure.SetDataAsset(slotSymbol.Symbol.Puppet, slotSymbol.Symbol.SkinName);
        figure.ChangeAnimationState("Win_fast");
        valueText.Text = slotSymbol is AmountCell { SymbolValue: { Active: true } amount } ? amount.Text : "";
        slotSymbol.Opacity = 0;
        Run(Show(() => Fly(((LineBoard)slot).Wins)));
    }

    public override void Release()
    {
        IsShowComplete = true;
        base.Release();
    }

    private async Flow Fly(LineWinController wins)
    {
        await GameSeconds(flight.Waits);
        SlotSymbol.Run(SlotSymbol.FadeTo(1, SlotSymbol.GameSeconds(RefillSeconds)));
        await Flow.All(
            FlyObject.FlyTo(wins.BonusGameSymbolFxTarget.WorldPosition, GameSeconds(flight.Flies), flight.Ease, Arc),
            FlyObject.ScaleTo(flight.EndScale, GameSeconds(flight.Flies - flight.ShrinksAfter).After(flight.ShrinksAfter), Ease.OutSine),
            GameSeconds(flight.Flies * Caught).Then(wins.Meter.Catch));
        await GameSeconds(flight.Stays);
        Release();
    }
}
