using Slot.Reels;

namespace Slot.Kit;

/// <summary>Shows how many free spins are left.</summary>
public interface IFreeSpinCounter
{
    void Show(int count);

    void SetSpinAmount(int count);

    void Hide();
}

/// <summary>Shows how many free spins are left, on a board beside the reels.</summary>
public abstract class FreeSpinBoard : Image, IFreeSpinCounter
{
    private const float BoardSeconds = 0.5f, NumberSeconds = 0.3f;

    private Flow? moving;

    protected FreeSpinBoard(string picture, TextSpriteRenderer amountText) : base(picture)
    {
        Active = false;
        Scale = 0;
        Order = BoardOrder.Top;
        Add(AmountText = amountText);
    }

    public TextSpriteRenderer AmountText { get; }

    /// <summary>The text or picture beside the number. A subclass has to add it to the board's children.</summary>
    public Node? Caption { get; protected init; }

    /// <summary>The X of the caption, by the number of digits that are shown. Without an entry, the caption does not move.</summary>
    protected Dictionary<int, float> CaptionPositions { get; } = [];

    public void Show(int count)
    {
        SetSpinAmount(count);
        Restart(ref moving, Enter);
    }

    public virtual void SetSpinAmount(int count)
    {
        AmountText.SetAmount(count, AmountFormat.Plain);
        if (CaptionPositions.TryGetValue(AmountText.Text.Length, out float x))
            Caption?.X = x;
    }

    public void Hide() => Restart(ref moving, Exit);

    protected virtual async Flow Enter()
    {
        Active = true;
        AmountText.Scale = 0;
        await ScaleTo(1, GameSeconds(BoardSeconds), Ease.OutBack);
        await AmountText.ScaleTo(1, GameSeconds(NumberSeconds), Ease.OutBack);
    }

    protected virtual async Flow Exit()
    {
        // The easing is limited to 1, since it overshoots, and a scale below zero would show the board upside down.
        await ScaleTo(0, GameSeconds(BoardSeconds), static t => MathF.Min(1, Ease.OutBack(t)));
        Active = false;
    }
}

/// <summary>A counter of free spins that slides up or down to its place, in real time.</summary>
public abstract class SlidingFreeSpinBoard(string picture, TextSpriteRenderer amountText, float shownY, float hiddenY)
    : FreeSpinBoard(picture, amountText)
{
    private const float SlideSeconds = 0.3f;

    /// <summary>Shows the counter. Ends when it has arrived at its place.</summary>
    public async Flow SlideIn(int count)
    {
        Show(count);
        await RealSeconds(SlideSeconds);
    }

    protected override Flow Enter()
    {
        Active = true;
        Scale = 1;
        Opacity = 0;
        Y = hiddenY;
        return Flow.All(MoveYTo(shownY, RealSeconds(SlideSeconds), Ease.OutBack), FadeTo(1, RealSeconds(SlideSeconds / 2)));
    }

    protected override async Flow Exit()
    {
        await Flow.All(MoveYTo(hiddenY, RealSeconds(SlideSeconds), Ease.InBack), FadeTo(0, RealSeconds(SlideSeconds), Ease.InQuint));
        Active = false;
    }
}
