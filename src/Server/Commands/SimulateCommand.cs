using System.Diagnostics;
using Server.Machines;
using Server.Simulation;

namespace Server.Commands;

internal static class SimulateCommand
{
    private const int Purse = 100, MaxSessionSpins = 5000, SessionCount = 4000;
    private const ulong Seed = 1;

    /// <summary>The half width of a 95 % confidence interval, in standard errors.</summary>
    private const double Confidence = 1.96;

    /// <param name="play">The beginning of the name of the play style to measure. If empty, all styles are measured.</param>
    public static void Run(string name, string spinsText, string play = "")
    {
        var machines = new Casino().Machines.ToDictionary(known => known.Model.Name, StringComparer.OrdinalIgnoreCase);
        if (!machines.TryGetValue(name, out var machine))
            throw new CommandException($"Unknown machine '{name}'. Machines: {string.Join(", ", machines.Keys)}");
        if (!uint.TryParse(spinsText, out uint spins) || spins == 0)
            throw new CommandException($"SPINS must be a whole number from 1 to {uint.MaxValue}.");

        var styles = Array.FindAll(machine.Plays, style => style.Name.StartsWith(play, StringComparison.OrdinalIgnoreCase));
        if (styles is [])
            throw new CommandException($"Unknown play style '{play}'. Styles: {string.Join(", ", machine.Plays.Select(style => $"'{style.Name}'"))}");

        foreach (var style in styles)
            Measure(machine, style, spins);

        int[] lasted = Simulator.Sessions(machine, Purse, MaxSessionSpins, SessionCount, Seed);
        Line($"{Purse} bets last", $"1 session in 10 ends by {lasted[SessionCount / 10]} spins, half by {lasted[SessionCount / 2]}; "
            + $"{(double)lasted.Count(length => length == MaxSessionSpins) / SessionCount:P0} reach {MaxSessionSpins}");
    }

    private static void Measure(Machine machine, PlayStyle style, long spins)
    {
        var watch = Stopwatch.StartNew();
        var measured = Simulator.Measure(machine, style, spins, Seed);
        var tally = measured.Tally;
        var model = machine.Model;

        Line(model.Name, $"version {model.Version}, play style '{style.Name}', {tally.Rounds:N0} paid spins in {watch.Elapsed.TotalSeconds:F1} s");
        Line("return", $"{tally.Return:P3} +- {Confidence * measured.StandardError:P3} (95 % sure); the model promises {model.Figures.Return:P1}");
        foreach (var (part, figures) in tally.Parts.OrderByDescending(part => part.Value.Return))
        {
            double error = Confidence * measured.StandardErrorOfReturn(batch => batch.ReturnOf(part));
            Line($"  {part}", $"{figures.Return:P3} +- {error:P3}, 1 in {figures.OneIn:F1} spins, {figures.Return * figures.OneIn:F1} stakes each");
        }
        Line("hit rate", $"{tally.HitRate:P2} win something, {tally.BetReturnedRate:P2} at least the stake");
        Line("std deviation", $"{tally.StandardDeviation:F2} stakes a spin; the largest win was {tally.Largest:F0} stakes");
    }

    private static void Line(string what, string figures) => Console.WriteLine($"{what,-16}{figures}");
}
