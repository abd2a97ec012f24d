using Protocol.DailyQuests;
using Protocol.Models;
using Server.Claims;
using Server.Features;
using Server.Http;
using Server.Machines;
using Server.MiniGames;
using Server.Players;
using Server.Rewards;
using Server.Treasure;

namespace Server.Simulation;

/// <summary>Simulates the days of a player who takes every free gift, watches no ads, buys nothing, and spins on one machine after another.</summary>
internal sealed class SimulatedPlayer(Habit habit, ulong seed)
{
    private const int DieFaces = 6;

    private static readonly TimeSpan
        Spin = TimeSpan.FromSeconds(4), StayAtMachine = TimeSpan.FromMinutes(12), LookForGifts = TimeSpan.FromSeconds(30),
        FirstEvening = TimeSpan.FromMinutes(60), UsualVisit = TimeSpan.FromMinutes(25);

    private static readonly TimeSpan Noon = TimeSpan.FromHours(12.5), Evening = TimeSpan.FromHours(19);
    private static readonly DateOnly FirstDay = new(2030, 1, 1);
    private static readonly (string Game, Machine Rules)[] Machines = FindMachines();
    private static readonly Pack[] LottoDrum = Economy.Lotto.Balls();
    private static readonly AchievementStep[] Achievements = [.. Economy.Achievements.SelectMany(track => track.Steps)];

    private readonly SeededChance chance = new(seed);
    private readonly Dictionary<string, MachineState> states = [];
    private readonly Dictionary<string, DateTimeOffset> waits = [];
    private readonly AchievementRecord record = new();
    private readonly Player player = new()
    {
        Id = "", Name = "", Email = "", Kind = OauthTypes.Guest, Created = default, Coins = PlayerTable.WelcomeCoins + Economy.TutorialGift,
    };

    private DateTimeOffset now;
    private LoginMonth? month;
    private QuestDay quests = new(FirstDay, Levels.UnitAt(level: 1));
    private TreasureTrail trail = new();
    private long saved;
    private double gifts;
    private int spins;

    public LivedDay[] Live(int days) => [.. Enumerable.Range(0, days).Select(LiveThrough)];

    /// <summary>Gives a real player this one's level, coins, achievements, treasures, quests and machine states. For tests.</summary>
    public void CopyTo(PlayerCall call)
    {
        (call.Player.Level, call.Player.Experience) = (player.Level, player.Experience);
        call.Book(new("simulated-life", call.Now) { Stake = call.Player.Coins, Reward = player.Coins });
        Rewards.Achievements.Table.Save(call, record);
        DailyQuests.Table.Save(call, quests with { Day = call.Today.AddDays(-1) });
        PiggyBank.Save(call, saved);
        trail.Save(call);
        foreach (var (game, state) in states)
            StateTable.Save(call, game, state);
    }

    private static (string, Machine)[] FindMachines()
    {
        var casino = new Casino();
        return [.. Shipped.Machines.Select(row => (row.id, casino.Find(row.id)!))];
    }

    private LivedDay LiveThrough(int day)
    {
        var today = FirstDay.AddDays(day);
        now = today.Start() + (day == 0 ? Evening : Noon);
        (gifts, spins) = (0, 0);
        quests = quests.Next(today, player.Unit);
        CollectDailyGifts(today);

        var brokeAfter = Visit(day == 0 ? FirstEvening : UsualVisit);
        if (day > 0)
        {
            now = today.Start() + Evening;
            var later = Visit(UsualVisit);
            brokeAfter ??= later;
        }
        return new()
        {
            Level = player.Level,
            Balance = (double)player.Coins / player.Unit,
            PiggyBank = saved == 0 ? 0 : (double)PiggyBank.Contents(saved, player.Unit) / player.Unit,
            Spins = spins,
            Gifts = gifts,
            Quests = quests,
            BrokeAfter = brokeAfter,
        };
    }

    /// <returns>How long into the visit the player ran out of coins, with no gift left to collect. Null if that has not happened.</returns>
    private TimeSpan? Visit(TimeSpan length)
    {
        CollectGifts();
        if (habit.PreferredBet == null)
            return null;
        var start = now;
        while (now < start + length)
        {
            var (game, rules) = Machines[chance.Below(Machines.Length)];
            for (var leaving = now + StayAtMachine; now < leaving && now < start + length; now += Spin)
            {
                var state = states.GetValueOrDefault(game, rules.InitialState);
                if (habit.ChooseBet(player, last: state.Bet > 0 ? state.Bet : player.FirstBet()) is { } bet)
                    states[game] = PlayRound(game, rules, state, bet);
                else if (!CollectGifts())
                    return now - start;
                else
                    now += LookForGifts;
            }
            CollectGifts();
        }
        return null;
    }

