/*
 * Drives on-screen widgets with simulated pointer input and stage time, then checks the events
 * they raise and how they look. Button tests mostly share one path: ShowButton attaches listeners
 * that append words to the events list, PressDown or Tap moves the pointer, and the list is
 * compared with the expected words. xUnit creates a new instance of the class per test case, so
 * the list starts empty. The later tests cover red dots, sprite animation and layout that depends
 * on the window's aspect ratio.
 */
using SkiaSharp;

namespace Slot.Tests.Core;

public sealed class WidgetTests : StageTest
{
    private readonly List<string> events = [];

    /// <summary>
    /// The buttons here are 80 units wide and shown at the stage origin, so they end 40 units from
    /// it. A point 500 units away on both axes is clearly off them.
    /// </summary>
    private Vector2 OutsideButton => Stage.ToPixel(new(500));

    /// <summary>
    /// With a hold time of 1, half a second gives a click, while 1.5 seconds gives hold and release
    /// but no click. Without a hold time, even a press of 2 seconds stays a click.
    /// </summary>
    [Theory]
    [InlineData(1f, 0.5f, "click")]
    [InlineData(1f, 1.5f, "hold release")]
    [InlineData(null, 0.1f, "click")]
    [InlineData(null, 2, "click")]
    public void PushableButton_RaisesHoldOnlyAfterItsHoldTime(float? holdTime, float seconds, string expected)
    {
        Tap(ShowButton(new(holdTime)), seconds);
        Assert.Equal(expected, string.Join(' ', events));
    }

    [Theory, InlineData(false, true), InlineData(true, false)]
    public void ButtonHiddenOrDisabledDuringPress_CancelsPress(bool isVisible, bool isInteractable)
    {
        var button = new PushableButton(1);
        var node = ShowButton(button);
        // Both changes are scheduled before Tap, because Tap itself lets the time pass. The button
        // is back at 0.4 s with the pointer still down until 2 s, long past the hold time of 1,
        // yet the cancelled press raises nothing.
        Stage.Run(Stage.RealSeconds(0.2f).Then(() => button.SetButton(isVisible, isInteractable)));
        Stage.Run(Stage.RealSeconds(0.4f).Then(() => button.SetButton(true, true)));
        Tap(node, 2);
        // This second tap supplies the one expected click and so proves that the button works
        // again.
        Tap(node);
        Assert.Equal(["click"], events);
    }

    [Theory, InlineData(1.5f, "hold", "hold release"), InlineData(0.5f, "", "")]
    public void PointerLeavesButton_CancelsClickButNotHoldInProgress(float secondsOnButton, string whileDown, string afterLifting)
    {
        PressDown(ShowButton(new(1)));
        Advance(secondsOnButton);
        Stage.Pointer.Move(OutsideButton);
        // For the 0.5 s case this wait carries the press past the hold time while the pointer is
        // outside, so a hold that was still being timed would show up here.
        Advance(1);
        Assert.Equal(whileDown, string.Join(' ', events));
        Stage.Pointer.Up(OutsideButton);
        Advance(0.1f);
        Assert.Equal(afterLifting, string.Join(' ', events));
    }

    [Fact]
    public void ButtonResetDuringPress_LooksNormalAndStillClicksOnRelease()
    {
        // Assert.Same compares references, so two pictures that look alike are enough to tell the
        // states apart.
        var normal = new Node { Size = new(80) }.TakePicture();
        var pressed = new Node { Size = new(80) }.TakePicture();
        var button = new PushableButton(1);
        button.AddListener(() => events.Add("click"));
        var picture = Show(new ImageButton(new(normal, Pressed: pressed), button));
        PressDown(picture);
        Assert.Same(pressed, picture.Sprite);

        // The reset changes the look but does not end the press, so lifting the pointer below must
        // still click.
        button.ResetButton();
        Advance(0.1f);
        Assert.Same(normal, picture.Sprite);
        Stage.Pointer.Up(Stage.ToPixel(default));
        Assert.Equal(["click"], events);

        // A new press must show the pressed picture again, or the reset would have disabled it for
        // good.
        PressDown(picture);
        Assert.Same(pressed, picture.Sprite);
    }

