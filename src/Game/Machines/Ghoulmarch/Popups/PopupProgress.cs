using static Slot.Machines.Ghoulmarch.GhoulmarchArt;
using static Slot.Machines.Ghoulmarch.GhoulSoundDefine.AudioClip;

namespace Slot.Machines.Ghoulmarch;

/// <summary>The popup for a complete army. The player fires the cannon, the soldiers march, and a banner shows what they have won.</summary>
public abstract class PopupProgress : ButtonPopup, IPopupAnimation
{
    private const float SecondsAfterMarch = 2, FadeSeconds = 0.5f;

    private readonly Barrage barrage;

    /// <param name="won">What the banner shows.</param>
    protected PopupProgress(params Node[] won) : base("FIRE!")
    {
        AutoSeconds = 2;
        ShouldAutoPress = static () => GhoulmarchController.I.IsAutoSpin;
        Button.Position = new(-240, -330);
        Children = [barrage = new(won), Button];
    }

    public override void OnBeginShow()
    {
        Button.Active = false;
        Opacity = 1;
        barrage.Load();
    }

    public Flow OnShow(Node view) => barrage.RollUp();

    public Flow OnHide(Node view) => FadeTo(0, GameSeconds(FadeSeconds));

    public override Flow OnEndShow()
    {
        SoundManager.I?.PlayInCacheAudioClip(SHOW_POPUP_GHOUL);
        Button.Active = true;
        return Flow.Done;
    }

    /// <summary>Waits for the press of the button, then plays the shot and the march. Ends when the popup can be hidden.</summary>
    public async Flow Marched()
    {
        await NextPress();
        Button.Active = false;
        await barrage.Fire();
        await GameSeconds(SecondsAfterMarch);
        Get<GhoulmarchScope>().Events.OnEnterProgressTrigger.Raise();
    }
}

public sealed class PopupProgressFreeSpin : PopupProgress
{
    private readonly TextSprite txtFreeSpin;

    public PopupProgressFreeSpin() : this(new(Digits.Big) { X = -320, Scale = 0.8f, MaxWidth = 200 }) { }

    private PopupProgressFreeSpin(TextSprite txtFreeSpin) : base(txtFreeSpin, new Image(Popups.FreeSpins) { X = 70 }) =>
        this.txtFreeSpin = txtFreeSpin;

    public override void OnBeginShow()
    {
        base.OnBeginShow();
        txtFreeSpin.SetAmount((int)Param!, AmountFormat.Plain);
    }
}

public sealed class PopupProgressMiniGame() : PopupProgress(new Image(Popups.Patch));
