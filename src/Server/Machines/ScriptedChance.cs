using System.Collections.Concurrent;

namespace Server.Machines;

/// <summary>A generator that returns the numbers added to it, and then random ones. For tests, and for replaying steps from the ledger.</summary>
public class ScriptedChance(ulong seed = 1) : IChance
{
    private readonly ConcurrentQueue<int> script = [];
    private readonly SeededChance otherwise = new(seed);

    public virtual int Remaining => script.Count;

    public void Add(params IEnumerable<int> draws)
    {
        foreach (int draw in draws)
            script.Enqueue(draw);
    }

    public int Below(int count)
    {
        if (!script.TryDequeue(out int draw))
            return otherwise.Below(count);
        return draw >= 0 && draw < count ? draw : throw new InvalidOperationException($"The scripted draw {draw} is not from 0 to {count - 1}.");
    }
}
