using SkiaSharp;
using Slot.Kit;
using static Slot.Treasure.GoldcairnSoundDefine.AudioClip;

namespace Slot.Treasure;

/// <summary>The celebration behind the complete prize of the Super Spin: rays on the darkened scene, stars, coins and fireworks.</summary>
internal sealed class SuperSpinGlory : Node
{
    /// <summary>The height of the prize, in canvas pixels above the middle of the scene.</summary>
    public const float Middle = -84;

    private const float Darkness = 0.7f, DarkenSeconds = 0.3f, RaysSeconds = 0.45f, FlashSeconds = 0.4f, Glow = 0.55f;

    private static readonly SKColor Fire = new(0xFFFF8A1C);

    private readonly Box shade = new(new(0xFF14020A)) { Size = new(6000), Opacity = 0 };
    private readonly Image rays = Sparkles.Rays(1500, opacity: 0.9f, Fire);
    private readonly Image glow = new(Skin.Light.Glow) { Size = new(1900, 1200), Tint = Fire, IsAdditive = true, Opacity = 0 };
    private readonly WinShower shower = new();

    public SuperSpinGlory()
    {
        Active = false;
        rays.Y = glow.Y = Middle;
        rays.Scale = 0;
        Children = [shade, glow, rays, shower];
    }

    public Flow Darken()
    {
        Active = true;
        return shade.FadeTo(Darkness, GameSeconds(DarkenSeconds));
    }

    public void Burst()
    {
        SoundManager.Instance.PlayInCacheAudioClip(JACKPOT_LANDS);
        glow.Opacity = 1;
        Run(glow.FadeTo(Glow, GameSeconds(FlashSeconds)));
        Run(rays.ScaleTo(1, GameSeconds(RaysSeconds), Ease.OutBack));
        shower.Emit(WinVisualUIData.Of(WinType.MEGA_WIN));
        shower.Burst();
    }
}
