namespace Engine.Tests;

public abstract class WidgetTest : StageTest
{
    protected Pointer Pointer => Stage.Pointer;

    protected static Sprite Blank(int width = 100, int height = 100) => Sprite.Paint(width, height, static _ => { });

    protected Vector2 At(float x, float y = 0) => Stage.ToPixel(new(x, y));

    protected List<T> Record<T>(Signal<T> signal)
    {
        List<T> received = [];
        signal.Listen(Stage, received.Add);
        return received;
    }
}
