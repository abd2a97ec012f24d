using Protocol.SlotGroup1;
using static Protocol.Models.NeonvistaModel;

namespace Slot.Machines.Neonvista;

/// <summary>What the server has paid for a throw, and the two faces that tell it.</summary>
/// <param name="Faces">None for a sum that two dice cannot show.</param>
public sealed record DiceResult(LargeNumber Pool, int Sum, LargeNumber TotalWin, int[] Faces)
{
    public static DiceResult From(Multiplier[] table, PoolBonusPlay paid, Random random)
    {
        int sum = Array.Find(table, entry => entry.Id == paid.Multiplier)?.MultiplierValue ?? SumThatWasPaid(paid);
        return new(paid.Amount, sum, paid.TotalWin, Split(sum, random));
    }

    private static int SumThatWasPaid(PoolBonusPlay paid) => paid.Amount > 0 ? (int)(long)(paid.TotalWin / paid.Amount) : 0;

    /// <summary>Chance lies in the sum alone, which the server has drawn. From seven on it is always told as a six and the rest.</summary>
    private static int[] Split(int sum, Random random)
    {
        if (sum is < LowestSum or > HighestSum)
            return [];
        int first = sum > DieFaces ? DieFaces : random.Next(1, sum);
        return [first, sum - first];
    }
}
