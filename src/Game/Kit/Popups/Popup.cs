using Libs.NExtensions.NTools.NHelpers;
using Slot.Reels;

namespace Slot.Kit;

public enum EntryMode { NONE, SLIDE, ZOOM, FADE }

/// <summary>A popup or panel inside a machine. It comes and goes in real time, when its <see cref="PopupController"/> says so.</summary>
public abstract class Popup : Node
{
    private Flow? animation, story;

    protected Popup()
    {
        Active = false;
        Add(RectTransform);
    }

    /// <summary>What slides and zooms.</summary>
    public Node RectTransform { get; } = new();

    /// <summary>All behind it is darkened and takes no input. Without a veil it is a panel, beside which play goes on.</summary>
    public bool HasVeil { get; init; }

    /// <summary>The popup is hidden while another one is pushed over it.</summary>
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

    /// <summary>Is over as soon as it begins to leave, for what follows while its veil still lies there.</summary>
    public Wait Leaving => Until(() => !Stack.IsGuiInStack(this));

    /// <summary>The parts of <see cref="RectTransform"/>, from back to front.</summary>
    protected Node[] Contents
    {
        init => Array.ForEach(value, RectTransform.Add);
    }

    /// <summary>The order of a place, which is no window: it covers the machine, but not the bars.</summary>
    protected static int BelowBars => BoardOrder.Top - UIManager.OrderAbove(EUILayer.Menu);

    protected bool IsComingOrGoing => animation is { IsOver: false };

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

    /// <summary>Closes it: it also leaves the stack, and its story ends.</summary>
    public void Hide(bool playAudio)
    {
        LeaveStack(playAudio);
        MakeWay(playAudio);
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
        LeaveStack(playAudio);
        Begin(invokeAction ? PrePopAction : null);
        Play(ExitClip, playAudio);
        DisableObject();
        if (invokeAction)
            PostPopAction.Raise();
    }

    /// <summary>Leaves the screen, but keeps its place in the stack.</summary>
    internal void MakeWay(bool playAudio)
    {
        Begin(PrePopAction);
        Run(animation = Exit());
        Play(ExitClip, playAudio);
    }

    /// <summary>Runs what the popup is there for, and then closes it. So does a failure: nobody is left in front of a dead popup.</summary>
    protected void RunAndPop(Flow newStory)
    {
        ReplaceStory(newStory);
        Run(ThenPop());

        async Flow ThenPop()
        {
            try
            {
                await newStory;
            }
            finally
            {
                if (this.Exists && story == newStory)
                    Hide(playAudio: true);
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
        if (playAudio)
            UiSound.Play(clip);
    }

    private void LeaveStack(bool playAudio)
    {
        ReplaceStory(null);
        Stack.Remove(this, playAudio);
    }

    private void ReplaceStory(Flow? next)
    {
        var previous = story;
        story = next;
        previous?.Cancel();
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
            await (EntryMode switch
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
            await (ExitMode switch
            {
                EntryMode.SLIDE => AnimationHelper.SlideOut(RectTransform, ExitDirection, AnimationTime),
                EntryMode.ZOOM => AnimationHelper.ZoomOut(RectTransform, AnimationTime, Ease.InBack),
                _ => AnimationHelper.FadeOut(this, AnimationTime),
            });
        DisableObject();
        PostPopAction.Raise();
    }

    private void DisableObject()
    {
        Opacity = 1;
        RectTransform.Position = default;
        RectTransform.Scale = 1;
        Active = false;
    }
}
