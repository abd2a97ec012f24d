using Protocol.DailyQuests;
using Server.Features;
using Server.Http;
using Server.Machines;

namespace Playtesting;

/// <summary>Makes the server count play that has not taken place, for quests and achievements. The game receives only pushes.</summary>
public sealed class RewardStaging(Sandbox sandbox)
{
    private const long AnyGoal = 1_000_000_000_000;

    /// <summary>Raises the event that a type of quest counts, this many times. By default, one time completes any quest that counts coins.</summary>
    public void Do(string typeQuest, int times = 1, long coins = AnyGoal) => Act(call =>
    {
        for (int time = 0; time < times; time++)
            Raise(call, typeQuest, coins);
    });

    /// <summary>Lets days pass on the server's clock and the game's.</summary>
    public void AdvanceDays(int days) => sandbox.Time.Advance(TimeSpan.FromDays(days));

    /// <summary>Advances the clock to noon on the first day of the next month.</summary>
    public void BeginMonth()
    {
        var now = sandbox.Time.GetUtcNow();
        sandbox.Time.Advance(new DateTimeOffset(now.Year, now.Month, 1, 12, 0, 0, TimeSpan.Zero).AddMonths(1) - now);
    }

    private static void Raise(PlayerCall call, string typeQuest, long coins)
    {
        if (typeQuest == TypeQuest.COLLECT)
            call.Raise(new ChestOpened());
        else if (typeQuest == TypeQuest.LEVELUP_FROM)
            call.Raise(new LevelGained(call.Player.Level));
        else
            call.Raise(new StepSettled("staged", Move.Spin)
            {
                Bet = 1,
                Stake = typeQuest switch { TypeQuest.SPIN => 1, TypeQuest.BET => coins, _ => 0 },
                Win = typeQuest == TypeQuest.WIN_COIN ? coins : 0,
                Celebrated = 0,
                Rank = typeQuest == TypeQuest.BIGWIN ? WinType.BIG_WIN : default,
                FeaturesStarted = typeQuest == TypeQuest.USEBONUS ? 1 : 0,
            });
    }

    private void Act(Action<PlayerCall> act) => sandbox.Act(act).GetAwaiter().GetResult();
}
