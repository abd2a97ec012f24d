using Slot.Kit;

namespace Slot.Machines.Astrolune;

/// <summary>The owl on his books.</summary>
public sealed class Astronomer() : Performer(AstroluneArt.Scenery.Owl)
{
    public override void Cheer()
    {
        UiSound.Play(AstroluneSoundDefine.AudioClip.HOOT);
        base.Cheer();
    }
}
