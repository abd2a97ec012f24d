using Server.Rewards;

namespace Playtesting;

public static class PiggyBankStaging
{
    /// <summary>On the server. The game hears of it when it next asks.</summary>
    public static void FillPiggyBank(this Sandbox sandbox, long coins) =>
        sandbox.Server.ActFor(UserService.UserData.Id, call => PiggyBank.Save(call, coins)).Wait();
}
