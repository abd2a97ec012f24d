using System.Diagnostics;
using Server.Machines;
using Server.Simulation;

namespace Server.Commands;

internal static class SimulateCommand
{
    private const int Purse = 100, LongestSession = 5000, SessionCount = 4000;
    private const ulong Seed = 1;

    /// <summary>So many standard errors to each side hold the true value 19 times in 20.</summary>
    private const double Confidence = 1.96;

    public static void Run(string name, string spinsText)
    {
        var machines = new Casino().Machines.ToDictionary(known => known.Model.Name, StringComparer.OrdinalIgnoreCase);
        if (!machines.TryGetValue(name, out var machine))
            throw new CommandException($"There is no machine '{name}'. There are: {string.Join(", ", machines.Keys)}");
        if (!uint.TryParse(spinsText, out uint spins) || spins == 0)
            throw new CommandException($"SPINS must be a whole number from 1 to {uint.MaxValue}.");

        var watch = Stopwatch.StartNew();
        var (tally, error) = Simulator.Measure(machine, spins, Seed);
        double seconds = watch.Elapsed.TotalSeconds;
        int[] lasted = Simulator.Sessions(machine, Purse, LongestSession, SessionCount, Seed);

        var model = machine.Model;
        Line(model.Name, $"version {model.Version}, {tally.Rounds:N0} paid spins in {seconds:F1} s on {Environment.ProcessorCount} cores");
        Line("return", $"{tally.Return:P3} +- {Confidence * error:P3} (95 % sure); the model promises {model.Figures.Return:P1}");
        foreach (var (part, figures) in tally.Parts.OrderByDescending(part => part.Value.Return))
            Line($"  {part}", $"{figures.Return:P3}, 1 in {figures.OneIn:F1} spins, {figures.Return * figures.OneIn:F1} bets each time");
        Line("hit rate", $"{tally.HitRate:P2} win something, {tally.BetReturnedRate:P2} at least the bet");
        Line("spread", $"{tally.Spread:F2} bets a spin; the largest win was {tally.Largest:F0} bets");
        Line($"{Purse} bets last", $"1 session in 10 ends by {lasted[SessionCount / 10]} spins, half by {lasted[SessionCount / 2]}; "
            + $"{(double)lasted.Count(length => length == LongestSession) / SessionCount:P0} reach {LongestSession}");
    }

    private static void Line(string what, string figures) => Console.WriteLine($"{what,-16}{figures}");
}
