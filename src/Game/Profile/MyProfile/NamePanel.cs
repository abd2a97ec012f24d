using SkiaSharp;
using Slot.Kit;

namespace Slot.Profile;

/// <summary>The panel in which the player enters a new name.</summary>
internal sealed class NamePanel : Image
{
    private const int MaxInputLength = 40;

    private static readonly SKColor Warning = new(0xFFFFD84A);

    private readonly SkinField input = new(500) { Position = new(-106, -2), MaxLength = MaxInputLength };
    private readonly Label rule = ProfileRow.Caption(LocalizationHelper.GetLocalizedValue(nameof(ErrorCode.INVALID_NAME)));
    private readonly RoundButton confirm;
    private readonly Action<string> confirmed;

    /// <param name="confirmed">Called with the new name when the player has confirmed it. The name is valid and differs from the current one.</param>
    public NamePanel(Action<string> confirmed) : base(Skin.Panel.StrongRow)
    {
        this.confirmed = confirmed;
        ProfileRow.Cover(this, first: 0, rows: 2);
        var caption = ProfileRow.Caption("Your new name");
        caption.Y = 74;
        rule.Y = -78;
        rule.MaxWidth = ProfileRow.Width - 2 * ProfileRow.Inset;
        Active = false;
        With = [new Button()]; // keeps clicks from the rows below
        Children =
        [
            caption, input, rule,
            confirm = new(Look.Go, Skin.Sign.Check, 84, new Button(OnPressConfirmUserName)) { X = 218 },
            new RoundButton(Look.Stop, Skin.Sign.Close, 84, new Button(OnPressCancelUserName)) { X = 320 },
        ];
    }

    private static string PresentName => UserService.UserData.Name;

    public static bool ValidateName(string name) => ProfileRules.IsName(name);

    public void SetChangeUserNamePopup(bool status)
    {
        Active = status;
        input.Text = status ? PresentName : "";
        if (status)
            input.Focus();
    }

    protected override void OnCreated() => input.Submitted.Listen(this, OnPressConfirmUserName);

    protected override void OnLateUpdate() => ValidateChange();

    /// <summary>Enables the confirm button only for a valid name. For an invalid one, the rule for names below the field turns yellow.</summary>
    private void ValidateChange()
    {
        confirm.Interactable = ValidateName(input.Text);
        rule.Tint = confirm.Interactable ? SKColors.White : Warning;
    }

    private void OnPressCancelUserName()
    {
        UiSound.Play(MainSoundDefine.AudioClip.BTN_PRESS);
        SetChangeUserNamePopup(false);
    }

    private void OnPressConfirmUserName()
    {
        UiSound.Play(MainSoundDefine.AudioClip.BTN_PRESS);
        if (!InternetHelper.CheckConnect())
            return;
        string name = input.Text;
        if (!ValidateName(name))
        {
            input.Focus();
            return;
        }
        SetChangeUserNamePopup(false);
        if (name != PresentName)
            confirmed(name);
    }
}
