using Server.Rewards;

namespace Playtesting;

public static class PiggyBankStaging
{
    /// <summary>Sets the coins in the player's piggy bank, on the server. The game shows them after its next request for the piggy bank.</summary>
    public static void FillPiggyBank(this Sandbox sandbox, long coins) => sandbox.Act(call => PiggyBank.Save(call, coins)).Wait();
}
