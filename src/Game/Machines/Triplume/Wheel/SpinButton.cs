using static Slot.Machines.Triplume.TriplumeArt;
using static Slot.Machines.Triplume.TriplumeSoundDefine.AudioClip;

namespace Slot.Machines.Triplume;

/// <summary>Starts the wheel when it is pressed, or when the ring round it has run out.</summary>
public sealed class SpinButton : Node
{
    private const float AutoSpinTime = 5;
    private const int TimerPoints = 15;

    private readonly Image shine = new(Wheel.Shine) { IsAdditive = true, With = [new Turning(Stage.Current.RealTime, 20)] };
    private readonly Image timer = new(Wheel.Timer) { Fill = ImageFill.Clockwise, TakesInput = false };

    public SpinButton() => Children = [shine, new ImageButton(new(Content.Get<Sprite>(Wheel.Button)), Button), timer];

    public Button Button { get; } = new();

    public void Reset()
    {
        Button.Interactable = false;
        shine.Active = false;
        timer.FillAmount = 1;
    }

    public async Flow NextPress()
    {
        Button.Interactable = true;
        shine.Active = true;
        await Flow.First(Button.NextClick(), Countdown());
        Reset();
        timer.FillAmount = 0;
    }

    private async Flow Countdown()
    {
        for (int left = TimerPoints - 1; left >= 0; left--)
        {
            await RealSeconds(AutoSpinTime / TimerPoints);
            UiSound.Play(COUNT);
            timer.FillAmount = (float)left / TimerPoints;
        }
    }
}
