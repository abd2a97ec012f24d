using Libs.NExtensions.NTools.NHelpers;
using Slot.Reels;

namespace Slot.Kit;

public enum EntryMode { NONE, SLIDE, ZOOM, FADE }

/// <summary>A popup or panel of a machine. A <see cref="PopupController"/> opens and closes it, with animations in real time.</summary>
public abstract class Popup : Node
{
    private Flow? animation, currentFlow;

    protected Popup()
    {
        Active = false;
        Add(RectTransform);
    }

    /// <summary>Holds the contents. This node slides or zooms when the popup opens and closes.</summary>
    public Node RectTransform { get; } = new();

    /// <summary>Whether everything behind the popup is darkened and takes no input. If not, the player can go on playing beside the popup.</summary>
    public bool HasVeil { get; init; }

    /// <summary>Whether the popup is hidden while another one is open above it.</summary>
    public bool ExitOnNewGuiPush { get; init; }

    public float AnimationTime { get; init; } = 0.5f;

    public EntryMode EntryMode { get; init; } = EntryMode.SLIDE;

    public EntryMode ExitMode { get; init; } = EntryMode.SLIDE;

    public Direction EntryDirection { get; init; } = Direction.LEFT;

    public Direction ExitDirection { get; init; } = Direction.LEFT;

    /// <summary>The address of the sound with which the popup opens. It has to be preloaded.</summary>
    public string? EntryClip { get; init; }

    /// <summary>The address of the sound with which the popup closes. It has to be preloaded.</summary>
    public string? ExitClip { get; init; }

    public Signal PrePushAction { get; } = new();

    public Signal PostPushAction { get; } = new();

    public Signal PrePopAction { get; } = new();

    public Signal PostPopAction { get; } = new();

    /// <summary>Ends when the popup has closed, and its exit animation is over.</summary>
    public Wait Closed => Until(() => !Active && !Stack.IsGuiInStack(this));

    /// <summary>Ends as soon as the popup begins to close. For a step that has to begin while the background is still dark.</summary>
    public Wait Leaving => Until(() => !Stack.IsGuiInStack(this));

    /// <summary>The children of <see cref="RectTransform"/>, from back to front.</summary>
    protected Node[] Contents
    {
        init => Array.ForEach(value, RectTransform.Add);
    }

    /// <summary>The <see cref="Node.Order"/> of a popup that covers the machine, but not its bars, such as a bonus game.</summary>
    protected static int BelowBars => BoardOrder.Top - UIManager.OrderAbove(EUILayer.Menu);

    protected bool IsAnimating => animation is { IsOver: false };

    private PopupController Stack => Get<PopupController>();

    /// <summary>Called once, when the controller loads its popups. An override can listen to signals such as <see cref="PrePushAction"/>.</summary>
    public abstract void Initialize(PopupController controller);

    public void Show(bool playAudio)
    {
        Begin(PrePushAction);
        Active = true;
        Run(animation = Enter());
        Play(EntryClip, playAudio);
    }

    /// <summary>Closes the popup, and cancels the flow that it runs.</summary>
    public void Hide(bool playAudio)
    {
        LeaveStack(playAudio);
        PlayExit(playAudio);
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

    /// <summary>Hides the popup with its exit animation. Does not change its place in the stack.</summary>
    internal void PlayExit(bool playAudio)
    {
        Begin(PrePopAction);
        Run(animation = Exit());
        Play(ExitClip, playAudio);
    }

    /// <summary>Runs a flow, and then closes the popup, also if the flow fails. Replaces the flow that the popup has run so far.</summary>
    protected void RunAndPop(Flow flow)
    {
        ReplaceFlow(flow);
        Run(ThenPop());

        async Flow ThenPop()
        {
            try
            {
                await flow;
            }
            finally
            {
                if (this.Exists && currentFlow == flow)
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
        ReplaceFlow(null);
        Stack.Remove(this, playAudio);
    }

    private void ReplaceFlow(Flow? next)
    {
        var previous = currentFlow;
        currentFlow = next;
        previous?.Cancel();
    }

    /// <summary>Raises a signal, and completes a running entry or exit animation immediately.</summary>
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
