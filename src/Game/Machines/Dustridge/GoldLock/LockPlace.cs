using Slot.Kit;
using Slot.Reels;

namespace Slot.Machines.Dustridge;

/// <summary>A place down in the mine. It covers the canyon, but not the bars, and the game above stands still meanwhile.</summary>
public abstract class LockPlace : Popup
{
    private readonly Node place = new();

    protected LockPlace(string picture)
    {
        EntryMode = EntryMode.FADE;
        ExitMode = EntryMode.FADE;
        Order = BelowBars;
        Contents = [new Backdrop(Content.Get<Sprite>(picture)), new BetweenBars { Children = [place] }];
    }

    /// <summary>What stands there, from back to front.</summary>
    protected Node[] Things
    {
        init => Array.ForEach(value, place.Add);
    }

    public override void Initialize(PopupController controller) => PrePushAction.Listen(this, PauseUntilClosed);
}
