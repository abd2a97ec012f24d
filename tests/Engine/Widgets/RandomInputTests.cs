using System.Numerics;
using SkiaSharp;

namespace Engine.Tests;

/// <summary>Sends random pointer and keyboard input to widgets, while some are hidden, locked, or removed and added again.</summary>
public sealed class RandomInputTests : WidgetTest
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Widgets_ReturnToRestAndStopAllocating(int seed)
    {
        var carousel = new Carousel(NewButton(), NewButton(), NewButton()) { Size = new(300) };
        var field = new TextField(Blank(300, 300), new(Fonts.Bold, 30, SKColors.White)) { MaxLength = 30 };
        var row = new RowLayout { Children = [NewButton(), carousel, new Slider(Blank(400, 300), Blank(), Blank()), field, NewButton()] };
        var view = new ScrollView(Axis.Horizontal, row);
        var frame = Show(new Node { Size = new(1000, 300), Children = [view] });
        SendInput(new(seed), frame, view);

        Pointer.Cancel();
        Advance(5);
        Assert.All(frame.FindAll<Button>(), button => Assert.Equal(ButtonState.Normal, button.State));
        Assert.All(frame.FindAll<ScrollView>(), it => Assert.True(!it.IsDragged && it.Offset >= 0 && it.Offset <= it.MaxOffset));
        Assert.Equal(carousel.Page * 300, carousel.Offset);

        Headless.Hover(frame);
        Advance(1);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Advance(1);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    private static ImageButton NewButton() => new(new(Blank(300, 300)));

    private void SendInput(Random random, Node frame, ScrollView view)
    {
        Node[] nodes = [frame, view, .. view.Content.Children];
        IDisposable? locked = null;
        Action[] actions =
        [
            () => Pointer.Down(RandomPoint(), isFinger: random.Next(2) == 0),
            () => Pointer.Move(RandomPoint()),
            () => Pointer.Move(RandomPoint()),
            () => Pointer.Up(RandomPoint()),
            () => Pointer.Wheel(RandomPoint(), random.Next(-3, 4)),
            () => Headless.Type("e\u0301😀"),
            () => Headless.Press((Key)random.Next((int)Key.X + 1), (KeyModifiers)random.Next(4)),
            () => Stage.Step(random.NextSingle() / 10),
            () => HideBriefly(nodes[random.Next(nodes.Length)]),
            ToggleLock,
            RemoveAndAddAgain,
        ];
        for (int i = 0; i < 5000; i++)
            actions[random.Next(actions.Length)]();
        locked?.Dispose();

        Vector2 RandomPoint() => At(random.Next(-550, 550), random.Next(-170, 170));

        void HideBriefly(Node node)
        {
            node.Active = false;
            Advance(random.Next(2) * Headless.Frame);
            node.Active = true;
        }

        void ToggleLock()
        {
            locked?.Dispose();
            locked = random.Next(4) == 0 ? nodes[random.Next(nodes.Length)].LockInput(this) : null;
        }

        void RemoveAndAddAgain()
        {
            view.Leave();
            frame.Add(view);
        }
    }
}
