using Protocol.SlotGroup2;
using Slot.Kit;
using static Protocol.SlotGroup2.Sandreign_Constants;
using static Protocol.SlotGroup2.Sandreign_FeatureState;

namespace Slot.Machines.Sandreign;

/// <summary>Shows the grand jackpot above the reels: a multiple of the bet, plus the prize pool.</summary>
public sealed class GrandPoolDisplay : JackpotBoard
{
    public GrandPoolDisplay()
    {
        Format = AmountFormat.Full;
        Add(TextFor(GRAND, Text));
    }

    public TextSpriteRenderer Text { get; } = CreateText();

    public static TextSpriteRenderer CreateText() => new(SandreignArt.Digits.Pool) { MaxWidth = 380 };

    /// <summary>Updates the prize pool from a response of the server. If the response does not contain it, nothing changes.</summary>
    /// <param name="counts">Whether the amount counts up to a larger pool, instead of changing immediately.</param>
    public void UpdatePool(BoardState response, bool counts)
    {
        var values = response.FeatureStates.Where(state => state.FeatureType == FEATURE_STATE_GRANDPOOL).SelectMany(state => state.Values);
        if (values.FirstOrDefault(value => value.Name == FEATURE_VALUE_GRAND_BONUS) is { } bonus)
            SetPool(bonus.Value, counts);
    }
}
