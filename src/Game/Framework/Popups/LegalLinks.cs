using Slot.Kit;

namespace Slot.Core;

/// <summary>The links to the privacy policy and the terms, above the lower edge of a window.</summary>
public sealed class LegalLinks : RowLayout
{
    public LegalLinks() : base(gap: 100)
    {
        Anchor = new(0.5f, 0);
        Children =
        [
            Page("Privacy policy", () => DataCenter.UrlConfig.OpenPrivacyUrl()),
            Page("Terms of service", () => DataCenter.UrlConfig.OpenTermsOfServiceUrl()),
        ];
    }

    private static Link Page(string name, Action open) => new(name, new Button(() =>
    {
        UiSound.Play(MainSoundDefine.AudioClip.BTN_PRESS);
        open();
    }));
}
