using Slot.Kit;
using static Slot.Kit.ScreenPlace;
using static Slot.Machines.Dealstorm.DealstormArt;
using static Slot.Machines.Dealstorm.DealstormSoundDefine.AudioClip;

namespace Slot.Machines.Dealstorm;

/// <summary>The bonus game's intro, which shows the full bags. After a press on its button, the saloon's doors open to the ship's deck.</summary>
public sealed class Dealstorm_MiniGamePopup : ConfirmPopup
{
    private const float Dusk = 0.7f, BagSpacing = 340, BagsY = 560, DoorsFadeSeconds = 0.25f;
    private const float SecondsAfterPress = 1, CoverFadeSeconds = 0.2f, ContentFadeSeconds = 0.6f;
    private const float DoorSeconds = 3, SecondsBeforeWalk = 0.5f, WalkSeconds = 2.5f;
    private const float WalkerFadeDelay = 0.25f, WalkerFadeSeconds = 0.1f, FarAway = 0.6f;

    private readonly Veil cover = new(strength: 0);
    private readonly Doors doors = new();
    private readonly Image title = new(Intro.Title) { Position = At(960, 250) };
    private readonly Label rule = new(TextStyles.Label, "Only chips that lightning strikes pay") { Position = At(960, 842) };
    private readonly Performer walker = new(Scenery.Dealer, AnimConstants.ANIM_MASCOT_IDLE);
    private readonly GUIPrizeObjectItem[] items = [.. Enum.GetValues<Prize>().Select(prize => new GUIPrizeObjectItem(prize))];
    private readonly Node content, mascot;
    private JackpotPrizeObject[] bags = [];

    /// <param name="mascot">The dealer in the scene. The popup hides him, and lets a copy of him walk to his place.</param>
    public Dealstorm_MiniGamePopup(Node mascot) : base("START", new(Open: POPUP, Tap: BUTTON_START))
    {
        this.mascot = mascot;
        HasVeil = false;
        PausesGame = false;
        EntryMode = ExitMode = EntryMode.NONE;
        PressSeconds = DealstormPanel.SwingSeconds;
        Button.Position = At(960, 948);
        Contents = [cover, doors, walker, content = new() { Children = [title, .. items, rule, Button] }];
    }

    /// <summary>Whether the popup's button has been pressed.</summary>
    public bool IsStartGame { get; private set; }

    protected override bool DelaysAutoPress => !Button.Active;

    /// <summary>Plays the intro with the bags that the player has filled. Call it right after the popup is opened.</summary>
    /// <param name="onDisableMainSlot">Called when the doors hide the scene, so that the main board can be hidden.</param>
    public void AssignData(JackpotPrizeObject[] wonBags, Action onDisableMainSlot)
    {
        bags = wonBags;
        IsStartGame = false;
        content.Opacity = 1;
        cover.Opacity = doors.Opacity = walker.Opacity = 0;
        title.Active = rule.Active = Button.Active = false;
        doors.Shut();
        Array.ForEach(items, item => item.Active = false);
        Run(ShowAnimationIntro(onDisableMainSlot));
        CloseWhenConfirmed();
    }

    protected override async Flow OnConfirmed()
    {
        IsStartGame = true;
        try
        {
            await ShowAnimationEnd();
        }
        finally
        {
            ResetBags();
        }
    }

    private async Flow ShowAnimationIntro(Action onDisableMainSlot)
    {
        await Flow.All(
        [
            cover.FadeTo(Dusk, RealSeconds(AnimationTime)),
            RealSeconds(GUIPrizeObjectItem.WaitSeconds).Then(() => UiSound.Play(BADGE_WIN)),
            .. bags.Select((bag, index) => items[(int)bag.Prize].TakeDown(bag, At(960 + (index - (bags.Length - 1) / 2f) * BagSpacing, BagsY))),
        ]);
        title.Active = rule.Active = Button.Active = true;
        title.Scale = 0;
        Run(title.ScaleTo(1, RealSeconds(AnimationTime), Ease.OutBack));
        await doors.FadeTo(1, RealSeconds(DoorsFadeSeconds));
        mascot.Active = false;
        onDisableMainSlot();
    }

    private async Flow ShowAnimationEnd()
    {
        await RealSeconds(SecondsAfterPress - PressSeconds);
        await cover.FadeTo(0, RealSeconds(CoverFadeSeconds));
        await content.FadeTo(0, RealSeconds(ContentFadeSeconds));
        await Flow.All(doors.Open(DoorSeconds), Walk());
        UiSound.Play(MainSoundDefine.AudioClip.BTN_MAIN);
    }

    private async Flow Walk()
    {
        await RealSeconds(SecondsBeforeWalk);
        UiSound.Play(TRANSITION);
        walker.Position = default;
        walker.Scale = FarAway;
        walker.Perform(AnimConstants.ANIM_MASCOT_CHANGE);
        await Flow.All(
            walker.FadeTo(1, RealSeconds(WalkerFadeSeconds).After(WalkerFadeDelay)),
            walker.ScaleTo(1, RealSeconds(WalkSeconds / 2)),
            walker.FlyTo(mascot.WorldPosition, RealSeconds(WalkSeconds), Ease.InOutCubic));
    }

    private void ResetBags()
    {
        mascot.Active = true;
        foreach (var bag in bags)
        {
            bag.Active = true;
            bag.SetState(Protocol.SlotGroup13.SpecialPrizeState.Nothing);
        }
    }
}