    [Fact]
    public void HoldToScaleButton_IsEnlargedOnlyWhileHeldWithPointerOverIt()
    {
        var centre = Stage.ToPixel(default);
        PressDown(Show(new Box(SKColors.Red) { Size = new(80), With = [new Button(), new HoldToScaleButton(1.5f)] }));
        Assert.True(IsGrown());
        Stage.Pointer.Move(OutsideButton);
        Assert.False(IsGrown());
        Stage.Pointer.Move(centre);
        Assert.True(IsGrown());
        Stage.Pointer.Up(centre);
        Assert.False(IsGrown());

        // The box reaches 40 units from its centre, or 60 when scaled by 1.5. The probe at 55
        // pixels is therefore red only when enlarged, as long as a pixel is about one unit. The
        // wait comes first so that the scaling can finish.
        bool IsGrown()
        {
            Advance(1);
            using var picture = SKBitmap.FromImage(Headless.TakeScreenshot());
            return picture.GetPixel((int)centre.X + 55, (int)centre.Y) == SKColors.Red;
        }
    }

    /// <summary>
    /// The presses lie on both sides of the 0.5 s limit. Comparing the whole list also shows that a
    /// long press does not raise a normal click as well.
    /// </summary>
    [Theory, InlineData(0.4f, "click"), InlineData(0.6f, "long")]
    public void HoldClickableButton_RaisesHoldClickForLongPress(float seconds, string expected)
    {
        var button = new HoldClickableButton(0.5f);
        button.OnClicked.Listen(Stage, () => events.Add("click"));
        button.OnHoldClicked.Listen(Stage, () => events.Add("long"));
        Tap(Show(new Node { With = [button] }), seconds);
        Assert.Equal([expected], events);
    }

    [Fact]
    public void HoldToTriggerButton_RepeatsClickUntilHidden()
    {
        var node = Show(new Node { With = [new Button(() => events.Add("click")), new HoldToTriggerButton()] });
        // Hiding the node ends the repeats of this press. It returns at 0.6 s with the pointer
        // down until 2 s, so repeats that resumed would push the count above 3.
        Stage.Run(Stage.RealSeconds(0.5f).Then(() => node.Active = false));
        Stage.Run(Stage.RealSeconds(0.6f).Then(() => node.Active = true));
        Tap(node, 2);
        Assert.Equal(3, events.Count);
    }

    [Fact]
    public void RedDot_ShowsLastCheckedCount()
    {
        // Starting at -1 shows that the first 0 was really reported by the dot.
        int waiting = 2, shown = -1;
        RedDotManager.RegisterCheckStatusFunc(ERedDotType.Achivement, () => waiting);
        // The second function for the same type must be ignored: the dot later shows 2, not 99.
        RedDotManager.RegisterCheckStatusFunc(ERedDotType.Achivement, () => 99);
        Show(new Node { With = [new RedDot(count => shown = count, ERedDotType.Achivement, ERedDotType.None)] });
        Assert.Equal(0, shown);
        RedDotManager.CheckStatus(ERedDotType.Achivement);
        // The dot also lists None, but a count forced on None must not reach it. The new value of
        // waiting stays unseen too, until the next CheckStatus.
        RedDotManager.ForceSetStatus(ERedDotType.None, 5);
        waiting = 0;
        Assert.Equal(2, shown);
        RedDotManager.CheckStatus(ERedDotType.Achivement);
        Assert.Equal(0, shown);
    }

    /// <summary>
    /// Looping goes back to frame 1, not 0, so frame 0 acts as an intro. A single frame stays at 0
    /// even when looping.
    /// </summary>
    [Theory, InlineData(4, true, "0123123"), InlineData(4, false, "0123333"), InlineData(1, true, "0000000")]
    public void AnimatedSprite_LoopsOrStopsAtLastFrame(int count, bool loop, string expected)
    {
        Sprite[] frames = [.. Enumerable.Range(0, count).Select(_ => new Node { Size = new(2) }.TakePicture())];
        var animation = new AnimatedSprite(frames);
        animation.SetSettings(new(framePerSec: 1, loop));
        Show(animation);
        // At one frame per second, the half-second offset samples the middle of each frame, away
        // from the moment of change.
        Advance(0.5f);
        for (int second = 0; second < expected.Length; second++, Advance(1))
            events.Add($"{Array.IndexOf(frames, animation.Sprite)}");
        Assert.Equal(expected, string.Concat(events));
    }

