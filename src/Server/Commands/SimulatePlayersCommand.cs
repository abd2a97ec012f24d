using System.Diagnostics;
using Server.Machines;
using Server.Players;
using Server.Rewards;
using Server.Shop;
using Server.Simulation;

namespace Server.Commands;

/// <summary>Simulates players over many days, and prints tables that show whether gifts, levels, quests and prices fit together.</summary>
internal static class SimulatePlayersCommand
{
    private const int PlayersOfEachKind = 400, MaxDays = 3650;

    private static readonly int[] DaysOfInterest = [1, 2, 7, 30, 90, 365];

    public static void Run(string daysText, string seedText = "1")
    {
        if (!int.TryParse(daysText, out int days) || days is < 1 or > MaxDays)
            throw new CommandException($"DAYS must be a whole number from 1 to {MaxDays}.");
        if (!uint.TryParse(seedText, out uint seed))
            throw new CommandException($"SEED must be a whole number from 0 to {uint.MaxValue}.");

        var watch = Stopwatch.StartNew();
        var lives = Habit.All.ToDictionary(habit => habit.Name, habit => Live(habit, days, seed));
        int[] shown = [.. DaysOfInterest.Where(day => day <= days)];
        Console.WriteLine($"""
            {PlayersOfEachKind} players of each kind for {days} days, in {watch.Elapsed.TotalSeconds:F0} s. Figures of a day are medians.
            They play for an hour on the first evening, and later twice a day for 25 minutes. They take every free gift, but
            watch no video and buy nothing. U is the third highest bet of a player's level. Most prizes are multiples of it.
            """);

        string[] dayNames = [.. shown.Select(day => $"day {day}")];
        Print("Level and balance", [.. dayNames, "out of coins and gifts"], lives, players =>
            [.. shown.Select(day => DescribeWealth(OnDay(players, day))), DescribeWaiting(players)]);
        Print("Paid spins, and gifts in U", dayNames, lives, players => [.. shown.Select(day => DescribePlay(OnDay(players, day)))]);
        Print($"Quests done a day on average, of {Economy.NormalQuests.Length + Economy.BigQuests.Length}", dayNames, lives, players =>
            [.. shown.Select(day => $"{OnDay(players, day).Average(it => it.QuestsDone):0.0}")]);
        Print("Quests done, on % of days", [.. Economy.NormalQuests.Concat(Economy.BigQuests).Select(DescribeQuest)], lives,
            players => [.. SharesDone(players, Economy.NormalQuests, day => day.Normal), .. SharesDone(players, Economy.BigQuests, day => day.Big)]);

        var buyers = lives[Habit.Ordinary.Name];
        var coins = Economy.Products.Where(product => product.Goods != Goods.NoAds);
        Print("What a dollar buys, in U", dayNames, coins.ToDictionary(product => $"{product.Id}, ${product.ListPrice}"), product =>
            [.. shown.Select(day => $"{UnitsIn(product, OnDay(buyers, day)) / (double)product.ListPrice:0.0}")]);
        double[] returned = ReturnOfStakes();
        Console.WriteLine($"""

            Of 100 coins staked, at most {returned.Sum():0.#} come back in the long run:
            {returned[0]:0.#} from the machines, {returned[1]:0.#} for levels, {returned[2]} for videos, and {returned[3]:0.#} in the piggy bank.
            """);
    }

    /// <summary>
    /// Returns how many of 100 coins staked come back at most: from the machines, for levels, for videos, and in the piggy bank. Gifts with a wait are
    /// left out: higher stakes do not bring more of them.
    /// </summary>
    public static double[] ReturnOfStakes()
    {
        double machines = 100 * new Casino().Machines.Max(machine => machine.Model.Figures.Return);
        double levels = 100.0 * Levels.FirstLevelReward / Levels.ExperienceToFinish(level: 1);
        int bonus = Economy.Products.Where(product => product.Goods != Goods.Coins).Max(product => product.BonusPercent);
        return [machines, levels, Economy.AdCreditPercent, Economy.PiggyBankPercent * (100 + bonus) / 100.0];
    }

    private static LivedDay[][] Live(Habit habit, int days, uint seed)
    {
        var players = new LivedDay[PlayersOfEachKind][];
        Simulator.OnAllCores(players.Length, player => players[player] = new SimulatedPlayer(habit, Simulator.SeedOf(seed, player)).Live(days));
        return players;
    }

    private static string DescribeWealth(LivedDay[] day) => $"level {Median(day, it => it.Level):0}, {Median(day, it => it.Balance):N0} U";

    private static string DescribePlay(LivedDay[] day) => $"{Median(day, it => it.Spins):0}, {Median(day, it => it.Gifts):0} U";

    private static string DescribeWaiting(LivedDay[][] players)
    {
        double share = ShareOf(players, day => day.BrokeAfter != null);
        double firstEvening = Median(OnDay(players, 1), day => day.BrokeAfter?.TotalMinutes ?? double.PositiveInfinity);
        return $"on {share:0.#} of 100 days" + (double.IsFinite(firstEvening) ? $"; on the first evening after {firstEvening:0} minutes" : "");
    }

    private static IEnumerable<string> SharesDone(LivedDay[][] players, Quest[] chain, Func<QuestDay, ChainProgress> progress) =>
        chain.Select((_, index) => $"{ShareOf(players, day => progress(day.Quests).Done > index):0}");

    private static string DescribeQuest(Quest quest) => $"{quest.Type} {quest.Goal}{(quest.CountedIn == Protocol.DailyQuests.Unit.COIN ? " U" : "")}";

    private static double UnitsIn(Product product, LivedDay[] day) =>
        (product.Goods == Goods.Coins ? product.Units : Median(day, it => it.PiggyBank)) * (100 + product.BonusPercent) / 100;

    private static LivedDay[] OnDay(LivedDay[][] players, int day) => Array.ConvertAll(players, days => days[day - 1]);

    private static double Median(LivedDay[] day, Func<LivedDay, double> figure) => day.Select(figure).Order().ElementAt(day.Length / 2);

    private static double ShareOf(LivedDay[][] players, Func<LivedDay, bool> condition) =>
        100 * players.Average(days => (double)days.Count(condition) / days.Length);

    private static void Print<T>(string title, string[] columns, Dictionary<string, T> rows, Func<T, string[]> cellsOf)
    {
        Console.WriteLine();
        PrintRow(title, columns);
        foreach (var (name, row) in rows)
            PrintRow(name, cellsOf(row));
    }

    private static void PrintRow(string name, string[] cells) =>
        Console.WriteLine($"{name,-37}{string.Concat(cells.Select(cell => $"{cell,-23}"))}".TrimEnd());
}
