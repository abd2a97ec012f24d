using Art;

namespace Server.Content;

/// <summary>
/// Makes the requested bundles, two at a time, since each takes much memory, or one if there is little. Machines come last, since each takes up to a
/// minute, and otherwise requests from this computer come first. A bundle keeps its place in the queue when its client disconnects, so that the next
/// request for it does not start at the end.
/// </summary>
internal sealed class BundleQueue(Func<string, Task> make)
{
    private static readonly int MaxParallel = ArtLibrary.HasLittleMemory ? 1 : 2;

    private static readonly HashSet<string> Machines = [.. Shipped.Machines.Select(machine => machine.bundleLabel)];

    private readonly Lock gate = new();
    private readonly Dictionary<string, TaskCompletionSource> requests = [];
    private readonly List<string> waiting = [];
    private readonly HashSet<string> localLabels = [];
    private int underWay;

    /// <summary>Adds a label to the queue, unless it is there already. The task completes when the label's bundle has been made.</summary>
    /// <param name="isLocal">Whether the request comes from this computer, so that the label moves ahead of those of other clients.</param>
    public Task Wait(string label, bool isLocal)
    {
        lock (gate)
        {
            if (!requests.TryGetValue(label, out var made))
            {
                requests[label] = made = new(TaskCreationOptions.RunContinuationsAsynchronously);
                waiting.Add(label);
            }
            if (isLocal)
                localLabels.Add(label);
            BeginNext();
            return made.Task;
        }
    }

    private void BeginNext()
    {
        while (underWay < MaxParallel && waiting.MinBy(PriorityOf) is { } label)
        {
            waiting.Remove(label);
            underWay++;
            _ = Task.Run(() => Make(label));
        }
    }

    /// <summary>Returns the sort key of a label. Labels with the same key keep the order of their requests.</summary>
    private (bool IsMachine, bool IsRemote) PriorityOf(string label) => (Machines.Contains(label), !localLabels.Contains(label));

    private async Task Make(string label)
    {
        var making = make(label);
        await making.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        lock (gate)
        {
            underWay--;
            localLabels.Remove(label);
            requests.Remove(label, out var made);
            made!.SetFromTask(making);
            BeginNext();
        }
    }
}
