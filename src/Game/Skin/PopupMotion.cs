namespace Slot.Kit;

/// <summary>Contains a view's window, with a dark veil and the usual animations. The closing one plays on a snapshot of the window.</summary>
public sealed class PopupMotion : Node
{
    private const float ZoomSeconds = 0.5f, VeilSeconds = 0.16f, FirstPiece = 0.22f, PiecesApart = 0.07f, PieceSeconds = 0.34f;

    private const float Overshoot = 0.1f, RibbonRoom = 100;

    /// <summary>The space around the window in its snapshot, for ribbon, button and shadow: canvas pixels, with both sides added up.</summary>
    private static readonly Vector2 RoomAround = new(280, 240);

    private readonly Node window, holder;
    private readonly Node[] pieces;
    private readonly Veil veil = new();

    /// <param name="pieces">Parts of the window that appear a little later than the window, one after the other.</param>
    public PopupMotion(Node window, params Node[] pieces)
    {
        this.window = window;
        this.pieces = pieces;
        Children = [veil, holder = new() { Children = [window] }];
    }

    public float VeilStrength { get; init; } = Veil.Usual;

    private static List<PopupMotion> Shown => PerStage<List<PopupMotion>>.Value ??= [];

    private int ViewOrder => Parent?.Order ?? 0;

    /// <summary>The strength of the overshoot when the window opens and closes, 0 to 1. Less than 1 if the window would leave the screen.</summary>
    private float Bounce => Math.Clamp((Stage.Size.Y / (window.Size.Y + 2 * MathF.Abs(window.Y) + RibbonRoom) - 1) / Overshoot, 0, 1);

    protected override void OnEnabled()
    {
        Shown.Add(this);
        UiSound.Play(MainSoundDefine.AudioClip.SHOW_POPUP);
        veil.Opacity = 0;
        holder.Scale = 0;
        float bounce = Bounce;
        Run(holder.ScaleTo(1, RealSeconds(ZoomSeconds), t => float.Lerp(Ease.OutCubic(t), Ease.OutBack(t), bounce)));
        foreach (var (place, piece) in pieces.Index())
        {
            piece.Scale = 0;
            Run(piece.ScaleTo(1, RealSeconds(PieceSeconds).After(FirstPiece + place * PiecesApart), Ease.OutBack));
        }
    }

    /// <summary>Fades the veil in, or out while a popup above has its own. Two veils would make the screen black.</summary>
    protected override void OnUpdate()
    {
        float step = Stage.RealTime.Delta / VeilSeconds;
        veil.Opacity = MathF.Min(VeilStrength, veil.Opacity + (IsCovered() ? -step : step));
    }

    protected override void OnDisabled()
    {
        Shown.Remove(this);
        if (!Stage.Exists)
            return;
        holder.Size = window.Size + 2 * Vector2.Abs(window.Position) + RoomAround;
        var picture = new Image(holder.TakePicture()) { Scale = holder.Scale };
        Stage.Add(new Leaving(picture, Bounce, Shown.Count == 0 ? veil.Opacity : 0) { Order = ViewOrder - 1 });
        if (Shown.MaxBy(other => other.ViewOrder) is { } next)
            next.veil.Opacity = MathF.Max(next.veil.Opacity, MathF.Min(veil.Opacity, next.VeilStrength)); // otherwise the screen would flash
    }

    private bool IsCovered()
    {
        foreach (var other in Shown)
            if (other.ViewOrder > ViewOrder && other.veil.Opacity > other.VeilStrength / 2)
                return true;
        return false;
    }

    private sealed class Leaving : Node
    {
        private readonly Veil veil;
        private readonly Image picture;
        private readonly float bounce;

        public Leaving(Image picture, float bounce, float veilStrength)
        {
            this.bounce = bounce;
            TakesInput = false;
            Children = [veil = new(veilStrength), this.picture = picture];
        }

        protected override void OnCreated() => Run(ZoomOut());

        private async Flow ZoomOut()
        {
            Run(veil.FadeTo(0, RealSeconds(VeilSeconds).After(ZoomSeconds - VeilSeconds)));
            await picture.ScaleTo(0, RealSeconds(ZoomSeconds), t => float.Lerp(Ease.InCubic(t), Ease.InBack(t), bounce));
            Destroy();
        }
    }
}
