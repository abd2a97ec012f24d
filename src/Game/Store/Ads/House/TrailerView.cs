using SkiaSharp;
using Slot.Core.ContentBundleModule;
using Slot.Kit;

namespace Slot.Store;

/// <summary>
/// The full-screen view of an ad. It closes when its countdown ends, or earlier if the player closes it. While the trailer loads, or if it cannot be
/// loaded, the game's logo is shown instead, and the countdown runs too.
/// </summary>
public sealed class TrailerView : BaseUIView
{
    public const string Id = "TrailerView";

    private const float TitleSeconds = 1.2f, EarnedSeconds = 0.8f;

    private readonly Node titles, logo, screen = new() { Margins = new(0) };
    private readonly CountdownRing countdown = new() { Anchor = new(1), Position = new(-176, -70) };
    private readonly Image gift = new(Skin.Icon.DailyGift) { Anchor = new(1), Position = new(-278, -68), Size = new(96) };
    private readonly Image earned = new(Skin.Sign.Check) { Size = new(48), Scale = 0 };

    public TrailerView() : base(EUILayer.AlwaysOnTop, pauseGame: true)
    {
        logo = new Image(Skin.Title.Logo) { Y = 60, Children = [Sparkles.Glints(new(800, 300), rate: 6)] };
        titles = new()
        {
            Margins = new(0),
            Children =
            [
                new Image(Skin.Light.Glow) { Size = new(2600, 1700), Tint = new(0xFF7A28C8), IsAdditive = true },
                Sparkles.Rays(1700, opacity: 0.3f),
                logo,
                new Label(TextStyles.Title, "PRESENTS") { Y = -270 },
            ],
        };
        countdown.Add(earned);
        CloseButton = new(Look.Stop, Skin.Sign.Close, 84, new Button(Close)) { Anchor = new(1), Position = new(-70) };
        var mark = new AdMark(LocalizationHelper.GetLocalizedValue("AD_FOR_OWN_GAME")) { Anchor = new(0, 1), Pivot = new(0, 1), Position = new(28, -38) };
        With = [new Button()]; // nothing below it can be pressed
        Children = [new Box(new SKColor(0xFF0C0218)), titles, screen, mark, gift, countdown, CloseButton];
    }

    public RoundButton CloseButton { get; }

    /// <summary>True, since the code that has requested the ad may lock all other input until the ad closes.</summary>
    protected internal override bool IgnoresInputLock => true;

    /// <param name="rewarded">Called when the player has watched the ad to its end. Null for an ad without a reward.</param>
    public void Play(GameModeConfigData? machine, float seconds, Action? rewarded)
    {
        gift.Active = rewarded != null;
        Run(CountDown(seconds, rewarded));
        if (machine != null)
            Run(ShowFilm(machine, isShort: rewarded == null));
    }

    protected internal override void OnOpen()
    {
        logo.Scale = 0.8f;
        Run(logo.ScaleTo(1.05f, RealSeconds(2 * TitleSeconds), Ease.OutCubic));
        Run(MuteMusic());
    }

    private async Flow MuteMusic()
    {
        using (SoundManager.Instance.MuteBGM())
            await RealSeconds(float.PositiveInfinity);
    }

    private async Flow CountDown(float seconds, Action? rewarded)
    {
        await countdown.Count(seconds);
        if (rewarded != null)
        {
            rewarded();
            countdown.Number.Active = false;
            UiSound.Play(MainSoundDefine.AudioClip.REWARD);
            await earned.ScaleTo(1, RealSeconds(EarnedSeconds), Ease.OutElastic);
        }
        CloseSelf(destroy: true);
    }

    private async Flow ShowFilm(GameModeConfigData machine, bool isShort)
    {
        var minTitles = Meanwhile(RealSeconds(isShort ? 0 : TitleSeconds));
        using var shared = await ContentBundleManager.I.LoadLabel(AdArt.Label);
        using var own = await ContentBundleManager.I.LoadLabel(Trailer.LabelOf(machine));
        if (shared == null || own == null)
            return;
        await minTitles;
        var trailer = new Trailer(machine);
        titles.Active = false;
        screen.Add(trailer);
        using (new Scope(trailer.Destroy))
            await (isShort ? trailer.PlayShort() : trailer.PlayFull());
    }

    private void Close()
    {
        UiSound.Play(MainSoundDefine.AudioClip.BTN_CLOSE);
        CloseSelf(destroy: true);
    }
}
