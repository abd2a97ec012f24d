using Slot.Kit;
using Slot.Reels;
using static Slot.Machines.Glacemint.GlacemintSoundDefine.AudioClip;

namespace Slot.Machines.Glacemint;

/// <summary>The reels that are wild now: those of a cycle's last turn until the next paid spin, or those of a run through all its spins.</summary>
public sealed class SoftServe : Node
{
    private readonly List<Glacemint_WinWildBehaviour> wilds = [];

    private Board Board => Get<Board>();

    /// <summary>Null for a reel that is not covered.</summary>
    public Glacemint_WinWildBehaviour? FindWild(int reel) => wilds.Find(wild => wild.GroupIndex == reel);

    public void Pour(IReadOnlyCollection<int> reels)
    {
        if (reels.Count > 0)
            SoundManager.I?.PlayInCacheAudioClip(POUR);
        foreach (int reel in reels)
        {
            var wild = Board.Effects.Take<Glacemint_WinWildBehaviour>(this);
            wild.Spawn(Board, reel);
            wilds.Add(wild);
        }
    }

    /// <summary>Each slides to one of these reels. Should there be fewer reels than wilds, the others stay where they are.</summary>
    public Flow MoveTo(int[] reels) => Flow.All([.. wilds.Zip(reels.Shuffled(Stage.Random), (wild, reel) => wild.MoveTo(reel))]);

    public void Release()
    {
        wilds.ForEach(wild => wild.Release());
        wilds.Clear();
    }
}
