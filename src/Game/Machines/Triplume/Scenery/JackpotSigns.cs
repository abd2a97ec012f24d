using Protocol.Models;
using Protocol.SlotGroup10;
using Slot.Kit;
using Slot.Reels;
using static Protocol.SlotGroup10.JackpotConstants;
using static Slot.Kit.ScreenPlace;
using static Slot.Machines.Triplume.TriplumeArt;

namespace Slot.Machines.Triplume;

/// <summary>Four signs of bulbs with what the jackpots pay.</summary>
public abstract class JackpotSigns : JackpotBoard
{
    private Dictionary<string, int> rates = [];

    public void SetJackpotRushData(JackpotPrize prize)
    {
        rates = new() { [MINI] = prize.Mini, [MINOR] = prize.Minor, [MAJOR] = prize.Major, [GRAND] = prize.Grand };
        SetTiers(rates.Select(static rate => new JackpotModel(rate.Key, rate.Value, TakesPool: true)));
    }

    /// <summary>What a tier pays, beside the pool.</summary>
    public int BetsOf(string tier) => rates[tier];

    protected Image AddSign(string tier, Vector2 place, float scale = 1)
    {
        var amount = TextFor(tier, new(Digits.Jackpot) { Y = -13, MaxWidth = 196 });
        var sign = new Image(Jackpot.Board(tier)) { Position = place, Scale = scale, Children = [amount] };
        Add(sign);
        return sign;
    }
}

/// <summary>The signs over the drums.</summary>
public sealed class Triplume_JackpotRushDisplay : JackpotSigns
{
    private const float SecondsToCount = 0.5f, SecondsInFastPlay = 0.2f;

    public Triplume_JackpotRushDisplay()
    {
        Order = BoardOrder.Frame + 1;
        foreach (var (index, tier) in Tiers.Index())
            AddSign(tier, At(591 + 246 * index, 294));
    }

    /// <summary>Lets the pool grow with a spin's result.</summary>
    public void Grow(LargeNumber pool, bool isFast)
    {
        CountSeconds = isFast ? SecondsInFastPlay : SecondsToCount;
        SetPool(pool);
    }
}
