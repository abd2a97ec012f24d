using Slot.Reels;
using static Slot.Machines.Olymvar.OlymvarArt;
using static Slot.Machines.Olymvar.OlymvarSoundDefine.AudioClip;

namespace Slot.Machines.Olymvar;

/// <summary>The goddess who stands before the temple with her hammer.</summary>
public sealed class StormSmith : Skeleton
{
    private const float SecondsToHit = 0.5f;

    public StormSmith() : base(Scenery.Smith)
    {
        Position = new(-730, -54);
        Scale = 0.88f;
        Order = BoardOrder.Lines;
        Loop("Idle");
        Completed.Listen(this, entry =>
        {
            if (!entry.Loops)
                Loop("Idle");
        });
    }

    public void Cheer() => SetAnimation(0, "Cheer", loop: false);

    /// <summary>Is over when the hammer hits.</summary>
    public async Flow Strike()
    {
        SetAnimation(0, "Strike", loop: false);
        await GameSeconds(SecondsToHit);
        SoundManager.I?.PlayInCacheAudioClip(HAMMER);
    }
}
