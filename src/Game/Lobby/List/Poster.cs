using Slot.Kit;

namespace Slot.Lobby;

/// <summary>The base of tiles and banners: a picture that grows under the mouse, sinks when pressed, and can hop to draw the eye.</summary>
public abstract class Poster : Node
{
    private const float HoverGrowth = 14, HoverSpeed = 16, HopHeight = 14, HopSeconds = 0.7f, GleamSeconds = 0.8f, BreathsPerSecond = 0.45f;

    /// <summary>The height of a hop over time, in multiples of <see cref="HopHeight"/>: the poster crouches, hops, and makes a small hop.</summary>
    private static readonly Curve HopCurve = Ease.Through([(0, 0), (0.16f, -0.25f), (0.45f, 1), (0.72f, -0.15f), (0.86f, 0.12f), (1, 0)]);

    private readonly Image halo = new(Skin.Hall.Halo) { Margins = new(0), Opacity = 0 };
    private Flow? hopping;
    private float hover;

    protected Poster(Vector2 size, Button button)
    {
        Size = size;
        With = [Button = button, new Sinking(pressedSize: 0.96f)];
        Children = [Body = new() { Children = [halo, Face = new() { Size = size }] }];
    }

    public Button Button { get; }

    public Image Face { get; }

    /// <summary>Whether the poster's own button opens or downloads something. False for the tiles of announced machines, and for ads.</summary>
    public virtual bool IsOpen => true;

    /// <summary>The node that contains the face, and everything that moves with it.</summary>
    protected Node Body { get; }

    /// <summary>Whether the poster glows all the time, to draw the eye.</summary>
    protected virtual bool Shines => false;

    public void Hop(float after = 0) => Restart(ref hopping, () => HopAndGleam(after));

    protected override void OnLateUpdate()
    {
        float goal = Button.State is ButtonState.Hover or ButtonState.Pressed ? 1 : 0;
        hover = MathF.Abs(goal - hover) < 0.01f ? goal : float.Lerp(goal, hover, MathF.Exp(-HoverSpeed * Stage.RealTime.Delta));
        float breath = Shines ? 0.75f + 0.25f * (float)Math.Sin(Stage.RealTime.Now * BreathsPerSecond * Math.Tau) : 0;
        Body.Scale = 1 + hover * HoverGrowth / Size.Y;
        halo.Opacity = MathF.Max(breath, IsOpen ? hover : 0);
    }

    protected override void OnDisabled() => hover = 0;

    private async Flow HopAndGleam(float after)
    {
        using (new Scope(() => Body.Y = Face.Gleam = 0))
            await Flow.All(
                RealSeconds(HopSeconds).After(after).Animate(t => Body.Y = HopHeight * HopCurve(t), Ease.Linear),
                RealSeconds(GleamSeconds).After(after).Animate(t => Face.Gleam = t, Ease.InOutSine));
    }
}
