namespace Slot.Kit;

/// <summary>Pictures that take turns, like a chain of lights. All blink in step.</summary>
public sealed class Blinking : Node
{
    private readonly Image[] pictures;
    private readonly float seconds;

    /// <param name="pictureOf">The address of a picture, from 0 on.</param>
    /// <param name="seconds">Real time, for each of them.</param>
    /// <param name="count">With three or more, the lights seem to run.</param>
    public Blinking(Func<int, string> pictureOf, float seconds, bool isAdditive = false, int count = 2)
    {
        this.seconds = seconds;
        pictures = [.. Enumerable.Range(0, count).Select(index => new Image(pictureOf(index)) { IsAdditive = isAdditive, Active = index == 0 })];
        Children = [.. pictures];
    }

    protected override void OnUpdate()
    {
        long shown = (long)(Stage.RealTime.Now / seconds) % pictures.Length;
        for (int index = 0; index < pictures.Length; index++)
            pictures[index].Active = index == shown;
    }
}
