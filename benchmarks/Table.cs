using System.Diagnostics;

namespace Benchmarks;

/// <summary>The time that one call takes, and the memory that it allocates.</summary>
internal readonly record struct Cost(double Milliseconds, long Bytes)
{
    public override string ToString() => $"{(Milliseconds < 0.1 ? $"{Milliseconds * 1000:0.###} us" : $"{Milliseconds:0.00} ms")}, {Bytes} B";
}

internal sealed class Table
{
    private const int Rounds = 21;

    public void Row(string what, object measured, string goal = "") => Console.WriteLine($"| {what,-72} | {measured,-48} | {goal,-16} |");

    public static Cost Measure(int calls, Action action) => Compare(calls, action)[0];

    /// <summary>Returns the median cost of each action. They take turns, so that other work of the computer affects all alike.</summary>
    public static Cost[] Compare(int calls, params Action[] rivals)
    {
        var costs = Array.ConvertAll(rivals, _ => new List<Cost>());
        for (int round = 0; round < Rounds; round++)
            for (int rival = 0; rival < rivals.Length; rival++)
            {
                long bytes = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
                for (int i = 0; i < calls; i++)
                    rivals[rival]();
                double milliseconds = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
                costs[rival].Add(new(milliseconds / calls, (GC.GetAllocatedBytesForCurrentThread() - bytes) / calls));
            }
        return Array.ConvertAll(costs, rounds => rounds.OrderBy(cost => cost.Milliseconds).ElementAt(Rounds / 2));
    }
}