    [Fact]
    public void WindowAspectRatio_DeterminesNodePosition()
    {
        // The entry with the highest limit below the ratio wins, whatever the listed order.
        // 2100x900 is 2.33 and takes "wide", but 2160x1080 is exactly 2 and falls to "usual".
        // 1250x1000 is 1.25, below all limits. An axis that the entry leaves out returns to the
        // original 9.
        var adjust = new AdjustUIPositionByAspectRatio(new("square", 1.3f, x: 3), new("wide", 2, x: 1), new("usual", 1.7f, y: 2));
        var node = Show(new Node { Position = new(9), With = [adjust] });
        foreach (var (width, height, x, y) in new[] { (2100, 900, 1, 9), (2160, 1080, 9, 2), (1200, 900, 3, 9), (1250, 1000, 9, 9) })
        {
            Headless.Resize(width, height);
            Advance(0.1f);
            Assert.Equal(new(x, y), node.Position);
        }
    }

    [Fact]
    public void TabletAspectRatio_ScalesCameraAndBackgroundOnce()
    {
        Headless.Resize(1200, 900);
        var camera = Show(new Camera());
        var background = new Node { Scale = 2 };
        var handle = Show(new ResolutionDetectHandle(background));
        var sizes = Show(new AdaptiveResolution(isInvert: true));
        handle.SetCamera(camera);
        handle.AdjustCameraAndBackground();
        // The repeated call must change nothing. Scaling twice would give the background about
        // 3.44 instead of 2.62.
        handle.AdjustCameraAndBackground();
        Assert.Equal(2 * 7 / 5.34f, background.Scale, precision: 4);
        Assert.Equal(1440 / 1400f, camera.World.Scale, precision: 4);
        Assert.Equal(10 * 4 / 3f, sizes.CurOrthoSize, precision: 3);
    }

    [Fact]
    public void ButtonSwitch_SlidesPanelInAndOut()
    {
        Node on = new(), off = new();
        var toggle = new ButtonSwitch(on, off, isOn: true);
        var container = new GUIContainer(useCanvasGroup: true);
        var button = Show(new Node { With = [toggle] });
        var panel = Show(new Node { Size = new(100, 80), With = [container] });
        toggle.onSwitch.Listen(Stage, container.ToggleShow);
        Tap(button);
        // The slide and the fade need time to finish. The hidden panel then sits 80 units away,
        // which is its own height.
        Advance(0.6f);
        Assert.Equal((80, 0, false, true), (panel.Y, panel.Opacity, panel.TakesInput, off.Active));
        // Setting the property from code must notify onSwitch just as a tap does, or the panel
        // would stay hidden.
        toggle.IsOn = true;
        Advance(0.6f);
        Assert.Equal((0, 1, true, false), (panel.Y, panel.Opacity, panel.TakesInput, off.Active));
    }

    /// <summary>
    /// Leaves the pointer down, so the caller decides where and when to lift it. The last 0.1 s
    /// already counts towards the hold time.
    /// </summary>
    private void PressDown(Node node)
    {
        Advance(0.1f);
        Stage.Pointer.Down(Stage.ToPixel(node.WorldPosition));
        Advance(0.1f);
    }

    /// <summary>
    /// Registers click, hold and release in that order and returns the node, since Tap and
    /// PressDown aim at a node and not at the button component.
    /// </summary>
    private Node ShowButton(PushableButton button)
    {
        button.AddListener(() => events.Add("click"), () => events.Add("hold"), () => events.Add("release"));
        return Show(new Node { Size = new(80), With = [button] });
    }
}
