using Slot.Kit;
using static Slot.Machines.Ghoulmarch.GhoulmarchArt;
using static Slot.Machines.Ghoulmarch.GhoulSoundDefine.AudioClip;

namespace Slot.Machines.Ghoulmarch;

/// <summary>The content of a popup. Derived classes fill it each time it is shown.</summary>
public abstract class PopupScript : Node
{
    /// <summary>What the popup shows, such as a number of free spins. Set before each showing; the type depends on the popup.</summary>
    public object? Param { get; set; }

    public virtual void OnBeginShow() { }

    /// <summary>Called when the popup has come to rest, for example to count up an amount. Its button works when the returned flow ends.</summary>
    public virtual Flow OnEndShow() => Flow.Done;
}

public abstract class ButtonPopup(string text) : PopupScript
{
    private const float PressSeconds = 0.3f;

    private Flow? waiting;

    public ConfirmButton Button { get; } = new(text, Stage.Current.GameTime);

    /// <summary>Whether the popup is waiting for a press of its button.</summary>
    public bool IsWaiting { get; private set; }

    protected float AutoSeconds { get; init; } = 5;

    /// <summary>Decides whether the button presses itself after a countdown. By default, it does so in endless auto-spin.</summary>
    protected Func<bool> ShouldAutoPress { init => Button.AutoPress.IsOn = value; }

    /// <summary>Whether an ad may be shown after the player has pressed the button. If the button presses itself, none is shown.</summary>
    protected bool EndsLevel { get; init; }

    /// <summary>Calls <paramref name="pressed"/> at the next press of the button. Earlier presses are ignored.</summary>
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
            await GameAds.ShowLevelCompleteAd();
    }
}

/// <summary>Builds the panel that most popups use: the notice board of the churchyard.</summary>
internal static class NoticeBoard
{
    private const float TitleY = 236, ButtonY = -270;

    public static readonly TextStyle Words = TextStyle.Outlined(42, line: Ink);

    /// <param name="title">The address of the title picture.</param>
    public static Node LayOut(string title, Node button, params Node[] parts)
    {
        button.Y = ButtonY;
        return new Image(Popups.Panel) { Children = [new Image(title) { Y = TitleY }, .. parts, button] };
    }

    /// <summary>Returns an animated symbol as decoration.</summary>
    /// <param name="late">Where in its animation the symbol starts, in seconds, so that several do not move in step.</param>
    public static Skeleton Guest(string name, Vector2 place, float late = 0, float scale = 1.6f)
    {
        var guest = Symbols.Animated(name, place, late);
        guest.Scale = scale;
        return guest;
    }

    public static TextSprite Prize(float width = 660) => new(Digits.Win) { MaxWidth = width };
}
