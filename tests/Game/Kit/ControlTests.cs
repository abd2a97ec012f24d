using Slot.Kit;

namespace Slot.Tests.Kit;

public sealed class ControlTests : StageTest
{
    private int clicks;

    public ControlTests() => Show(new PauseGameHandler());

    [Fact]
    public void SingleTapButton_IgnoresTapsForHalfSecondEvenWhilePaused()
    {
        using var pause = PauseGameHandler.Pause(this);
        var button = Place(new SingleTapButton(() => clicks++));
        Assert.Equal([1, 1, 2], ((float[])[0.2f, 0.35f, 0]).Select(wait => TapAndWait(button, wait)));
    }

    [Fact]
    public void ButtonDisabledByItsOwnClick_StaysDisabled()
    {
        var button = Place(new SingleTapButton(() => clicks++));
        button.Clicked.Listen(button, () => button.Interactable = false);
        Assert.Equal([1, 1, 1], ((float[])[1, 1, 0]).Select(wait => TapAndWait(button, wait)));
    }

    [Theory]
    [InlineData(2, 0.1f, 2, 2, 1)]
    [InlineData(2, 0.1f, 4, 2, 1)]
    [InlineData(2, 0.4f, 4, 4, 0)]
    [InlineData(3, 0.1f, 2, 2, 0)]
    [InlineData(1, 0.6f, 2, 2, 2)]
    public void MultipleTapButton_ReportsQuickTapSeriesAndLocksBriefly(int tapCount, float interval, int taps, int expectedClicks, int expectedSeries)
    {
        int series = 0;
        var button = Place(new MultipleTapButton(() => clicks++) { TapCount = tapCount });
        button.OnClick.Listen(button, () => series++);
        for (int tap = 0; tap < taps; tap++)
            TapAndWait(button, interval);
        Assert.Equal((expectedClicks, expectedSeries), (clicks, series));
    }

    [Fact]
    public void ProgressBar_ShowsShareEvenIfValueIsSetBeforeMaximum()
    {
        var bar = new ProgressBar(null, Sprite.Missing) { ProgressText = new Label(TextStyles.Label), CurrentValue = 3 };
        Assert.Equal(0, bar.Value);
        bar.MaxValue = 12;
        Assert.Equal((0.25f, "3"), (bar.Value, bar.ProgressText.Text));
        bar.CurrentValue = 15;
        Assert.Equal((1, "15"), (bar.Value, bar.ProgressText.Text));
    }

    [Fact]
    public void AutoPressTurnedOffAndOn_RestartsCountdown()
    {
        bool isOn = true;
        float shown = 0;
        var autoPress = Show(new AutoPress { IsOn = () => isOn, Progress = share => shown = share });
        var press = autoPress.NextPress(Place(new Button()), seconds: 2);
        Stage.Run(press);
        Advance(1.5f);
        Assert.Equal(0.75f, shown, tolerance: 0.02);

        isOn = false;
        Advance(5);
        isOn = true;
        Advance(1.9f);
        Assert.False(press.IsOver);
        Assert.False(Headless.Finish(press, atMost: 0.2f));
    }

    [Fact]
    public void MinimisedWindow_DelaysAutomaticConfirm()
    {
        Headless.Finish(ArtBundles.Load("common"));
        var button = Show(new ConfirmButton("COLLECT"));
        button.AutoPress.IsOn = () => true;
        var press = Stage.Meanwhile(button.NextPress(seconds: 2));
        Stage.IsMinimised = true;
        Advance(5);
        Assert.False(press.IsOver);
        Stage.IsMinimised = false;
        Advance(2.1f);
        Assert.True(press.IsOver);
    }

    [Fact]
    public void CancelledCountUp_ShowsFullAmount()
    {
        Headless.Finish(ArtBundles.Load("common"));
        var text = Show(new Slot.TS.TextSprite(Skin.Digits.Gold));
        var count = Stage.Meanwhile(new CountUp { Delay = 1, Seconds = 2, From = 0.25f }.Play(text, 4000));
        Assert.Equal("1,000", text.Text);
        Advance(2);
        Assert.StartsWith("2,", text.Text, StringComparison.Ordinal);
        count.Cancel();
        Assert.Equal("4,000", text.Text);
    }

    private T Place<T>(T button) where T : Button
    {
        Show(new Node { Size = new(100), With = [button] });
        return button;
    }

    private int TapAndWait(Button button, float seconds)
    {
        Tap(button.Get<Node>());
        Advance(seconds);
        return clicks;
    }
}
