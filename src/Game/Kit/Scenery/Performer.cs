namespace Slot.Kit;

/// <summary>A figure of the scenery. It idles in real time, so also behind a popup, and goes back to that after each performance.</summary>
public class Performer : Skeleton
{
    public Performer(string address, string idleClip = "Idle") : base(address)
    {
        Clock = Stage.RealTime;
        Loop(idleClip);
        Completed.Listen(this, entry =>
        {
            if (!entry.Loops)
                Loop(idleClip);
        });
    }

    public virtual void Cheer() => Perform("Cheer");

    public void Perform(string clip) => SetAnimation(0, clip, loop: false);
}
