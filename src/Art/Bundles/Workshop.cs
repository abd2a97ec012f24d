using System.Collections.Concurrent;

namespace Art;

/// <summary>One thread for each core, taking jobs strictly in the order in which they came.</summary>
internal static class Workshop
{
    private static readonly BlockingCollection<Task> Jobs = [];
    private static readonly Lock QueueLock = new();

    static Workshop()
    {
        for (int i = 0; i < Environment.ProcessorCount; i++)
            Background.Start(Work);
    }

    /// <summary>Nothing else gets in between the jobs of one call.</summary>
    public static Task<T[]> Run<T>(IEnumerable<Source> sources, Func<Source, T> job)
    {
        Task<T>[] tasks = [.. sources.Select(source => new Task<T>(() => job(source), TaskCreationOptions.RunContinuationsAsynchronously))];
        lock (QueueLock)
            Array.ForEach(tasks, Jobs.Add);
        return Task.WhenAll(tasks);
    }

    private static void Work()
    {
        Scratch.ReserveForThisThread();
        foreach (var job in Jobs.GetConsumingEnumerable())
            job.RunSynchronously();
    }
}
