using Slot.Reels;

namespace Slot.Kit;

/// <summary>Stands beside the reels during a run of free spins, and shows how many are left.</summary>
public abstract class FreeSpinBoard : Image, IFreeSpinCounter
{
    private const float BoardSeconds = 0.5f, NumberSeconds = 0.3f;

    private Flow? moving;

    protected FreeSpinBoard(string picture, Writing amountText) : base(picture) =>
        (Active, Scale, Order, Children) = (false, 0, BoardOrder.Top, [AmountText = amountText]);

    public Writing AmountText { get; }

    public void Show(int count)
    {
        SetSpinAmount(count);
        Restart(ref moving, Enter);
    }

    public void SetSpinAmount(int count) => AmountText.SetAmount(count);

    public void Hide() => Restart(ref moving, Exit);

    private async Flow Enter()
    {
        (Active, AmountText.Scale) = (true, 0);
        await ScaleTo(1, GameSeconds(BoardSeconds), Ease.OutBack);
        await AmountText.ScaleTo(1, GameSeconds(NumberSeconds), Ease.OutBack);
    }

    /// <summary>The overshoot would show it upside down.</summary>
    private async Flow Exit()
    {
        await ScaleTo(0, GameSeconds(BoardSeconds), static way => MathF.Min(1, Ease.OutBack(way)));
        Active = false;
    }
}
