using Slot.Machines.Orchardine;

namespace Gallery.Drawing;

public sealed class BackdropPage() : DrawingSheet("Backdrop", "It covers a window of any shape. The lower edge stays; sky and sides give way.")
{
    protected override void Build()
    {
        Add(new RowLayout(gap: 16)
        {
            Y = 146, Children = [Window("4 : 3", new(440, 330)), Window("16 : 9", new(587, 330)), Window("3 : 4", new(248, 330))],
        });
        Add(new RowLayout(gap: 16)
        {
            Y = -292, Children = [Window("21 : 9", new(770, 330)), Window("Any in between", new(581, 330), to: new(300, 330))],
        });
    }

    private Box Window(string caption, Vector2 size, Vector2? to = null)
    {
        var land = Content.Get<Sprite>(OrchardineArt.Scenery.Land(Daytime.Day));
        var window = new Node { Size = size, Y = -4, Clips = true, ClipCorner = 12, Children = [new Backdrop(land)] };
        if (to is { } other)
            Run(window.ResizeTo(other, Swing, Ease.InOutQuad));
        return Card(caption, size + new Vector2(60, 92), window);
    }
}