    /// <summary>Plays one paid spin, and all free spins and bonus games that it triggers.</summary>
    private MachineState PlayRound(string game, Machine rules, MachineState state, long bet)
    {
        var style = rules.Plays[0] with { Bet = bet };
        do
        {
            var call = style.NextCall(rules, state);
            var outcome = rules.Step(state, call, chance);
            Settle(StepSettled.Of(game, rules, call, outcome));
            state = outcome.State;
        }
        while (state.Due() != Move.Spin);
        spins++;
        return state;
    }

    private void Settle(StepSettled step)
    {
        int levelBefore = player.Level;
        player.Coins += step.Win + player.GainExperience(step.Stake) - step.Stake;
        for (int level = levelBefore; level < player.Level; level++)
            Count(type => type == TypeQuest.LEVELUP_FROM ? 1 : 0);
        Count(type => DailyQuests.GainOf(step, type), step.Stake);
        record.Count(step);
        if (step.IsPaid)
            saved = PiggyBank.SavedAfter(step.Stake, saved, player.Unit);
    }

    private void Count(Func<string, long> gainOf, long stake = 0)
    {
        var before = quests;
        quests = before.Count(gainOf, stake);
        if (quests.Normal.Done == before.Normal.Done && quests.Big.Done == before.Big.Done)
            return;
        foreach (var quest in quests.CompletedSince(before))
        {
            player.Coins += quests.PrizeOf(quest);
            record.Quests++;
        }
    }

    private void CollectDailyGifts(DateOnly today)
    {
        month = LoginMonth.After(month, today, player.Unit);
        record.LoginDays++;
        Take(month.DayPrize);
        if (month.RewardDay == Economy.LoginDays.Length && month.MilestonesReached <= Economy.LoginMilestones.Length)
            Take(month.MilestonePrize(month.MilestonesReached));
        Take(DailyGift.Coins(player.Unit, Rank.Of(record.Points)));

        List<int> closed = [.. Enumerable.Range(1, Economy.BonusGifts)];
        for (int pick = 0; pick < Economy.BonusPicks; pick++)
        {
            int halves = closed[chance.Below(closed.Count)];
            closed.Remove(halves);
            Take(halves * player.Unit / 2);
        }
    }

    /// <returns>Whether there was any gift to collect.</returns>
    private bool CollectGifts()
    {
        double before = gifts;
        Open(Economy.BigChest);
        Open(Economy.MegaChest);
        if (trail.HasWheel)
        {
            Take(Economy.LuckyWheel[chance.Below(Economy.LuckyWheel.Length)] * player.Unit);
            trail = trail.AfterWheel();
        }
        if (trail.HasSuperSpin)
        {
            Take(PlaySuperSpin());
            trail = trail.AfterSuperSpin();
        }
        if (IsReady("lotto", Economy.LottoWait))
            Take(Economy.Lotto.GetBaseReward(player.Level) * LottoDrum[chance.Below(LottoDrum.Length)].Multiphy);
        if (IsReady("dice", Economy.DiceWait))
            Take((1 + chance.Below(DieFaces)) * Economy.DicePrize * player.Unit);
        if (IsReady("twin-match", Economy.TwinWait))
            Take(PlayTwinMatch());
        CollectAchievements();
        return gifts > before;
    }

    private void Open(Chest chest)
    {
        if (!IsReady(chest.Name, chest.Length))
            return;
        Take(chest.Prize * player.Unit);
        record.Chests++;
        Count(type => type == TypeQuest.COLLECT ? 1 : 0);
        if (chest.LeadsToWheel)
            trail = trail with { MegaChests = trail.MegaChests + 1 };
    }

    private long PlaySuperSpin()
    {
        var game = SuperSpinGame.Begin(player.Unit, chance);
        while (game.Board.HasRespinsLeft)
            game = game.Spin(chance);
        return game.Win;
    }

    private long PlayTwinMatch()
    {
        var board = TwinBoard.Deal(player.Unit, chance);
        while (true)
        {
            board = board.Turn(board.FaceDown()[0]); // the cards are shuffled, so the first is as good as any
            if (board.Prize() is { } prize)
                return prize;
        }
    }

    private void CollectAchievements()
    {
        record.Level = player.Level;
        foreach (var step in Achievements)
        {
            if (!step.IsReached(record) || !record.Claimed.TryAdd(step.Id, step.Coins(player.Unit)))
                continue;
            Take(record.Claimed[step.Id]);
            record.Points += step.Points;
        }
    }

    private bool IsReady(string name, TimeSpan wait)
    {
        if (waits.GetValueOrDefault(name) > now)
            return false;
        waits[name] = now + wait;
        return true;
    }

    private void Take(long coins)
    {
        player.Coins += coins;
        gifts += (double)coins / player.Unit;
    }
}
