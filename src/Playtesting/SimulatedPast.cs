using Server.Simulation;

namespace Playtesting;

public static class SimulatedPast
{
    /// <summary>
    /// Gives the signed-in player what somebody has who has played for this many days: a level, coins, achievements, treasures, and a state on each
    /// machine. The game shows the level and the coins immediately, and the rest after its next requests.
    /// </summary>
    /// <param name="seed">The same seed always gives the same past.</param>
    public static void LiveThrough(this Sandbox sandbox, int days, int seed)
    {
        var player = new SimulatedPlayer(Habit.Ordinary, (ulong)seed);
        player.Live(days);
        UserRecord? record = null;
        sandbox.Act(call =>
        {
            player.CopyTo(call);
            record = call.UserRecord();
        }).Wait();
        UserService.UserData.LoadData(record, syncCoinDisplay: true);
    }
}
