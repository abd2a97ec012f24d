namespace Slot.Kit;

/// <summary>Two pictures that take turns, like a chain of lights. All blink in step.</summary>
public sealed class Blinking : Node
{
    private readonly Image even, odd;
    private readonly float seconds;

    /// <param name="pictureOf">The address of picture 0 or 1.</param>
    /// <param name="seconds">Real time, for each of them.</param>
    public Blinking(Func<int, string> pictureOf, float seconds, bool isAdditive = false)
    {
        this.seconds = seconds;
        Children = [even = new(pictureOf(0)) { IsAdditive = isAdditive }, odd = new(pictureOf(1)) { IsAdditive = isAdditive, Active = false }];
    }

    protected override void OnUpdate()
    {
        even.Active = (long)(Stage.RealTime.Now / seconds) % 2 == 0;
        odd.Active = !even.Active;
    }
}
