namespace Foundation;

/// <summary>The window, in its own pixels.</summary>
public static class Screen
{
    private const float BaseDpi = 160;

    public static Vector2 Size => Stage.Current.Size * Stage.Current.PixelsPerUnit;

    /// <summary>1 on a screen with 160 dots per inch, and on one that tells no density.</summary>
    public static float PixelsPerDp => Stage.Current.ScreenDpi < 1 ? 1 : Stage.Current.ScreenDpi / BaseDpi;
}

/// <summary>A size for which a layout was made.</summary>
/// <param name="MatchWidthOrHeight">0 scales by the window's width, 1 by its height.</param>
public sealed record CanvasScaler(Vector2 ReferenceResolution, float MatchWidthOrHeight = 0);
