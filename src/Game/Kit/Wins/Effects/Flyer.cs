using Slot.Reels;

namespace Slot.Kit;

/// <summary>The course of a flight. Times are seconds of game time.</summary>
/// <param name="ShrinksAfter">Counted from the take-off; it is at its <paramref name="EndScale"/> when it arrives.</param>
/// <param name="Stays">After the arrival, until it goes back to its pool.</param>
public sealed record Flight(float Waits, float Flies, Curve Ease, float ShrinksAfter = 0, float EndScale = 1, float Stays = 0)
{
    /// <summary>A second in its cell, and a second on its way, on which it shrinks to nothing. It is there after 1.6 s.</summary>
    public static readonly Flight Gentle = new(Waits: 1, Flies: 1, Engine.Ease.OutCubic, ShrinksAfter: 0.25f, EndScale: 0, Stays: 0.2f)
    {
        ArrivesAt = 0.55f,
    };

    /// <summary>By how much its way bends upwards.</summary>
    public float Arc { get; init; } = 70;

    /// <summary>The share of the flight after which it seems to be there. A way that eases out seems to end early.</summary>
    public float ArrivesAt { get; init; } = 1;
}

/// <summary>
/// Flies from a cell to a target, and releases itself. Spawned on a layer, it does not mind the next spin starting beneath it.
/// A machine puts its pictures into <see cref="FlyObject"/>.
/// </summary>
public abstract class Flyer : PooledEffect
{
    private readonly Flight flight;

    protected Flyer(Flight flight)
    {
        this.flight = flight;
        Add(FlyObject);
    }

    public Node FlyObject { get; } = new();

    public override void Spawn(Board slot, ReelCell slotSymbol)
    {
        base.Spawn(slot, slotSymbol);
        FlyObject.Position = default;
        FlyObject.Scale = 1;
    }

    /// <summary>Lets the flyer go. It flies whether or not anybody waits for it.</summary>
    public Flow Launch(Node target, Action? arrived = null) => Show(async () =>
    {
        await GameSeconds(flight.Waits);
        OnTakeOff();
        await Flow.All(
            FlyObject.FlyTo(target.WorldPosition, GameSeconds(flight.Flies), flight.Ease, flight.Arc),
            FlyObject.ScaleTo(flight.EndScale, GameSeconds(flight.Flies - flight.ShrinksAfter).After(flight.ShrinksAfter), Ease.OutSine),
            GameSeconds(flight.Flies * flight.ArrivesAt).Then(() => arrived?.Invoke()));
        await GameSeconds(flight.Stays);
        Release();
    });

    protected virtual void OnTakeOff() { }
}

/// <summary>The symbol itself is lifted off its reel, plays where it stood, and flies with its amount.</summary>
public abstract class SymbolFlyer : Flyer
{
    private const float RefillSeconds = 0.3f;

    private readonly SkeletonAnimationHandler figure = new();
    private readonly TextSpriteRenderer? valueText;

    protected SymbolFlyer(Flight flight, TextSpriteRenderer? valueText = null) : base(flight)
    {
        this.valueText = valueText;
        FlyObject.Add(figure);
        if (valueText != null)
            FlyObject.Add(valueText);
    }

    protected string Clip { get; init; } = "Win_fast";

    /// <summary>Once it has taken off, another one like it appears in its cell. Else that stays empty until the next spin.</summary>
    protected bool RefillsCell { get; init; } = true;

    public override void Spawn(Board slot, ReelCell slotSymbol)
    {
        base.Spawn(slot, slotSymbol);
        figure.SetDataAsset(slotSymbol.Symbol.Puppet, slotSymbol.Symbol.SkinName);
        figure.ChangeAnimationState(Clip);
        valueText?.Text = slotSymbol is AmountCell { SymbolValue: { Active: true } amount } ? amount.Text : "";
        slotSymbol.Opacity = 0;
    }

    protected override void OnTakeOff()
    {
        if (RefillsCell)
            SlotSymbol.Run(SlotSymbol.FadeTo(1, SlotSymbol.GameSeconds(RefillSeconds)));
    }
}
