using Slot.Reels;

namespace Slot.Kit;

/// <summary>Tells how many free spins are left, and of how many. While it is shown, it takes the place of the machine's sign.</summary>
public abstract class GiftSpinBoard : Node
{
    private const float SlideSeconds = 0.3f, EntersFrom = 500, LeavesTo = 300;

    private readonly Image plate;
    private readonly Node sign;
    private Flow? moving;

    /// <param name="picture">An address.</param>
    protected GiftSpinBoard(Node sign, string picture, TextSpriteRenderer freeSpinText)
    {
        this.sign = sign;
        Order = BoardOrder.Lines;
        Children = [sign, plate = new(picture) { Active = false, Children = [FreeSpinText = freeSpinText] }];
    }

    public TextSpriteRenderer FreeSpinText { get; }

    /// <summary>What its digits have for the stroke between the two numbers.</summary>
    protected char Stroke { get; init; } = '/';

    /// <summary>The board drops in from above and leaves that way. Else it is there at once.</summary>
    protected bool Slides { get; init; } = true;

    private Duration Slide => RealSeconds(Slides ? SlideSeconds : 0);

    public void SetSpinText(int spins, int total) => FreeSpinText.Text = $"{spins}{Stroke}{total}";

    /// <summary>A free spin starts, after which so many are left.</summary>
    public virtual void CountDown(int spins, int total) => SetSpinText(spins, total);

    public void Show(int spins, int total) => Restart(ref moving, () =>
    {
        SetSpinText(spins, total);
        plate.Active = true;
        plate.Y = Slides ? EntersFrom : 0;
        return Flow.All(plate.MoveYTo(0, Slide, Ease.OutBack), sign.FadeTo(0, Slide));
    });

    public void Hide() => Restart(ref moving, async () =>
    {
        plate.Active = Slides;
        await Flow.All(plate.MoveYTo(LeavesTo, Slide, Ease.InBack), sign.FadeTo(1, Slide));
        plate.Active = false;
    });
}
