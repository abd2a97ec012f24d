using Libs.NExtensions.NTools.NHelpers;

namespace Slot.Kit;

/// <summary>Animations with which a panel appears or disappears. A visible panel is at (0, 0), with a scale and an opacity of 1.</summary>
public static class AnimationHelper
{
    public static Flow ZoomIn(Node transform, float time, Curve? ease = null, bool ignoreTimeScale = true, Action? onComplete = null) =>
        Play(transform, t => transform.Scale = t, time, ease, ignoreTimeScale, onComplete);

    public static Flow ZoomOut(Node transform, float time, Curve? ease = null, bool ignoreTimeScale = true, Action? onComplete = null) =>
        Play(transform, t => transform.Scale = 1 - t, time, ease, ignoreTimeScale, onComplete);

    public static Flow FadeIn(Node canvasGroup, float time, Curve? ease = null, bool ignoreTimeScale = true, Action? onComplete = null) =>
        Play(canvasGroup, t => canvasGroup.Opacity = t, time, ease, ignoreTimeScale, onComplete);

    public static Flow FadeOut(Node canvasGroup, float time, Curve? ease = null, bool ignoreTimeScale = true, Action? onComplete = null) =>
        Play(canvasGroup, t => canvasGroup.Opacity = 1 - t, time, ease, ignoreTimeScale, onComplete);

    public static Flow SlideIn(
        Node rect, Direction direction, float time, Curve? ease = null, bool ignoreTimeScale = true, Action? onComplete = null) =>
        Play(rect, t => rect.Position = OneScreen(direction) * (1 - t), time, ease, ignoreTimeScale, onComplete);

    public static Flow SlideOut(
        Node rect, Direction direction, float time, Curve? ease = null, bool ignoreTimeScale = true, Action? onComplete = null) =>
        Play(rect, t => rect.Position = OneScreen(direction) * t, time, ease, ignoreTimeScale, onComplete);

    /// <summary>Returns how far a panel is moved in this direction to be out of the window, in canvas pixels.</summary>
    private static Vector2 OneScreen(Direction direction) => Stage.Current.Size * direction switch
    {
        Direction.RIGHT => Vector2.UnitX,
        Direction.LEFT => -Vector2.UnitX,
        Direction.DOWN => -Vector2.UnitY,
        _ => Vector2.UnitY,
    };

    private static async Flow Play(Node panel, Action<float> at, float time, Curve? ease, bool ignoreTimeScale, Action? onComplete)
    {
        if (await (ignoreTimeScale ? panel.RealSeconds(time) : panel.GameSeconds(time)).Animate(at, ease))
            onComplete?.Invoke();
    }
}
