namespace Slot.Kit;

/// <summary>The addresses of the sounds of a <see cref="LuckySpinPopup"/>.</summary>
public sealed record WheelSounds(string Open, string Press, string Turning, string SlowingDown);

/// <summary>
/// A popup with a wheel that multiplies a prize pool. The machine waits for <see cref="IsSpin"/>, requests the result, and passes it to
/// <see cref="SetDataOutSpin"/>.
/// </summary>
public abstract class LuckySpinPopup : Popup
{
    private const float IntroSeconds = 1, SwapSeconds = 0.3f, AutoSpinSeconds = 5;
    private const float CountSeconds = 1, PulseSeconds = 0.5f, PulseGrowth = 0.22f, LookSeconds = 1.5f;

    private readonly WheelSounds sounds;
    private readonly AutoPress autoPress = new();
    private Completion<(int Times, LargeNumber TotalPrize)> result = new();

    protected LuckySpinPopup(WheelSounds sounds)
    {
        this.sounds = sounds;
        HasVeil = true;
        Add(autoPress);
    }

    /// <summary>Whether the wheel has been started. The machine then requests the result from the server.</summary>
    public bool IsSpin { get; private set; }

    /// <summary>Whether the popup has closed, so that the machine can go on.</summary>
    public bool IsComplete { get; private set; }

    public PrizeWheel<int> Wheel { get; protected init; } = null!;

    public TextButton SpinButton { get; } = new(Look.Go, "SPIN", new(420, 108), new SingleTapButton());

    public TextSprite PrizeText { get; protected init; } = null!;

    /// <summary>The intro, which is shown first.</summary>
    protected Node LetsSpinRect { get; init; } = null!;

    /// <summary>The node with the wheel and all other parts that are shown after the intro.</summary>
    protected Node WheelRect { get; init; } = null!;

    /// <summary>The part of the popup that shows the prize.</summary>
    protected Node PrizeBoard { get; init; } = null!;

    /// <summary>An effect that is shown when the wheel has stopped.</summary>
    protected Node Fireworks { get; init; } = null!;

    public override void Initialize(PopupController controller)
    {
        PrePushAction.Listen(this, Prepare);
        PostPushAction.Listen(this, PauseUntilClosed);
        PostPushAction.Listen(this, () => Run(BringWheel()));
        PostPopAction.Listen(this, () => IsComplete = true);
    }

    /// <summary>Prepares the wheel, and lets the player start it. Called right after the popup has been opened.</summary>
    /// <param name="multipliers">The multipliers of the slices, which are shuffled.</param>
    /// <param name="isInfinite">Whether the wheel starts by itself after a countdown.</param>
    public void AssignInitData(LargeNumber prizePool, IEnumerable<int> multipliers, bool isInfinite)
    {
        IsSpin = IsComplete = false;
        result = new();
        autoPress.IsOn = () => isInfinite;
        PrizeText.SetAmount(prizePool);
        Wheel.SetPrizes(multipliers, shuffles: true);
        RunAndPop(Play(prizePool));
    }

    /// <summary>Sets the result. The wheel then stops on it, and the popup shows the prize and closes.</summary>
    /// <param name="times">The multiplier of the slice on which the wheel stops.</param>
    public void SetDataOutSpin(int times, LargeNumber totalPrize) => result.Set((times, totalPrize));

    private void Prepare()
    {
        UiSound.Play(sounds.Open);
        LetsSpinRect.Scale = 1;
        WheelRect.Scale = 0;
        Fireworks.Active = false;
        SpinButton.Interactable = true;
    }

    private async Flow BringWheel()
    {
        await LetsSpinRect.ScaleTo(0, RealSeconds(SwapSeconds).After(IntroSeconds), Ease.InBack);
        await WheelRect.ScaleTo(1, RealSeconds(SwapSeconds), Ease.OutBack);
    }

    private async Flow Play(LargeNumber prizePool)
    {
        using (Meanwhile(Wheel.Lights.Blink()))
            await autoPress.NextPress(SpinButton.Button, AutoSpinSeconds);
        IsSpin = true;
        SpinButton.Interactable = false;
        UiSound.Play(sounds.Press);

        using var chase = Meanwhile(Wheel.Lights.Chase());
        var (times, totalPrize) = await TurnUntilResult();
        if (!Wheel.Prizes.Contains(times))
        {
            Log.Error($"The wheel has no slice x{times}"); // closes without stopping the wheel on a wrong slice; the next popup shows the prize
            return;
        }
        UiSound.Play(sounds.SlowingDown);
        await Wheel.StopAt(times);
        chase.Cancel();
        await Celebrate(prizePool, totalPrize);
    }

    private async Flow<(int, LargeNumber)> TurnUntilResult()
    {
        using var hum = Meanwhile(UiSound.Hum(sounds.Turning));
        await Wheel.SpinUp();
        return await result;
    }

    private async Flow Celebrate(LargeNumber prizePool, LargeNumber totalPrize)
    {
        using var blink = Meanwhile(Wheel.Lights.Blink());
        Fireworks.Active = true;
        Wheel.Pointed.Order = 1; // above the fireworks
        await Flow.All(
            PrizeText.Count(prizePool, totalPrize, RealSeconds(CountSeconds)),
            Wheel.Pointed.ScaleTo(1 + PulseGrowth, RealSeconds(PulseSeconds / 2).ThereAndBack().Times(2)),
            PrizeBoard.ScaleTo(1 + PulseGrowth, RealSeconds(PulseSeconds / 2).After(CountSeconds - PulseSeconds).ThereAndBack()));
        await SeenSeconds(LookSeconds);
    }
}
