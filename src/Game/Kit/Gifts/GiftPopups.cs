namespace Slot.Kit;

/// <summary>Announces a run, and what each of its gifts pays.</summary>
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

    /// <summary>Right after the push.</summary>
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

/// <summary>One for all tiers. Of a tier that it has no pictures of, it tells only the amount.</summary>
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

    public string? ShownTier => partsOfTiers.Find(it => it.Part.Active).Tier?.Type;

    /// <summary>The largest tier has the greatest fanfare there is.</summary>
    protected internal override void Dress(string tier)
    {
        bool isLargest = tier == JackpotReelConfig.JackpotConfigs[0].Type;
        Sounds = isLargest ? usualSounds with { Entered = MainSoundDefine.AudioClip.GRAND_JACKPOT } : usualSounds;
        partsOfTiers.ForEach(it => it.Part.Active = it.Tier.Type == tier);
    }

    /// <summary>A part that each tier has in a look of its own.</summary>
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
