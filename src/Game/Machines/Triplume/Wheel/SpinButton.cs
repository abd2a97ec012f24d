using static Slot.Machines.Triplume.TriplumeArt;
using static Slot.Machines.Triplume.TriplumeSoundDefine.AudioClip;

namespace Slot.Machines.Triplume;

/// <summary>The button that starts the wheel. When the ring around it has run out, the wheel starts automatically.</summary>
public sealed class SpinButton : Node
{
    private const float AutoSpinTime = 5, AppearSeconds = 0.3f, VanishSeconds = 0.2f;
    private const int TimerPoints = 15;

    private readonly Image timer = new(Wheel.Timer) { Fill = ImageFill.Clockwise, TakesInput = false };

    public SpinButton()
    {
        Active = false;
        Children =
        [
            new Image(Wheel.Shine) { IsAdditive = true, With = [new Turning(Stage.Current.RealTime, 20)] },
            new ImageButton(new(Content.Get<Sprite>(Wheel.Button)), Button),
            timer,
        ];
    }

    public Button Button { get; } = new();

    /// <summary>Shows the button until it is pressed, or the ring around it has run out.</summary>
    public async Flow NextPress()
    {
        Active = true;
        Scale = 0;
        timer.FillAmount = 1;
        Run(ScaleTo(1, RealSeconds(AppearSeconds), Ease.OutBack));
        await Flow.First(Button.NextClick(), Countdown());
        Run(Vanish());
    }

    private async Flow Vanish()
    {
        await ScaleTo(0, RealSeconds(VanishSeconds), Ease.InBack);
        Active = false;
    }

    private async Flow Countdown()
    {
        for (int left = TimerPoints - 1; left >= 0; left--)
        {
            await SeenSeconds(AutoSpinTime / TimerPoints);
            UiSound.Play(COUNT);
            timer.FillAmount = (float)left / TimerPoints;
        }
    }
}
