using Slot.Kit;
using static Slot.MiniGames.RandomDiceSoundDefine.AudioClip;

namespace Slot.MiniGames;

/// <summary>The table of the dice game, with a cup and a die. Its origin is the middle of the felt.</summary>
public sealed class DiceTable : Node
{
    // The camera for which the table's picture is painted: its distance in die widths, its angle above the table, and lengths in pixels.
    private const float EyeDistance = 13, EyeDegrees = 44, FocalLength = 2000, ViewHeight = 1080, PictureDrop = 41;

    private const float CupLift = 0.25f, CupShaking = 0.8f, CupTipping = 0.16f;

    private static readonly Vector2 CupStand = new(-830, -52), CupRaised = new(-680, 230), CupTipped = new(-540, 262);

    private readonly Image cup, halo;
    private readonly Emitter stars = Sparkles.Stars(count: 18, speed: 900);
    private IDisposable? rollSfx;

    public DiceTable()
    {
        var die = new DeterministicDiceSkull([.. Enumerable.Range(1, 6).Select(RandomDicePictures.Face)], new(Radius: 0.1f, new(0xFFE01838)));
        var (up, back) = MathF.SinCos(float.DegreesToRadians(EyeDegrees));
        stars.PlaysWhenEnabled = false;
        Children =
        [
            new Image(RandomDicePictures.Table) { Y = -PictureDrop },
            halo = new(Skin.Light.Glow) { Size = new(620, 440), Tint = Sparkles.Gold, IsAdditive = true, Opacity = 0 },
            stars,
            Roller = new(Tray, die)
            {
                Size = new(1920, ViewHeight),
                Eye = new Vector3(0, up, back) * EyeDistance,
                FieldOfView = float.RadiansToDegrees(2 * MathF.Atan(ViewHeight / 2 / FocalLength)),
            },
            cup = new(RandomDicePictures.Cup) { Position = CupStand },
        ];
    }

    public static DiceTray Tray { get; } = DiceTray.Oval(3.9f, 2.3f) with { Hand = new(-2.8f, 2.2f, 0.2f), Push = new(14, 0, 1.5f) };

    public DeterministicDiceRoller Roller { get; }

    /// <summary>Shakes the cup and throws the die, which ends with this face on top.</summary>
    public async Flow Throw(int face)
    {
        UiSound.Play(DICE_ENTER);
        await cup.MoveTo(CupRaised, GameSeconds(CupLift), Ease.OutBack);
        await GameSeconds(CupShaking).Animate(Shake, Ease.Linear);
        await Flow.All(cup.MoveTo(CupTipped, GameSeconds(CupTipping), Ease.InQuad), cup.RotateTo(-95, GameSeconds(CupTipping), Ease.InQuad));
        await Roller.Roll(face);

        stars.Position = halo.Position = Roller.PlaceOf(Roller.dicesList[0].Model.Position);
        stars.Play();
        Run(halo.FadeTo(0.75f, GameSeconds(0.3f)));
    }

    protected override void OnCreated()
    {
        Roller.Thrown.Listen(this, () => Run(PutCupBack()));
        Roller.Thrown.Listen(this, PlayLoopSfx);
        Roller.Knocked.Listen(this, hardness => SoundManager.Instance.PlayInCacheAudioClip(DICE_KNOCK, hardness, pitch: 1.3f - hardness * 0.4f));
        Roller.Settling.Listen(this, StopVfx);
    }

    protected override void OnDisabled() => rollSfx?.Dispose();

    private void PlayLoopSfx() => rollSfx = UiSound.Hold(DICE_ROLL, loop: true);

    private void StopVfx()
    {
        rollSfx?.Dispose();
        UiSound.Play(DICE_END);
    }

    private void Shake(float progress)
    {
        float swing = MathF.Sin(progress * 4 * MathF.Tau);
        cup.Position = CupRaised + new Vector2(22, 36) * swing;
        cup.Rotation = -12 * swing;
    }

    private async Flow PutCupBack()
    {
        var time = GameSeconds(0.7f).After(0.2f);
        await Flow.All(cup.MoveTo(CupStand, time, Ease.InOutCubic), cup.RotateTo(0, time, Ease.InOutCubic));
    }
}
