namespace Slot.Kit;

/// <summary>The addresses of what a wheel sounds like.</summary>
public sealed record WheelSounds(string Open, string Press, string Turning, string SlowingDown);

/// <summary>
/// The wheel that multiplies a prize pool. The machine opens it, waits for <see cref="IsSpin"/>, asks the server, and hands the
/// answer to <see cref="SetDataOutSpin"/>. However early or late that comes, the wheel spins up first and turns until it is there.
/// </summary>
public abstract class LuckySpinPopup(WheelSounds sounds) : Popup
{
    private const float IntroSeconds = 1, SwapSeconds = 0.3f, AutoSpinSeconds = 5;
    private const float CountSeconds = 1, PulseSeconds = 0.5f, PulseGrowth = 0.22f, LookSeconds = 1.5f;

    private Completion<(int Value, LargeNumber TotalPrize)> answer = new();

    /// <summary>The wheel turns: the time to ask the server.</summary>
    public bool IsSpin { get; private set; }

    /// <summary>The prize has been shown, and the popup is closed.</summary>
    public bool IsComplete { get; private set; }

    public PrizeWheel Wheel { get; protected init; } = null!;

    public TextButton SpinButton { get; } = new(Look.Go, "SPIN", new(420, 108));

    public Writing PrizeText { get; protected init; } = null!;

    /// <summary>What is seen first.</summary>
    protected Node LetsSpinRect { get; init; } = null!;

    /// <summary>Takes its place, and holds all the other parts.</summary>
    protected Node WheelRect { get; init; } = null!;

    /// <summary>Swells while the prize is counted.</summary>
    protected Node PrizeBoard { get; init; } = null!;

    /// <summary>Switched on when the wheel has stopped.</summary>
    protected Node Fireworks { get; init; } = null!;

    public override void Initialize(PopupController controller)
    {
        PrePushAction.Listen(this, Prepare);
        PostPushAction.Listen(this, PauseUntilClosed);
        PostPushAction.Listen(this, () => Run(BringWheel()));
        PostPopAction.Listen(this, () => IsComplete = true);
    }

    public void AssignInitData(LargeNumber prizePool, bool isInfinite)
    {
        (IsSpin, IsComplete, answer) = (false, false, new());
        PrizeText.SetAmount(prizePool);
        RunAndPop(Play(prizePool, patience: isInfinite ? AutoSpinSeconds : float.PositiveInfinity));
    }

    /// <param name="targetValue">The server's number for the slice.</param>
    public void SetDataOutSpin(int targetValue, LargeNumber totalPrize) => answer.Set((targetValue, totalPrize));

    private void Prepare()
    {
        UiSound.Play(sounds.Open);
        Wheel.Shuffle();
        (LetsSpinRect.Scale, WheelRect.Scale, Fireworks.Active, SpinButton.Interactable) = (1, 0, false, true);
    }

    private async Flow BringWheel()
    {
        await LetsSpinRect.ScaleTo(0, RealSeconds(SwapSeconds).After(IntroSeconds), Ease.InBack);
        await WheelRect.ScaleTo(1, RealSeconds(SwapSeconds), Ease.OutBack);
    }

    private async Flow Play(LargeNumber prizePool, float patience)
    {
        using (Meanwhile(Wheel.Lights.Blink()))
            await Flow.First(SpinButton.Button.NextClick(), RealSeconds(patience));
        (IsSpin, SpinButton.Interactable) = (true, false);
        UiSound.Play(sounds.Press);

        using var chase = Meanwhile(Wheel.Lights.Chase());
        var (value, totalPrize) = await TurnUntilAnswered();
        if (!Wheel.Has(value))
        {
            Log.Error($"The wheel has no slice {value}"); // rather none than a wrong one: the next popup tells the prize
            return;
        }
        UiSound.Play(sounds.SlowingDown);
        await Wheel.StopAt(value);
        chase.Cancel();
        await Celebrate(prizePool, totalPrize);
    }

    private async Flow<(int, LargeNumber)> TurnUntilAnswered()
    {
        using var hum = UiSound.Hold(sounds.Turning, loop: true);
        await Wheel.SpinUp();
        return await answer;
    }

    private async Flow Celebrate(LargeNumber prizePool, LargeNumber totalPrize)
    {
        using var blink = Meanwhile(Wheel.Lights.Blink());
        (Fireworks.Active, Wheel.Pointed.Order) = (true, 1); // nothing crosses the winner
        await Flow.All(
            PrizeText.Count(prizePool, totalPrize, RealSeconds(CountSeconds)),
            Wheel.Pointed.ScaleTo(1 + PulseGrowth, RealSeconds(PulseSeconds / 2).ThereAndBack().Times(2)),
            PrizeBoard.ScaleTo(1 + PulseGrowth, RealSeconds(PulseSeconds / 2).After(CountSeconds - PulseSeconds).ThereAndBack()));
        await RealSeconds(LookSeconds);
    }
}
