using Slot.Kit;
using static Slot.Machines.Ghoulmarch.GhoulSoundDefine.AudioClip;

namespace Slot.Machines.Ghoulmarch;

/// <summary>Shows and hides one popup, with a veil behind it. A <see cref="PopupScript"/> is its content, and an animation moves it.</summary>
public sealed class PopupController : Node
{
    private readonly Func<PopupScript> create;
    private readonly IPopupAnimation animation;
    private readonly Veil veil = new();
    private PopupScript? script;

    /// <param name="create">Creates the popup's content. Called when the popup is first shown, to keep the loading of the machine short.</param>
    /// <param name="animation">
    /// How the popup appears and disappears. By default it scales up and down. Not used if the content itself is an <see cref="IPopupAnimation"/>.
    /// </param>
    public PopupController(string id, Func<PopupScript> create, IPopupAnimation? animation = null)
    {
        PopupID = id;
        this.create = create;
        this.animation = animation ?? new PopupAnimationScale();
        Active = false;
        Children = [veil];
    }

    public string PopupID { get; }

    /// <summary>Whether the popup is shown: from the end of <see cref="PopupScript.OnEndShow"/> until it has been hidden.</summary>
    public bool IsShow { get; private set; }

    /// <summary>Whether a veil darkens what is behind the popup and blocks presses there.</summary>
    public bool HasVeil { get; init; } = true;

    /// <summary>Whether the sound of fire is played when the popup has appeared.</summary>
    public bool HasFire { get; init; }

    /// <summary>The content of the popup, which is created at the first use.</summary>
    private PopupScript Script
    {
        get
        {
            if (script == null)
                Add(script = create());
            return script;
        }
    }

    private IPopupAnimation Animation => Script as IPopupAnimation ?? animation;

    public T ScriptAs<T>() where T : PopupScript => (T)Script;

    public async Flow Show(object? param)
    {
        Script.Param = param;
        Script.OnBeginShow();
        veil.Active = HasVeil;
        veil.Opacity = Veil.Usual;
        Active = true;
        await Animation.OnShow(Script);
        await Script.OnEndShow();
        if (HasFire)
            SoundManager.I?.PlayInCacheAudioClip(FIRE_POPUP);
        IsShow = true;
    }

    public async Flow Hide()
    {
        await Flow.All(Animation.OnHide(Script), veil.FadeTo(0, GameSeconds(PopupAnimationScale.Seconds)));
        Active = false;
        IsShow = false;
    }
}

/// <summary>The animation with which a popup appears and disappears.</summary>
public interface IPopupAnimation
{
    Flow OnShow(Node view);

    Flow OnHide(Node view);
}

public sealed class PopupAnimationScale : IPopupAnimation
{
    public const float Seconds = 0.5f;

    public Flow OnShow(Node view)
    {
        view.Scale = 0;
        return view.ScaleTo(1, view.GameSeconds(Seconds), Ease.OutBack);
    }

    public Flow OnHide(Node view) => view.ScaleTo(0, view.GameSeconds(Seconds), static t => MathF.Min(1, Ease.InBack(t)));
}

/// <summary>Moves the popup up from below the screen, and back down to hide it.</summary>
public sealed class PopupAnimUpto : IPopupAnimation
{
    private const float StartY = -1100, Seconds = 0.7f;

    public Flow OnShow(Node view)
    {
        view.Y = StartY;
        return view.MoveYTo(0, view.GameSeconds(Seconds), Ease.OutBack);
    }

    public Flow OnHide(Node view) => view.MoveYTo(StartY, view.GameSeconds(Seconds), Ease.InBack);
}
