namespace Slot.Lobby;

public enum EFeatureButtonState { Locked, Available, Countdown }

/// <summary>
/// The button of a feature: closed, ready, or waiting for a time on the server's clock. It has no look of its own;
/// <see cref="DockButton"/> gives it the lobby's. Add its parts to <see cref="Holder"/>.
/// </summary>
public abstract class MainMenu_FeatureButton : Node
{
    protected MainMenu_FeatureButton()
    {
        Button = new(() => MainMenuController.Instance.RunPress(OnPressAndCheckConnect())) { Interactable = false };
        Children = [Holder = new() { With = [Button] }];
    }

    public EFeatureButtonState State { get; private set; }

    /// <summary>Busy while a press is at work. After that, however it went, the state says again whether it takes one.</summary>
    public Button Button { get; }

    /// <summary>All that is seen and pressed.</summary>
    public Node Holder { get; }

    protected List<Node> GoLocked { get; } = [];

    protected List<Node> GoAvailable { get; } = [];

    protected List<Node> GoCountdown { get; } = [];

    /// <summary>Shows the time left. A button without one waits until it is told another state.</summary>
    protected IText? TmpCd { get; init; }

    protected DateTime TimeNextAvailable { get; private set; }

    public void SetVisible(bool isVisible) => Holder.Active = isVisible;

    public void SetLocked() => SetState(EFeatureButtonState.Locked);

    public void SetAvailable() => SetState(EFeatureButtonState.Available);

    /// <param name="timeNextAvailable">UTC.</param>
    public void SetCountdown(DateTime timeNextAvailable)
    {
        TimeNextAvailable = timeNextAvailable;
        SetState(EFeatureButtonState.Countdown);
        UpdateCountdown(TimeManager.Instance.ServerUnixTime);
    }

    /// <summary>For a time as the server sends it. Parts of a second are dropped.</summary>
    public void SetCountdown(long unixMilliseconds) => SetCountdown(TimeUtils.ConvertUnixTimeToDateTime(unixMilliseconds / 1000));

    public virtual void SetState(EFeatureButtonState state)
    {
        State = state;
        if (!Enum.IsDefined(state))
            return;
        foreach (var part in GoLocked.Concat(GoAvailable).Concat(GoCountdown))
            part.Active = ShownIn(state).Contains(part);
        Button.Interactable = state == EFeatureButtonState.Available;
    }

    protected override void OnEnabled()
    {
        UpdateCountdown(TimeManager.Instance.ServerUnixTime);
        TimeManager.OnServerUnixTimeChanged.Listen(this, UpdateCountdown);
    }

    protected override void OnDisabled()
    {
        if (TimeManager.IsSingletonAlive)
            TimeManager.OnServerUnixTimeChanged.Unlisten(this);
    }

    /// <summary>The feature's own action, after the sound and only while the server can be reached.</summary>
    protected virtual async Flow OnPressButtonAsync() { }

    protected virtual void UpdateCountdown(long serverUnixTime)
    {
        if (State != EFeatureButtonState.Countdown || TmpCd == null || TimeNextAvailable == default)
            return;
        var remaining = TimeNextAvailable - TimeUtils.ConvertUnixTimeToDateTime(serverUnixTime);
        if (remaining > TimeSpan.Zero)
            TmpCd.Text = TimeUtils.ToTimeString(remaining.TotalSeconds);
        else
            SetState(EFeatureButtonState.Available);
    }

    private List<Node> ShownIn(EFeatureButtonState state) => state switch
    {
        EFeatureButtonState.Locked => GoLocked,
        EFeatureButtonState.Available => GoAvailable,
        _ => GoCountdown,
    };

    private async Flow OnPressAndCheckConnect()
    {
        UiSound.Play(MainSoundDefine.AudioClip.BTN_PRESS);
        if (InternetHelper.CheckConnect())
            await OnPressButtonAsync();
    }
}
