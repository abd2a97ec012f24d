using Server.Machines;
using Server.Players;

namespace Playtesting;

public static class LastBets
{
    /// <summary>Makes the machine open at the lowest bet, unless the player has played it before.</summary>
    public static Task LeaveAtLowestBet(this Sandbox sandbox, string gameId) => sandbox.Act(call =>
    {
        if ((sandbox.Options.Casino ?? new()).Find(gameId) is { } rules && StateTable.Load(call, gameId, rules, log: _ => { }).Bet == 0)
            StateTable.Save(call, gameId, rules.InitialState with { Bet = Levels.SmallestBet });
    });
}
