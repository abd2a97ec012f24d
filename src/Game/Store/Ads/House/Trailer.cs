using SkiaSharp;
using Slot.Kit;

namespace Slot.Store;

/// <summary>The trailer of a machine: its logo, reels that stop on the main symbol (not in the short version), and then five symbols.</summary>
public sealed class Trailer : Node
{
    private const float DriftSeconds = 15, NameSeconds = 2.3f, WinSeconds = 2.2f, MoveSeconds = 0.5f, CastApart = 0.12f, HeadY = 372;

    private static readonly Vector2 LargestLogo = new(1500, 560), LogoAsHead = new(1000, 270);
    private static readonly SKColor Dusk = new(0xFFB0A0C8), Night = new(0xFF200838);

    /// <summary>The positions, sizes and rotations of the five symbols in the last scene. The main symbol comes first.</summary>
    private static readonly (Vector2 Place, float Size, float Turn)[] Bows =
        [(new(0, -20), 420, 0), (new(-385, -50), 330, 6), (new(385, -50), 330, -6), (new(-700, -110), 270, 12), (new(700, -110), 270, -12)];

    private readonly Puppet[] cast;
    private readonly Node land;
    private readonly Image logo, words;
    private readonly Node scene = new();
    private readonly Node limelight = new()
    {
        Opacity = 0,
        Children =
        [
            new Image(Skin.Light.Glow) { Size = new(2100, 1200), Tint = new(0xFFFF8A28), IsAdditive = true },
            Sparkles.Rays(1700, opacity: 0.4f),
            Sparkles.Glints(new(1700, 600), rate: 12),
        ],
    };

    private readonly Image flash = new(Skin.Light.Glow) { Size = new(3600, 2400), Tint = Sparkles.Gold, IsAdditive = true, Opacity = 0 };
    private readonly Emitter stars = Sparkles.Stars(count: 30, speed: 2200);
    private readonly Emitter coins = new(
        Sparkles.Coins with { Life = 2.2f, Direction = (60, 120), Speed = (1500, 2300), Gravity = 2000, Scale = (0.5f, 1.1f) }, Stage.RealTime, maxParticles: 70)
    {
        Anchor = new(0.5f, 0), Y = -100, Size = new(1600, 0),
    };

    public Trailer(GameModeConfigData machine)
    {
        string folder = $"Trailer/{machine.bundleLabel}";
        cast = [.. Bows.Select((_, place) => Content.Get<Puppet>($"{folder}/Cast{place}"))];
        land = new Node { Margins = new(0), Children = [new Backdrop(Skin.Get($"{folder}/Land"))] };
        logo = new($"{folder}/Logo") { Opacity = 0 };
        logo.Add(Sparkles.Glints(logo.Size * 0.9f, rate: 5, scale: 0.7f));
        words = new(AdArt.Film.Words) { Y = -390, Scale = 0 };
        stars.Active = false;
        Margins = new(0);
        Children = [land, new Image(AdArt.Film.Vignette) { Margins = new(0) }, limelight, coins, scene, stars, logo, words, flash];
    }

    public static string LabelOf(GameModeConfigData machine) => $"{machine.bundleLabel}_trailer";

    public async Flow PlayFull()
    {
        using var music = StartMusic();
        Run(Drift());
        await DropName();
        await RealSeconds(NameSeconds);
        await RaiseName();
        await SpinAndWin();
        await TakeBow();
    }

    public async Flow PlayShort()
    {
        using var music = StartMusic();
        Run(Drift());
        await DropName();
        await RaiseName();
        await TakeBow();
    }

    private static IDisposable? StartMusic() => SoundManager.Instance.BGMStatus ? UiSound.Hold(AdArt.Film.Music, loop: true) : null;

    private float ScaleFor(Vector2 room) => MathF.Min(room.X / logo.Size.X, room.Y / logo.Size.Y);

    private Flow Drift()
    {
        land.Scale = 1.2f;
        return land.ScaleTo(1, RealSeconds(DriftSeconds), Ease.OutSine);
    }

    private async Flow DropName()
    {
        Flash();
        logo.Scale = 3 * ScaleFor(LargestLogo);
        await RealSeconds(0.4f);
        await Flow.All(logo.FadeTo(1, RealSeconds(0.15f)), logo.ScaleTo(ScaleFor(LargestLogo), RealSeconds(0.3f), Ease.InQuad));
        UiSound.Play(AdArt.Film.Hit);
        stars.Active = true;
        Run(ShakePosition(10, RealSeconds(0.3f), vibrato: 24));
        await RealSeconds(0.7f).Animate(t => logo.Gleam = t, Ease.InOutSine);
    }

    private Flow RaiseName() => Flow.All(
        logo.MoveYTo(HeadY, RealSeconds(MoveSeconds), Ease.InOutCubic),
        logo.ScaleTo(ScaleFor(LogoAsHead), RealSeconds(MoveSeconds), Ease.InOutCubic),
        RealSeconds(MoveSeconds).Animate(t => land.Shade = Colours.Mix(SKColors.White, Dusk, t)));

    private async Flow SpinAndWin()
    {
        var reels = new TrailerReels(cast) { Y = -90, Scale = 0 };
        scene.Add(reels);
        await reels.ScaleTo(1, RealSeconds(MoveSeconds), Ease.OutBack);
        await reels.SpinToHero();
        UiSound.Play(AdArt.Film.Fanfare);
        Flash();
        Run(limelight.FadeTo(1, RealSeconds(MoveSeconds)));
        coins.Burst(60);
        await RealSeconds(WinSeconds);
        await reels.ScaleTo(0, RealSeconds(0.3f), Ease.InBack);
        reels.Destroy();
    }

    private async Flow TakeBow()
    {
        Run(limelight.FadeTo(1, RealSeconds(MoveSeconds)));
        foreach (var (turn, bow) in Bows.Index().Reverse())
        {
            var puppet = new Skeleton(cast[turn]) { Clock = Stage.RealTime, Size = new(bow.Size) };
            var shadow = new Image(Skin.Hall.Spot) { Size = new(bow.Size * 1.3f), Tint = Night, Opacity = 0.6f }; // keeps bright symbols visible
            var figure = new Node { Rotation = bow.Turn, Scale = 0, Children = [shadow, puppet] };
            scene.Add(figure);
            puppet.Loop("Win").Time = turn * CastApart;
            var entrance = RealSeconds(MoveSeconds).After(turn * CastApart);
            Run(Flow.All(figure.MoveTo(bow.Place, entrance, Ease.OutBack), figure.ScaleTo(1, entrance, Ease.OutBack)));
        }
        UiSound.Play(MainSoundDefine.AudioClip.SHOW_POPUP);
        await words.ScaleTo(1, RealSeconds(MoveSeconds).After(MoveSeconds), Ease.OutBack);
        UiSound.Play(MainSoundDefine.AudioClip.TEXT_SOUND);
        coins.Rate = 9;
        await RealSeconds(1.4f).Forever().Animate(t => words.Gleam = t, Ease.Linear);
    }

    private void Flash()
    {
        flash.Opacity = 1;
        Run(flash.FadeTo(0, RealSeconds(0.35f)));
    }
}
