using Protocol.SlotGroup5;

namespace Slot.Kit;

/// <summary>Announces free spins, and what each gift pays during them.</summary>
public abstract class GiftFreeSpinPopup : FreeSpinPopup
{
    internal const float SwingSeconds = 0.25f;

    protected GiftFreeSpinPopup(PopupSounds sounds) : base(sounds)
    {
        CountUp = new();
        PressSeconds = SwingSeconds;
        WaitsForEntry = true;
    }

    public TextSprite GiftValueText { get; protected init; } = null!;

    /// <summary>Shows the number of free spins and the value of a gift. Call this right after the popup has been opened.</summary>
    public void SetFreeSpinText(int freeSpins, LargeNumber giftValue)
    {
        GiftValueText.SetAmount(giftValue, AmountFormat.Short(1));
        AssignData(freeSpins);
    }
}

public abstract class GiftRewardPopup : ResultFreeSpinPopup
{
    protected GiftRewardPopup(PopupSounds sounds) : base(sounds)
    {
        CountUp = new();
        PressSeconds = GiftFreeSpinPopup.SwingSeconds;
        WaitsForEntry = true;
    }
}

/// <summary>Shows a won jackpot of any tier. For a tier without pictures, it shows only the amount.</summary>
public abstract class GiftJackpotPopup : JackpotPopup
{
    private readonly List<(JackpotConfig Tier, Node Part)> partsOfTiers = [];
    private readonly PopupSounds usualSounds;

    protected GiftJackpotPopup(PopupSounds sounds) : base(sounds)
    {
        usualSounds = sounds;
        EndsLevel = true;
        PressSeconds = GiftFreeSpinPopup.SwingSeconds;
        WaitsForEntry = true;
        EntryMode = EntryMode.ZOOM;
        ExitMode = EntryMode.ZOOM;
    }

    /// <summary>The tier whose pictures are shown. Null if there are none of the current tier.</summary>
    public string? ShownTier => partsOfTiers.Find(it => it.Part.Active).Tier?.Type;

    /// <summary>Shows the pictures of this tier, and selects the sound that is played when the popup has opened.</summary>
    protected internal override void Dress(string tier)
    {
        Sounds = tier switch
        {
            JackpotConstants.GRAND => usualSounds with { Entered = MainSoundDefine.AudioClip.GRAND_JACKPOT },
            JackpotConstants.MAJOR => usualSounds with { Entered = MainSoundDefine.AudioClip.MAJOR_JACKPOT },
            JackpotConstants.MINOR => usualSounds with { Entered = MainSoundDefine.AudioClip.MINOR_JACKPOT },
            _ => usualSounds,
        };
        partsOfTiers.ForEach(it => it.Part.Active = it.Tier.Type == tier);
    }

    /// <summary>Creates the title board of each tier. The machine's hero is not on that of the largest, as he cheers beside it.</summary>
    protected Node TitleBoards(string usual, string withoutHero, Func<JackpotConfig, string> title) => ByTier(tier =>
        new Image(tier.Type == JackpotConstants.GRAND ? withoutHero : usual) { Children = [new Image(title(tier))] });

    /// <summary>Creates a part of the popup that looks different for each tier. Only the one of the current tier is shown.</summary>
    protected Node ByTier(Func<JackpotConfig, Node> create, Vector2 place = default)
    {
        var looks = new Node { Position = place };
        foreach (var tier in JackpotReelConfig.JackpotConfigs)
        {
            var part = create(tier);
            looks.Add(part);
            partsOfTiers.Add((tier, part));
        }
        return looks;
    }
}
