namespace Slot.Kit;

/// <summary>The addresses of what a machine's popups sound like.</summary>
/// <param name="Count">Goes with an amount.</param>
public sealed record PopupSounds(string Open, string Tap, string Count);

/// <summary>Pauses the game and waits for its one button. While the machine plays on its own, the button fills and then presses itself.</summary>
public abstract class ConfirmPopup : Popup
{
    private readonly SliderProcessButton button;

    protected ConfirmPopup(string buttonText, PopupSounds sounds)
    {
        var fill = new Image(Skin.Pill.Green) { Margins = new(0), IsAdditive = true, Opacity = 0.3f };
        Sounds = sounds;
        Button = new(Look.Go, buttonText, new(420, 108), button = new(fill)) { Children = [fill] };
        fill.SiblingIndex = 0;
    }

    /// <summary>A machine puts it among its contents.</summary>
    public TextButton Button { get; }

    protected PopupSounds Sounds { get; }

    protected float AutoCloseSeconds { get; init; } = 5;

    /// <summary>An ad may come between the player's press and the end.</summary>
    protected bool EndsLevel { get; init; }

    public override void Initialize(PopupController controller) => PrePushAction.Listen(this, () =>
    {
        PauseUntilClosed();
        UiSound.Play(Sounds.Open);
    });

    protected void CloseWhenConfirmed(bool isInfinite) => RunAndPop(InteractHandle(isInfinite ? AutoCloseSeconds : float.PositiveInfinity));

    private async Flow InteractHandle(float patience)
    {
        bool isManual = await Flow.First(button.NextClick(), RealSeconds(patience).Animate(button.UpdateProcess, Ease.Linear)) == 0;
        UiSound.Play(Sounds.Tap);
        if (isManual && EndsLevel && UserService.UserData.IsFullAds)
            await GameAds.TryShowInterAds(GameAds.LevelComplete);
    }
}
