namespace Foundation;

/// <summary>The window, in its own pixels.</summary>
public static class Screen
{
    public static Vector2 Size => Stage.Current.Size * Stage.Current.PixelsPerUnit;

    /// <summary>A window tells no dots per inch, and a desktop scales for its screen itself: a pixel counts as one of 160 to the inch.</summary>
    public const float PixelsPerDp = 1;
}

/// <summary>A size for which a layout was made.</summary>
/// <param name="MatchWidthOrHeight">0 scales by the window's width, 1 by its height.</param>
public sealed record CanvasScaler(Vector2 ReferenceResolution, float MatchWidthOrHeight = 0);
