using Protocol.SlotGroup2;
using static Protocol.SlotGroup2.SandreignMini_WinType;

namespace Slot.Kit;

/// <summary>The changes that a coin with a power makes to the coins on the board, such as doubling their values.</summary>
public sealed record Power(HeldCoinCell Symbol, SandreignMini_WinType Type, IReadOnlyList<PowerMove> Moves);

/// <summary>One change of a coin's value by a power.</summary>
/// <param name="Start">The coin whose value or power causes the change. If a value flies, it starts there.</param>
/// <param name="End">The coin whose value changes.</param>
/// <param name="NewValue">The new value of the changed coin.</param>
public sealed record PowerMove(HeldCoinCell Start, HeldCoinCell End, LargeNumber NewValue);

/// <summary>How a kind of power is shown. Times are seconds of game time.</summary>
/// <param name="AnimTime">How long the power is shown. The next power follows a second later.</param>
/// <param name="ShowFxPhaseDuration">The pause after each of its effects.</param>
public sealed record WinAnimTypeConfigParam(float AnimTime, float ShowFxPhaseDuration = 0)
{
    /// <summary>Whether the value that flies is that of <see cref="PowerMove.Start"/>, and not that of <see cref="PowerMove.End"/>.</summary>
    public bool IsGetValueOfAffectedPos { get; init; }

    /// <summary>Whether effects are shown on <see cref="PowerMove.End"/>, and not on <see cref="PowerMove.Start"/>.</summary>
    public bool IsShowFxAtAffectedPos { get; init; }

    /// <summary>Whether <see cref="PowerMove.Start"/> is animated when the value flies off.</summary>
    public bool IsPlayAnimAffectPos { get; init; }

    /// <summary>Whether <see cref="PowerMove.End"/> is animated when the value arrives.</summary>
    public bool IsPlayAnimBeAffectedPos { get; init; }
}

/// <summary>Shows the powers of a spin one after the other: values fly from coin to coin, or change in place.</summary>
/// <param name="flyingValue">Creates the text that flies from coin to coin.</param>
public class PowerShow(IReadOnlyDictionary<SandreignMini_WinType, WinAnimTypeConfigParam> styles, Func<Writing> flyingValue) : Node
{
    private const float FlightSeconds = 0.6f, FlownScale = 0.75f, MaxGap = 0.25f, SecondsBetweenPowers = 1;

    public async Flow Show(IEnumerable<Power> powers)
    {
        foreach (var power in powers)
        {
            await GameModeManager.UntilUncovered();
            var style = styles[power.Type];
            power.Symbol.ShowAllPrivateWinBehavior();
            power.Symbol.SetStateWinAnim(HeldCoinState.Process);
            power.Symbol.PlayWinEffect();
            Run(ShowAnim(power, style));
            await GameSeconds(style.AnimTime);
            power.Symbol.SetStateWinAnim(HeldCoinState.Finish);
            await GameSeconds(SecondsBetweenPowers);
        }
    }

    /// <summary>Called when a doubler, a reviver or a repeater uses its power. An override can show an effect on this cell.</summary>
    protected virtual void ShowEffect(SandreignMini_WinType type, HeldCoinCell cell) { }

    private static HeldCoinCell EffectCell(PowerMove move, WinAnimTypeConfigParam style) => style.IsShowFxAtAffectedPos ? move.End : move.Start;

    private async Flow ShowAnim(Power power, WinAnimTypeConfigParam style)
    {
        if (power is { Type: REPEATER, Moves: [var first, ..] })
        {
            ShowEffect(REPEATER, EffectCell(first, style));
            await GameSeconds(style.ShowFxPhaseDuration);
        }
        foreach (var move in power.Moves)
            await (power.Type is DOUBLER or REVIVER ? ChangeInPlace(power.Type, move, style) : SendOff(move, style, power.Moves.Count));
    }

    private async Flow ChangeInPlace(SandreignMini_WinType type, PowerMove move, WinAnimTypeConfigParam style)
    {
        var cell = EffectCell(move, style);
        ShowEffect(type, cell);
        cell.SetStateWinAnim(HeldCoinState.Default);
        move.End.SetValue(move.NewValue);
        await GameSeconds(style.ShowFxPhaseDuration);
    }

    /// <summary>Lets a value fly from coin to coin. Ends when the next one may follow, before this one arrives.</summary>
    private async Flow SendOff(PowerMove move, WinAnimTypeConfigParam style, int moves)
    {
        if (style.IsPlayAnimAffectPos)
            move.Start.SetStateWinAnim(HeldCoinState.Default);
        Run(Fly(move, style));
        await GameSeconds(MathF.Min(MaxGap, style.AnimTime / moves));
    }

    private async Flow Fly(PowerMove move, WinAnimTypeConfigParam style)
    {
        var text = PoolHelper.Spawn(flyingValue, this);
        text.SetAmount((style.IsGetValueOfAffectedPos ? move.Start : move.End).TargetValue, HeldCoinCell.Format);
        text.Scale = 1;
        text.WorldPosition = move.Start.WorldPosition;
        await Flow.All(text.FlyTo(move.End.WorldPosition, GameSeconds(FlightSeconds)), text.ScaleTo(FlownScale, GameSeconds(FlightSeconds)));
        PoolHelper.Despawn(text);
        move.End.SetValue(move.NewValue);
        if (style.IsPlayAnimBeAffectedPos)
            move.End.SetStateWinAnim(HeldCoinState.Default);
    }
}
