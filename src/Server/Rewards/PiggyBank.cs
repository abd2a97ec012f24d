using Server.Features;
using Server.Http;

namespace Server.Rewards;

/// <summary>Saves a share of each paid stake. The house gives it, on top of the machines' return.</summary>
internal sealed class PiggyBank(Api api) : ServerFeature, IListener<StepSettled>
{
    public static KittyBank Of(PlayerCall call)
    {
        long saved = Saved(call);
        return new() { kittyBank = saved, isMaxedOut = saved >= Capacity(call) };
    }

    /// <returns>What was in it. The caller books it.</returns>
    public static long Empty(PlayerCall call)
    {
        long saved = Saved(call);
        Save(call, 0);
        return saved;
    }

    public static void Save(PlayerCall call, long coins) =>
        call.Store.Run($"INSERT OR REPLACE INTO piggy_banks (player, coins) VALUES ({call.Player.Id}, {coins})");

    public override void Map() => api.SignedIn(HttpMethods.Get, Paths.GET_KITTY_BANK, call =>
    {
        var bank = Of(call);
        return new KittyBankData { kittyBank = bank.kittyBank, isMaxOut = bank.isMaxedOut };
    });

    public override GetListData AddToList(PlayerCall call, GetListData list) => list with { KittyBank = Of(call) };

    public void On(PlayerCall call, StepSettled step)
    {
        if (!step.IsPaid)
            return;
        long share = step.Stake * Economy.PiggyBankPercent / 100, capacity = Capacity(call);
        call.Store.Run($"""
            INSERT INTO piggy_banks (player, coins) VALUES ({call.Player.Id}, min({share}, {capacity}))
            ON CONFLICT (player) DO UPDATE SET coins = min(coins + {share}, {capacity})
            """);
    }

    private static long Capacity(PlayerCall call) => Economy.PiggyBankCapacity * call.Player.Unit;

    private static long Saved(PlayerCall call) =>
        call.Store.First($"SELECT coins FROM piggy_banks WHERE player = {call.Player.Id}", row => row.GetInt64(0));
}
