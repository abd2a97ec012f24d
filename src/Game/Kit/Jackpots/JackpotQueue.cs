namespace Slot.Kit;

/// <summary>Tells of a jackpot. A machine has one for each tier, or one that dresses for each.</summary>
public abstract class JackpotPopup(PopupSounds sounds) : AmountPopup("COLLECT", sounds)
{
    /// <summary>Null for a popup that serves all tiers.</summary>
    public string? Tier { get; init; }

    /// <summary>Called before each push: the place for a tier's title and sound.</summary>
    protected internal virtual void Dress(string tier) { }
}

/// <summary>Shows jackpots one after the other, however many cells pay one at the same moment. It moves no coins.</summary>
public sealed class JackpotQueue(PopupController popups)
{
    private Flow? last;

    /// <summary>Is over when all jackpots so far have been shown.</summary>
    public Flow Shown => last ?? Flow.Done;

    /// <summary>Is over when this jackpot's popup has closed. It is shown whether or not anybody waits for that.</summary>
    public Flow Show(string tier, LargeNumber amount)
    {
        var popup = popups.GetViews<JackpotPopup>().FirstOrDefault(it => (it.Tier ?? tier) == tier)
            ?? throw new InvalidOperationException($"The machine has no popup for the jackpot {tier}");
        return last = popups.Meanwhile(ShowAfter(last));

        async Flow ShowAfter(Flow? before)
        {
            if (before is { IsOver: false })
                await popups.Until(() => before.IsOver);
            popup.Dress(tier);
            popups.Push(popup, playAudio: false);
            popup.AssignData(amount);
            await popup.Closed;
        }
    }
}
