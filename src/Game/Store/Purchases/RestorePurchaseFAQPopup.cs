using Slot.Kit;

namespace Slot.Store;

public sealed class RestorePurchaseFAQPopup : BaseUIView
{
    public const string Id = "RestorePurchaseFAQPopup";

    public RestorePurchaseFAQPopup() : base(EUILayer.Popup)
    {
        var window = new NoticeWindow { Ribbon = Skin.Ribbon.Blue };
        window.Show("RESTORE PURCHASES", LocalizationHelper.GetLocalizedValue("RESTORE_PURCHASE_HELP"), [(NotifPopup.Ok, Close)]);
        Children = [new PopupMotion(window)];
    }

    private void Close()
    {
        UiSound.Play(MainSoundDefine.AudioClip.BTN_CLOSE);
        CloseSelf(destroy: true);
    }
}
