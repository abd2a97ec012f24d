namespace Slot.Kit;

public static class ScreenPlace
{
    /// <summary>A place in the scene, from the way that pictures count it: from the upper left corner of 1920 x 1080, y downwards.</summary>
    public static Vector2 At(float x, float y) => new(x - 960, 540 - y);
}
