using Art;

namespace Server.Content;

/// <summary>
/// Makes the requested bundles, two at a time, since each takes much memory, or one if there is little. Requests from this computer come first. A
/// bundle keeps its place in the queue when its client disconnects, so that the next request for it does not start at the end.
/// </summary>
internal sealed class BundleQueue(Func<string, Task> make)
{
    private static readonly int MaxParallel = ArtLibrary.HasLittleMemory ? 1 : 2;

    private readonly Lock gate = new();
    private readonly Dictionary<string, TaskCompletionSource> requests = [];
    private readonly List<string> localLabels = [], remoteLabels = [];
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
                remoteLabels.Add(label);
            }
            if (isLocal && remoteLabels.Remove(label))
                localLabels.Add(label);
            BeginNext();
            return made.Task;
        }
    }

    private void BeginNext()
    {
        while (underWay < MaxParallel && (localLabels.Count > 0 ? localLabels : remoteLabels) is [var label, ..] queue)
        {
            queue.RemoveAt(0);
            underWay++;
            _ = Task.Run(() => Make(label));
        }
    }

    private async Task Make(string label)
    {
        var making = make(label);
        await making.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        lock (gate)
        {
            underWay--;
            requests.Remove(label, out var made);
            made!.SetFromTask(making);
            BeginNext();
        }
    }
}
