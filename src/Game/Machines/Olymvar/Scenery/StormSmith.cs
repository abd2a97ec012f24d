using Slot.Kit;
using Slot.Reels;
using static Slot.Machines.Olymvar.OlymvarArt;
using static Slot.Machines.Olymvar.OlymvarSoundDefine.AudioClip;

namespace Slot.Machines.Olymvar;

/// <summary>The goddess who stands before the temple with her hammer.</summary>
public sealed class StormSmith : Performer
{
    private const float SecondsToHit = 0.5f;

    public StormSmith() : base(Scenery.Smith)
    {
        Clock = Stage.GameTime;
        Position = new(-730, -54);
        Scale = 0.88f;
        Order = BoardOrder.Lines;
    }

    /// <summary>Is over when the hammer hits.</summary>
    public async Flow Strike()
    {
        Perform("Strike");
        await GameSeconds(SecondsToHit);
        SoundManager.I?.PlayInCacheAudioClip(HAMMER);
    }
}
