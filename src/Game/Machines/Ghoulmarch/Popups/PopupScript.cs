using Slot.Kit;
using static Slot.Machines.Ghoulmarch.GhoulmarchArt;
using static Slot.Machines.Ghoulmarch.GhoulSoundDefine.AudioClip;

namespace Slot.Machines.Ghoulmarch;

/// <summary>What stands in a popup, and what it tells.</summary>
public abstract class PopupScript : Node
{
    /// <summary>What this showing is about.</summary>
    public object? Param { get; set; }

    public virtual void OnBeginShow() { }

    /// <summary>The popup stands in its place. Over when it may be pressed.</summary>
    public virtual Flow OnEndShow() => Flow.Done;
}

/// <summary>A popup with one button.</summary>
public abstract class ButtonPopup(string text) : PopupScript
{
    private const float PressSeconds = 0.3f;

    private Flow? waiting;

    public ConfirmButton Button { get; } = new(text, Stage.Current.GameTime);

    /// <summary>A press counts now.</summary>
    public bool IsWaiting { get; private set; }

    protected float AutoSeconds { get; init; } = 5;

    /// <summary>Whether it presses itself, if not in endless play.</summary>
    protected Func<bool> PressesItself { init => Button.AutoPress.IsOn = value; }

    /// <summary>An ad may come between the player's own press and the end.</summary>
    protected bool EndsLevel { get; init; }

    /// <summary>From now on the first press counts. Those before have no effect, and do not use it up.</summary>
    public void WaitForPress(Action pressed) => Restart(ref waiting, async () =>
    {
        await NextPress();
        pressed();
    });

    protected async Flow NextPress()
    {
        IsWaiting = true;
        bool isManual = await Button.NextPress(AutoSeconds);
        IsWaiting = false;
        SoundManager.I?.PlayInCacheAudioClip(CONFIRM_BTN);
        Run(Button.PunchScale(-0.2f, GameSeconds(PressSeconds)));
        if (isManual && EndsLevel)
            await GameAds.CompleteLevel();
    }
}

/// <summary>The churchyard's notice board, which most popups stand on.</summary>
internal static class NoticeBoard
{
    private const float TitleY = 236, ButtonY = -270;

    public static readonly TextStyle Words = TextStyle.Outlined(42, line: Ink);

    /// <param name="title">The address of its words.</param>
    public static Node LayOut(string title, Node button, params Node[] parts)
    {
        button.Y = ButtonY;
        return new Image(Popups.Panel) { Children = [new Image(title) { Y = TitleY }, .. parts, button] };
    }

    /// <summary>A symbol that plays its win, larger than on the reels.</summary>
    public static Skeleton Guest(string name, Vector2 place, float late = 0, float scale = 1.6f)
    {
        var guest = Symbols.Animated(name, place, late);
        guest.Scale = scale;
        return guest;
    }

    public static TextSprite Prize(float width = 660) => new(Digits.Win) { MaxWidth = width };
}
