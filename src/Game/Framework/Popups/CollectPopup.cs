using Slot.Kit;

namespace Slot.Core;

/// <summary>The base of reward popups. It counts an amount up, and has a button that lets the coins fly to the balance.</summary>
public abstract class CollectPopup : BaseUIView
{
    private const float CountSeconds = 3, PieceSeconds = 0.5f, ButtonLeaveSeconds = 0.3f, PulseSeconds = 0.1f, PulseScale = 1.2f;

    private readonly PopupWindow window;
    private readonly Node totalPrize, textReward;
    private readonly SpriteText txtCollect = new(Skin.Digits.Gold) { MaxWidth = 700 };
    private readonly TextButton btnCollect = new(Look.Go, "COLLECT", new(440, 116)) { Y = -272 };
    private readonly Emitter fxCollect = Sparkles.Stars(count: 22, speed: 1100);
    private Action? onClose;
    private Flow? pulsing;

    /// <param name="prize">The picture above the amount.</param>
    protected CollectPopup(Node prize, string ribbon) : base(EUILayer.Popup)
    {
        var glow = new Image(Skin.Light.Glow) { Size = new(1200, 800), Tint = new(0xFFF03C78), IsAdditive = true };
        var well = new Image(Skin.Panel.Well)
        {
            Size = new(840, 440), Y = 32,
            Children =
            [
                new Node { Margins = new(6), Clips = true, ClipCorner = 24, Children = [glow, Sparkles.Rays(1000, opacity: 0.4f)] },
                totalPrize = new() { Y = 66, Children = [prize, Sparkles.Glints(new(420, 240), rate: 5, scale: 0.8f)] },
                textReward = new() { Y = -132, Children = [fxCollect, txtCollect] },
            ],
        };
        Children = [new PopupMotion(window = new("", new(960, 740), ribbon) { Y = -20, Children = [well, btnCollect] })];
    }

    /// <summary>Whether the closed popup is kept for its next use. A rare popup with content of its own returns false, to free the memory.</summary>
    protected virtual bool IsCached => true;

    /// <summary>Opens the reward popup with this id, and ends when it is open.</summary>
    public static Flow Show(string id, CollectPopupData data, Action? onClose) =>
        UIManager.Instance.OpenAsync<CollectPopup>(id, popup => popup?.SetData(data, onClose));

    /// <summary>Opens the reward popup with this id, and ends when no popup with this id is open any more.</summary>
    public static async Flow ShowAndWaitUntilClose(string id, CollectPopupData data, Action? onClose)
    {
        await Show(id, data, onClose);
        while (UIManager.Instance.GetOpenedView(id) is { } open)
            await open.Opening;
    }

    public void AssignEvent(Action? closeAction) => onClose = closeAction;

    /// <summary>Called each time the popup opens, before its animation, to adapt its look to the reward.</summary>
    protected virtual void Dress(CollectPopupData data) { }

    protected internal override void OnClose()
    {
        onClose?.Invoke();
        GameAds.HideBanner();
    }

    private void SetData(CollectPopupData data, Action? closeAction)
    {
        window.Title = data.Title;
        btnCollect.Text = data.ButtonText;
        Dress(data);
        onClose = closeAction;
        btnCollect.Interactable = true;
        fxCollect.Active = false;
        totalPrize.Scale = textReward.Scale = btnCollect.Scale = 0;
        txtCollect.Scale = 1;
        GameAds.ShowBannerLeftRight(isLeft: true);
        if (data.IsPauseGame)
            PauseGameHandler.Pause(this);
        Run(Play(data));
    }

    /// <summary>Runs the popup. The reward is collected once: by a press on the button or by the timer, whichever comes first.</summary>
    private async Flow Play(CollectPopupData data)
    {
        using (Meanwhile(Enter()))
            await Flow.First(btnCollect.Button.NextClick(), CountAndWait(data));
        btnCollect.Interactable = false;
        totalPrize.Scale = textReward.Scale = 1;
        txtCollect.SetAmount(data.EndValue);
        if (data.ShowInterAds)
            await GameAds.TryShowInterAds(GameAds.LevelComplete);

        UiSound.Play(MainSoundDefine.AudioClip.BTN_COLLECT);
        Run(btnCollect.ScaleTo(0, RealSeconds(ButtonLeaveSeconds), Ease.InBack));
        try
        {
            data.OnCollect?.Invoke();
        }
        finally
        {
            Run(PayAndClose(data)); // the button is hidden now, so the popup must close even if the callback has failed
        }
    }

    private async Flow Enter()
    {
        foreach (var piece in new[] { totalPrize, textReward, btnCollect })
            await piece.ScaleTo(1, RealSeconds(PieceSeconds), Ease.OutBack);
        Cheer();
    }

    /// <summary>Counts the amount up, then waits for <see cref="CollectPopupData.AutoCloseTime"/>. If none is set, it never ends.</summary>
    private async Flow CountAndWait(CollectPopupData data)
    {
        using (UiSound.Hold(MainSoundDefine.AudioClip.COIN_INCREASE, loop: true))
            await txtCollect.Count(data.StartValue, data.EndValue, RealSeconds(CountSeconds));
        UiSound.Play(MainSoundDefine.AudioClip.COIN_END_INSCREASE);
        Cheer();
        await Seconds(data.AutoCloseTime > 0 ? data.AutoCloseTime : float.PositiveInfinity, data.IsPauseGame ? Stage.RealTime : Stage.GameTime);
    }

    private void Cheer()
    {
        fxCollect.Active = false;
        fxCollect.Active = true;
        pulsing?.Skip();
        Run(pulsing = txtCollect.ScaleTo(PulseScale, RealSeconds(PulseSeconds).ThereAndBack(), Ease.InOutSine));
    }

    private async Flow PayAndClose(CollectPopupData data)
    {
        if (data.CoinFly)
            await CoinFlyPopupFactory.ShowAddAndWait(data.EndValue, new(textReward.WorldPosition) { IgnoreTimeScale = true });
        CloseSelf(destroy: !IsCached);
    }
}
