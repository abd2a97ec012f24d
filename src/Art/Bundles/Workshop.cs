using System.Collections.Concurrent;

namespace Art;

/// <summary>
/// One thread for each core, taking jobs strictly in the order in which they came. They are not the pool's threads, so a
/// server in the same process goes on answering while they paint.
/// </summary>
internal static class Workshop
{
    private static readonly BlockingCollection<Task> Jobs = [];
    private static readonly Lock QueueLock = new();

    static Workshop()
    {
        for (int i = 0; i < Environment.ProcessorCount; i++)
            new Thread(Work) { IsBackground = true, Name = "Art", Priority = ThreadPriority.BelowNormal }.Start();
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
        foreach (var job in Jobs.GetConsumingEnumerable())
            job.RunSynchronously();
    }
}
