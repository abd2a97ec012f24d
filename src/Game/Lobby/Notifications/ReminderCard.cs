using Slot.Kit;

namespace Slot.Lobby;

/// <summary>Shows the reminders that came while the player was away, one after the other, at the lobby's right edge.</summary>
public sealed class ReminderCard : Node
{
    private const float Width = 640, TextLeft = 156, TextWidth = 430, SlideSeconds = 0.45f;

    private static readonly Vector2 Left = new(0, 0.5f);

    private readonly Image card, icon = new() { Size = new(112), Anchor = Left, X = 84 };
    private readonly Label title = new(TextStyles.Amount.At(34)), message = new(TextStyles.Soft.At(27)) { Wraps = true };
    private Notification? shown;
    private Flow? sliding;

    public ReminderCard()
    {
        Size = new(Width, 176);
        Anchor = Pivot = new(1, 0);
        Position = new(-40, 200);
        var close = new RoundButton(Look.Stop, Skin.Sign.Close, 60, new Button(Dismiss)) { Anchor = new(1), Position = new(-12) };
        var words = new ColumnLayout(gap: 6) { Anchor = Left, X = TextLeft + TextWidth / 2, Children = [title, message] };
        title.MaxWidth = message.MaxWidth = TextWidth;
        Children = [card = new(Skin.Panel.Board) { Size = Size, Active = false, With = [new Button(Tap)], Children = [icon, words, close] }];
    }

    private static DesktopNotifications Desktop => DesktopNotifications.Instance;

    protected override void OnLateUpdate()
    {
        card.Active = Desktop.Waiting != null;
        if (Desktop.Waiting is not { } waiting || waiting == shown)
            return;
        shown = waiting;
        icon.Sprite = Skin.Get(IconOf(shown.Channel));
        title.Text = shown.Title;
        message.Text = shown.Message;
        card.X = Width;
        Restart(ref sliding, () => card.MoveXTo(0, RealSeconds(SlideSeconds), Ease.OutBack));
    }

    protected override void OnDisabled() => shown = null; // so that the card slides in again the next time, and does not stay halfway

    private static string IconOf(string channel) => channel switch
    {
        nameof(ENoftificationId.LottoBonus) => Skin.Icon.Lotto,
        nameof(ENoftificationId.RandomDice) => Skin.Icon.Dice,
        nameof(ENoftificationId.Gifts) => Skin.Icon.DailyGift,
        _ => Skin.Icon.Treasure,
    };

    /// <summary>Keeps the second press of a double click on the card from the machines behind it.</summary>
    private static void CatchSecondPress() => UIManager.Instance.CatchSecondPress(UIManager.OrderAbove(EUILayer.Menu));

    private void Dismiss()
    {
        UiSound.Play(MainSoundDefine.AudioClip.BTN_CLOSE);
        CatchSecondPress();
        Desktop.Dismiss(shown!);
    }

    private void Tap()
    {
        UiSound.Play(MainSoundDefine.AudioClip.BTN_PRESS);
        CatchSecondPress();
        Desktop.Tap(shown!);
        MainMenuController.Instance.OnNotificationTapped();
    }
}
