namespace Slot.Kit;

/// <summary>Shows the popups of won jackpots one after the other. Does not change the balance.</summary>
public sealed class JackpotQueue(PopupController popups)
{
    private Flow? last;

    /// <summary>Ends when all jackpots that have been added so far have been shown.</summary>
    public Flow Shown => last ?? Flow.Done;

    /// <summary>Adds a jackpot to the queue. Ends when its popup has closed. The caller does not have to await this.</summary>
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
            popup.Celebrate(tier);
            popups.Push(popup, playAudio: false);
            popup.AssignData(amount);
            await popup.Closed;
        }
    }
}
