using Libs.NExtensions.NTools.NHelpers;

namespace Slot.Kit;

public enum EntryMode { NONE, SLIDE, ZOOM, FADE }

/// <summary>A popup inside a machine. It knows how it comes and goes, in real time; when it does, the <see cref="PopupController"/> says.</summary>
public abstract class Popup : Node
{
    private const float VeilSeconds = 0.16f;

    private readonly Veil veil = new();
    private Flow? animation;

    protected Popup() => (Active, Children) = (false, [veil, RectTransform]);

    /// <summary>What slides and zooms. The veil behind it stands still.</summary>
    public Node RectTransform { get; } = new();

    /// <summary>It is hidden while another one is pushed over it.</summary>
    public bool ExitOnNewGuiPush { get; init; }

    public float AnimationTime { get; init; } = 0.5f;

    public EntryMode EntryMode { get; init; } = EntryMode.SLIDE;

    public EntryMode ExitMode { get; init; } = EntryMode.SLIDE;

    public Direction EntryDirection { get; init; } = Direction.LEFT;

    public Direction ExitDirection { get; init; } = Direction.LEFT;

    /// <summary>The address of a sound that is preloaded.</summary>
    public string? EntryClip { get; init; }

    public string? ExitClip { get; init; }

    public Signal PrePushAction { get; } = new();

    public Signal PostPushAction { get; } = new();

    public Signal PrePopAction { get; } = new();

    public Signal PostPopAction { get; } = new();

    /// <summary>Is over when it has left the stack and the screen.</summary>
    public Wait Closed => Until(() => !Active && !Stack.IsGuiInStack(this));

    /// <summary>The parts of <see cref="RectTransform"/>, from back to front.</summary>
    protected Node[] Contents
    {
        init => Array.ForEach(value, RectTransform.Add);
    }

    private PopupController Stack => Get<PopupController>();

    /// <summary>Once, when the stack loads its popups: the place to listen to the four actions.</summary>
    public abstract void Initialize(PopupController controller);

    public void Show(bool playAudio)
    {
        Begin(PrePushAction);
        Active = true;
        Run(animation = Enter());
        Play(EntryClip, playAudio);
    }

    public void Hide(bool playAudio)
    {
        Begin(PrePopAction);
        Run(animation = Exit());
        Play(ExitClip, playAudio);
    }

    public void ShowImmediate(bool playAudio, bool invokeAction)
    {
        Begin(invokeAction ? PrePushAction : null);
        Play(EntryClip, playAudio);
        Active = true;
        if (invokeAction)
            PostPushAction.Raise();
    }

    public void HideImmediate(bool playAudio, bool invokeAction)
    {
        Begin(invokeAction ? PrePopAction : null);
        Play(ExitClip, playAudio);
        DisableObject();
        if (invokeAction)
            PostPopAction.Raise();
    }

    /// <summary>Runs what the popup is there for, and then closes it. So does a failure: nobody is left in front of a dead popup.</summary>
    protected void RunAndPop(Flow story)
    {
        Run(ThenPop());

        async Flow ThenPop()
        {
            try
            {
                await story;
            }
            finally
            {
                if (this.Exists)
                    Stack.Pop(this, playAudio: true);
            }
        }
    }

    protected void PauseUntilClosed()
    {
        Run(Pause());

        async Flow Pause()
        {
            using (PauseGameHandler.Pause(this))
                await Closed;
        }
    }

    private static void Play(string? clip, bool playAudio)
    {
        if (playAudio && clip != null)
            UiSound.Play(clip);
    }

    /// <summary>An entry or exit that is under way comes to its end at once, so that it cannot undo what follows.</summary>
    private void Begin(Signal? action)
    {
        action?.Raise();
        animation?.Skip();
    }

    private async Flow Enter()
    {
        if (EntryMode != EntryMode.NONE)
            await Flow.All(RealSeconds(VeilSeconds).Animate(0, Veil.Usual, Darken), EntryMode switch
            {
                EntryMode.SLIDE => AnimationHelper.SlideIn(RectTransform, EntryDirection, AnimationTime),
                EntryMode.ZOOM => AnimationHelper.ZoomIn(RectTransform, AnimationTime, Ease.OutBack),
                _ => AnimationHelper.FadeIn(this, AnimationTime),
            });
        PostPushAction.Raise();
    }

    private async Flow Exit()
    {
        if (ExitMode != EntryMode.NONE)
            await Flow.All(RealSeconds(AnimationTime).Animate(Veil.Usual, 0, Darken, Ease.InCubic), ExitMode switch
            {
                EntryMode.SLIDE => AnimationHelper.SlideOut(RectTransform, ExitDirection, AnimationTime),
                EntryMode.ZOOM => AnimationHelper.ZoomOut(RectTransform, AnimationTime, Ease.InBack),
                _ => AnimationHelper.FadeOut(this, AnimationTime),
            });
        DisableObject();
        PostPopAction.Raise();
    }

    private void Darken(float strength) => veil.Opacity = strength;

    private void DisableObject() => (Opacity, veil.Opacity, RectTransform.Position, RectTransform.Scale, Active) = (1, Veil.Usual, default, 1, false);
}
