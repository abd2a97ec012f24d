namespace Foundation;

public enum MaskInteraction { None, VisibleInsideMask, VisibleOutsideMask }

/// <summary>A skeleton that is switched from state to state, with a call at the end of each. In a flow, await <see cref="Skeleton.Play"/>.</summary>
public class SkeletonAnimationHandler : Skeleton
{
    private Action? onCompletedAction;
    private bool isLoop, isNullData;

    public SkeletonAnimationHandler(Puppet? puppet = null) : base(puppet) => Completed.Listen(this, OnCompleteAnimation);

    /// <summary>Ends all tracks and stands at rest.</summary>
    public void Init() => Reset();

    /// <summary>The same as <see cref="Init"/>: the ends of clips are always reported.</summary>
    public void InitWithCallBack() => Init();

    /// <summary>Without an asset it keeps what it shows, and takes no state until it is given one.</summary>
    public void SetDataAsset(Puppet? asset, string skinName = Puppet.DefaultSkin)
    {
        isNullData = asset == null;
        if (isNullData)
        {
            Log.Error(" skeletonDataAsset null ");
            return;
        }
        Puppet = asset;
        Skin = skinName;
        Init();
    }

    public void PlayAnimationHoldLastFrame(string animationName, int trackIndex = 0) => SetAnimation(trackIndex, animationName, loop: false);

    public void ChangeAnimationState(string stateName, bool isLoop = false, Action? callback = null) =>
        ChangeAnimationState(stateName, 1, isLoop, callback);

    /// <summary>Unless the state loops, the callback runs whenever a clip on any track comes to its end, until the next state.</summary>
    public void ChangeAnimationState(string stateName, float timeScale, bool isLoop = false, Action? callback = null)
    {
        if (isNullData)
            return;
        onCompletedAction = callback;
        this.isLoop = isLoop;
        SetAnimation(0, stateName, isLoop).TimeScale = timeScale;
    }

    /// <summary>
    /// It begins inside whatever clips above it; with none it reaches out of that. Inside and outside are those of the nearest
    /// <see cref="Masked"/> above, and so count for all that stands there.
    /// </summary>
    public void SetMaskInteraction(MaskInteraction mode)
    {
        IgnoresClips = mode == MaskInteraction.None;
        if (!IgnoresClips)
            Find<Masked>()?.ShowsOutside = mode == MaskInteraction.VisibleOutsideMask;
    }

    public void Show() => Active = true;

    public void Hide() => Active = false;

    private void OnCompleteAnimation(TrackEntry entry)
    {
        if (!isLoop)
            onCompletedAction?.Invoke();
    }
}

/// <summary>The same, in a view.</summary>
public class SkeletonUIAnimationHandler(Puppet? puppet = null) : SkeletonAnimationHandler(puppet)
{
    public void SetMaskable(bool maskable) => IgnoresClips = !maskable;
}
