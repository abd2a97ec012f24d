namespace Slot.Kit;

/// <summary>Announces a run of free spins. As with the two below, a machine lays out the parts.</summary>
public abstract class FreeSpinPopup(PopupSounds sounds) : ConfirmPopup("START", sounds)
{
    private const float CountSeconds = 0.5f;

    public Writing CountText { get; protected init; } = null!;

    public void AssignData(int count, bool isInfinite)
    {
        CountText.SetAmount(count);
        Run(CountUp(count));
        CloseWhenConfirmed(isInfinite);
    }

    private async Flow CountUp(int count)
    {
        await CountText.Count(0, count, RealSeconds(CountSeconds).After(AnimationTime));
        await CountText.PunchScale(0.2f, RealSeconds(0.4f), vibrato: 5);
    }
}

/// <summary>Tells what a run of free spins has brought.</summary>
public abstract class ResultFreeSpinPopup : ConfirmPopup
{
    private const float CountSoundAfter = 0.85f;

    protected ResultFreeSpinPopup(PopupSounds sounds) : base("COLLECT", sounds) => EndsLevel = true;

    public Writing CoinText { get; protected init; } = null!;

    public Writing? FreeSpinText { get; protected init; }

    public void AssignData(LargeNumber coin, int count, bool isInfinite)
    {
        CoinText.SetAmount(coin);
        FreeSpinText?.SetAmount(count);
        Run(Ring());
        CloseWhenConfirmed(isInfinite);
    }

    private async Flow Ring()
    {
        await RealSeconds(CountSoundAfter);
        UiSound.Play(Sounds.Count);
        await CoinText.PunchScale(0.12f, RealSeconds(0.5f), vibrato: 5);
    }
}

/// <summary>Shows how the prize of a bonus game came about: the pool, so many times.</summary>
public abstract class BonusGameWinPopup : ConfirmPopup
{
    protected BonusGameWinPopup(PopupSounds sounds) : base("COLLECT", sounds) => (EndsLevel, AutoCloseSeconds) = (true, 3);

    public Writing CoinText { get; protected init; } = null!;

    public Writing MultiplierText { get; protected init; } = null!;

    public Writing CalcText { get; protected init; } = null!;

    /// <param name="multiplier">As the server counts them, from 0.</param>
    public void AssignData(int multiplier, LargeNumber amount, LargeNumber totalWin, bool isInfinite)
    {
        int times = multiplier + 1;
        CoinText.SetAmount(totalWin);
        MultiplierText.Text = $"x{times}";
        CalcText.Text = $"{amount.ConvertFormatWithComma()} x {times} = {totalWin.ConvertFormatWithComma()}";
        CloseWhenConfirmed(isInfinite);
    }
}
