using Slot.Reels;
using static Slot.Machines.Dealstorm.DealstormArt;

namespace Slot.Machines.Dealstorm;

/// <summary>The light over the whole area that a power symbol strikes, on cells with and without chips.</summary>
public sealed class WinEffectPrizeSymbolObject : Image
{
    private const float FadeSeconds = 0.2f, Flicker = 0.75f, FlickerSeconds = 0.11f;

    public WinEffectPrizeSymbolObject() => Order = BoardOrder.Lines;

    public async Flow PlayEffect(Prize prize, Vector2 size, float duration)
    {
        Sprite = Content.Get<Sprite>(Effects.Area(prize));
        Size = size;
        Opacity = 1;
        await Flow.First(FadeTo(Flicker, GameSeconds(FlickerSeconds).ThereAndBack().Forever()), GameSeconds(duration - FadeSeconds));
        await FadeTo(0, GameSeconds(FadeSeconds));
    }
}

/// <summary>The lightning between two struck cells, which stays faintly visible until the last cell is struck.</summary>
public sealed class LightningArc : Image
{
    private const float Thickness = 150, ShapeSeconds = 0.05f, FlareSeconds = 0.6f, Lingering = 0.55f, FadeSeconds = 0.3f;

    private readonly Sprite[] shapes = [.. Enumerable.Range(0, Effects.Arcs).Select(shape => Content.Get<Sprite>(Effects.Arc(shape)))];

    public LightningArc()
    {
        IsAdditive = true;
        Order = BoardOrder.HeldWilds;
    }

    public async Flow Crackle(Vector2 offset, float seconds)
    {
        Size = new(offset.Length(), Thickness);
        Rotation = float.RadiansToDegrees(MathF.Atan2(offset.Y, offset.X));
        Opacity = 1;
        await Flow.All(FadeTo(Lingering, GameSeconds(MathF.Min(seconds, FlareSeconds)), Ease.InQuad), GameSeconds(seconds));
        await FadeTo(0, GameSeconds(FadeSeconds));
    }

    protected override void OnUpdate() => Sprite = shapes[(int)(Stage.GameTime.Now / ShapeSeconds) % shapes.Length];
}

/// <summary>The value of a chip, which flies from the chip to the win amount in the bar.</summary>
public sealed class GUIValueDisplayObject : Node
{
    public static readonly int OverBar = UIManager.OrderAbove(EUILayer.Menu);

    private const float FlightSeconds = 0.5f, Swollen = 1.6f;

    private readonly TextSprite text = new(Digits.Value);

    public GUIValueDisplayObject()
    {
        Order = OverBar;
        Add(text);
    }

    public async Flow MoveToPos(string value, Vector2 target, Action callBack)
    {
        text.Text = value;
        text.Scale = 1;
        UiSound.Play(DealstormSoundDefine.AudioClip.MULTIPLY_FLY);
        await Flow.All(FlyTo(target, GameSeconds(FlightSeconds), Ease.InCirc), text.ScaleTo(Swollen, GameSeconds(FlightSeconds / 2), Ease.OutBack));
        callBack();
    }
}

/// <summary>A flash that grows and fades. Playing it again restarts it at the new place.</summary>
public sealed class Burst : Image
{
    private const float FlashSeconds = 0.35f, FirstScale = 0.4f, LastScale = 1.3f;

    private Flow? playing;

    public Burst() : base(Effects.Burst)
    {
        IsAdditive = true;
        Opacity = 0;
        Order = BoardOrder.Meter;
    }

    public void PlayAt(Vector2 pos) => Restart(ref playing, () =>
    {
        WorldPosition = pos;
        Scale = FirstScale;
        Opacity = 1;
        return Flow.All(ScaleTo(LastScale, GameSeconds(FlashSeconds)), FadeTo(0, GameSeconds(FlashSeconds), Ease.InQuad));
    });
}
