using Slot.Kit;
using static Slot.Machines.Neonvista.NeonvistaArt;
using static Slot.Machines.Neonvista.NeonvistaSoundDefine.AudioClip;

namespace Slot.Machines.Neonvista;

/// <summary>The bonus meter above the reels: shows the prize pool, and lights the letters of DICE AVENUE as the bar below them fills.</summary>
public sealed class Neonvista_MiniGameProgress : BonusMeter
{
    private const float SlideDistance = 300, SlideSeconds = 0.5f, LetterStep = 60;

    /// <summary>The size of the full bar. It is higher than its picture, so that the glow is not clipped.</summary>
    private static readonly Vector2 Bar = new(600, 70);

    private static readonly Vector2 BarStart = new(-340, -60), DiePlace = new(311, -31);

    private readonly float homeY;
    private readonly Image[] letters = [.. Enumerable.Range(0, Meter.Letters).Select(Letter)];
    private Flow? sliding;

    public Neonvista_MiniGameProgress(float homeY)
    {
        Y = this.homeY = homeY;
        WheelFxSeconds = 0.7f;
        var chevrons = new Image(Meter.Fill) { Anchor = new(0, 0.5f), Pivot = new(0, 0.5f) };
        Children =
        [
            new Image(Meter.Sign),
            ScoreText = new TextSpriteRenderer(Digits.Pool) { Position = new(47, 47), FontSize = 38, MaxWidth = 320 },
            .. letters,
            ProgressBar = new Node { Position = BarStart, Pivot = new(0, 0.5f), Size = Bar, Clips = true, Children = [chevrons] },
            ProgressFx = new Image(Meter.Spark) { Y = BarStart.Y, IsAdditive = true },
            FlyerTarget = new Image(Meter.Die) { Position = DiePlace },
            WheelFx = new NeonBurst(seconds: 0.7f) { Position = DiePlace, Active = false },
        ];
    }

    public int LitLetters { get; private set; }

    public void Show() => Restart(ref sliding, () =>
    {
        Active = true;
        return Flow.All(MoveYTo(homeY, GameSeconds(SlideSeconds), Ease.OutBounce), FadeTo(1, GameSeconds(SlideSeconds / 2)));
    });

    public void Hide() => Restart(ref sliding, async () =>
    {
        await Flow.All(MoveYTo(homeY + SlideDistance, GameSeconds(SlideSeconds), Ease.OutBack), FadeTo(0, GameSeconds(SlideSeconds)));
        Active = false;
    });

    public override void UpdateProgress(float width)
    {
        base.UpdateProgress(width);
        int lit = (int)(letters.Length * width / MaxProgressWidth);
        if (lit > LitLetters && WheelFx!.Active)
            UiSound.Play(BUZZ);
        LitLetters = lit;
        for (int index = 0; index < letters.Length; index++)
            letters[index].Active = index < lit;
    }

    public override void ShowArrival()
    {
        base.ShowArrival();
        SoundManager.I?.PlayVaried(METER);
    }

    private static Image Letter(int index) =>
        new(Meter.Letter(index)) { Position = new(-310 + LetterStep * index, -16), Active = false, With = [new Buzzing()] };
}
