namespace Server.Simulation;

/// <summary>What a simulation has found, and how sure that is.</summary>
public sealed class Measurement
{
    private readonly Tally[] batches;

    internal Measurement(Tally[] batches)
    {
        this.batches = batches;
        Array.ForEach(batches, Tally.Add);
    }

    public Tally Tally { get; } = new();

    /// <summary>The standard error of the return.</summary>
    public double Error => ErrorOf(tally => tally.Return);

    /// <summary>The standard error of any mean over rounds, from its spread among the batches.</summary>
    public double ErrorOf(Func<Tally, double> figure)
    {
        double mean = figure(Tally);
        double variance = batches.Sum(batch => Math.Pow(figure(batch) - mean, 2)) / (batches.Length - 1);
        return Math.Sqrt(variance / batches.Length);
    }
}
