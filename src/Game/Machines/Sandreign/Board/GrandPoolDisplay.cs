using Protocol.SlotGroup2;
using Slot.Kit;
using static Protocol.SlotGroup2.Sandreign_Constants;
using static Protocol.SlotGroup2.Sandreign_FeatureState;

namespace Slot.Machines.Sandreign;

/// <summary>The grand over the reels: its bets, and the coins that the server has banked.</summary>
public sealed class GrandPoolDisplay : JackpotBoard
{
    public GrandPoolDisplay()
    {
        Format = AmountFormat.Full;
        Add(TextFor(GRAND, Text));
    }

    public TextSpriteRenderer Text { get; } = CreateText();

    public static TextSpriteRenderer CreateText() => new(SandreignArt.Digits.Pool) { MaxWidth = 380 };

    /// <summary>An answer that does not name the pool leaves it as it is.</summary>
    public void Take(BoardState answer, bool counts)
    {
        var values = answer.FeatureStates.Where(state => state.FeatureType == FEATURE_STATE_GRANDPOOL).SelectMany(state => state.Values);
        if (values.FirstOrDefault(value => value.Name == FEATURE_VALUE_GRAND_BONUS) is { } bonus)
            SetPool(bonus.Value, counts);
    }
}
