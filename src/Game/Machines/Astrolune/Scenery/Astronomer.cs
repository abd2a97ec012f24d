namespace Slot.Machines.Astrolune;

/// <summary>The owl on his books. He moves in real time, so that he lives on behind a popup.</summary>
public sealed class Astronomer : Skeleton
{
    private Flow? cheering;

    public Astronomer() : base(AstroluneArt.Scenery.Owl)
    {
        Clock = Stage.RealTime;
        Loop("Idle");
    }

    public void Cheer() => Restart(ref cheering, async () =>
    {
        UiSound.Play(AstroluneSoundDefine.AudioClip.HOOT);
        await Play("Cheer");
        Loop("Idle");
    });
}
