using Slot.Kit;
using static Slot.Machines.Lockmere.LockmereArt;
using static Slot.Machines.Lockmere.LockmereSoundDefine.AudioClip;

namespace Slot.Machines.Lockmere;

/// <summary>A large ticket that whirls in, rocks for three seconds, and closes automatically. Game time continues behind it.</summary>
public sealed class Lockmere_TicketPopup : Popup
{
    private const float TimeDisable = 3, Whirl = 360, Tilt = 5, Rocks = 3;

    private readonly Image ticket = new(Popups.Ticket) { Y = 20, Children = [Sparkles.Glints(new(880, 420), rate: 12)] };

    public Lockmere_TicketPopup()
    {
        EntryMode = EntryMode.ZOOM;
        ExitMode = EntryMode.ZOOM;
        Contents = [Sparkles.Rays(1100), ticket];
    }

    /// <summary>Whether the popup has started to close.</summary>
    public bool IsDisable { get; private set; }

    public override void Initialize(PopupController controller)
    {
        PrePushAction.Listen(this, () =>
        {
            IsDisable = false;
            SoundManager.I?.PlayInCacheAudioClip(TICKET_POPUP);
            Run(RealSeconds(AnimationTime).Animate(Whirl, Tilt, degrees => ticket.Rotation = degrees, Ease.OutCubic));
        });
        PostPushAction.Listen(this, () =>
            RunAndPop(RealSeconds(TimeDisable).Animate(t => ticket.Rotation = Tilt * MathF.Cos(t * Rocks * MathF.PI), Ease.Linear)));
        PrePopAction.Listen(this, () => IsDisable = true);
    }
}
