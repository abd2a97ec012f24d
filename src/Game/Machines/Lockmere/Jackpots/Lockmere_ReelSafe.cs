using SkiaSharp;
using Slot.Kit;
using Slot.Reels;
using static Slot.Kit.ScreenPlace;
using static Slot.Machines.Lockmere.LockmereArt;
using static Slot.Machines.Lockmere.LockmereSoundDefine.AudioClip;

namespace Slot.Machines.Lockmere;

/// <summary>Shows each spin's jackpot draw as a safe with six random digits, which turn green for a jackpot, and red otherwise.</summary>
public sealed class Lockmere_ReelSafe : JackpotDraw
{
    private const int CodeLength = 6;
    private const float DigitsApart = 54, GreenSeconds = 0.2f, UnlockSeconds = 2, SecondsToOpen = 0.95f;

    private readonly Skeleton door = new(Jackpot.Safe) { Position = At(1650, 584) };
    private readonly SymbolJackpot symbolJackpot = new(placeInSafe: At(1626, 574));
    private readonly TextSpriteRenderer[] digits = [.. Enumerable.Range(0, CodeLength).Select(Digit)];
    private readonly Node code;
    private bool isRolling, isCutShort;

    public Lockmere_ReelSafe()
    {
        Order = BoardOrder.Frame;
        door.Loop("Idle");
        code = new() { Children = [.. digits] };
        Children =
        [
            door,
            new Image(Scenery.Loot) { Position = At(1660, 856) },
            new Image(Jackpot.Display) { Position = At(1650, 322), Children = [code] },
            symbolJackpot,
        ];
    }

    public override string? ShownTier => symbolJackpot.ShownTier;

    public IReadOnlyList<TextSpriteRenderer> Code => digits;

    /// <summary>Ends the safe's opening early, so that the spin can continue.</summary>
    public void PlayAnimAndFx() => isCutShort = true;

    protected override void OnUpdate()
    {
        if (!isRolling || Stage.GameTime.Delta == 0)
            return;
        foreach (var digit in digits)
            digit.SetText([(char)('0' + RandomDraw.Between(0, 10))]);
    }

    protected override void OnSpin()
    {
        symbolJackpot.Active = false;
        door.Loop("Dial");
        code.Active = true;
        Colour(SKColors.White);
        isRolling = true;
        isCutShort = false;
    }

    protected override Flow Reveal(string? wonTier)
    {
        isRolling = false;
        Colour(wonTier == null ? SKColors.Red : SKColors.Lime);
        door.Loop("Idle");
        return wonTier == null ? Flow.Done : Flow.First(Unlock(wonTier), Until(() => isCutShort));
    }

    private async Flow Unlock(string wonTier)
    {
        await code.PunchScale(0.15f, GameSeconds(GreenSeconds), vibrato: 2);
        SoundManager.I?.PlayInCacheAudioClip(OPEN_SAFE);
        door.SetAnimation(0, "Unlock", loop: false);
        await GameSeconds(SecondsToOpen);
        code.Active = false;
        if (JackpotReelConfig.GetJackpotConfig(wonTier) is { } tier)
            symbolJackpot.Show(tier);
        using var shown = new Scope(symbolJackpot.ReturnToSafe);
        Won.Raise(wonTier);
        await GameSeconds(UnlockSeconds - SecondsToOpen);
    }

    private static TextSpriteRenderer Digit(int place) => new(Digits.Code, "0") { X = (place - (CodeLength - 1) / 2f) * DigitsApart };

    private void Colour(SKColor colour)
    {
        foreach (var digit in digits)
            digit.Tint = colour;
    }
}
