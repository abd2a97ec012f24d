using Protocol.Models;

namespace Server.Machines.Rules;

/// <summary>A jackpot as it is paid.</summary>
/// <param name="PoolLeft">What the state keeps as its pool.</param>
public sealed record JackpotWin(JackpotModel Jackpot, long Prize, long FromPool, long PoolLeft)
{
    public long Total => Prize + FromPool;

    public PartWin[] Parts => Jackpot.TakesPool
        ? [PartWin.Prize(Jackpot.Name, Prize), PartWin.Prize(PartFigures.Pool, FromPool)]
        : [PartWin.Prize(Jackpot.Name, Prize)];
}

/// <summary>A pool is the player's own and banks coins, so what was saved at a low bet is worth no more at a high one.</summary>
public static class Jackpots
{
    /// <summary>Most round odds divide it, and for the others the rounding is far below what can be measured.</summary>
    private const int Tickets = 1_512_000_000;

    /// <summary>What a stake adds to the pool.</summary>
    public static long PoolShareOf(this MachineModel model, long stake) => stake * model.PoolPerMille / 1000;

    /// <summary>One draw among the jackpots that have odds. Null for none.</summary>
    /// <param name="times">
    /// Multiplies every chance. A jackpot behind a meter pays at the present bet, so it takes the bets that filled the meter, divided by
    /// the present bet. Where the chances add up to more than 1, the smallest jackpots give way.
    /// </param>
    public static JackpotModel? DrawJackpot(this MachineModel model, IChance draw, double times = 1)
    {
        double ticket = draw.Below(Tickets);
        for (int tier = model.Jackpots.Length - 1; tier >= 0; tier--)
            if (model.Jackpots[tier] is { OneIn: > 0 } jackpot && (ticket -= times * Tickets / jackpot.OneIn) < 0)
                return jackpot;
        return null;
    }

    /// <summary>The jackpot that a symbol shows, or null.</summary>
    public static JackpotModel? JackpotOf(this MachineModel model, int symbol) => Array.Find(model.Jackpots, jackpot => jackpot.Symbol == symbol);

    public static JackpotWin Pay(this JackpotModel jackpot, long bet, long pool = 0)
    {
        long taken = jackpot.TakesPool ? pool : 0;
        return new(jackpot, checked(jackpot.Bets * bet), taken, pool - taken);
    }
}
