namespace Soak;

public enum Defect { Stuck, BalanceDifference, UntruePicture, MissedByPlayer, LeftBehind, ReportedFailure }

public sealed record Finding(Defect Defect, string Text);

/// <summary>Records what the player has done and seen, and the defects that were found.</summary>
internal sealed class PlayLog
{
    private const int Remembered = 40;

    private readonly Queue<string> latest = [];

    public SortedDictionary<string, int> Seen { get; } = new(StringComparer.Ordinal);

    public SortedDictionary<string, int> Done { get; } = new(StringComparer.Ordinal);

    public List<Finding> Findings { get; } = [];

    /// <summary>How many random actions the player has done.</summary>
    public int Steps { get; set; }

    /// <summary>How many periods of random actions have ended. A rest follows each.</summary>
    public int Periods { get; set; }

    /// <summary>How many seconds were played in <see cref="Stage.RealTime"/>, which also runs in pauses, over all starts of the program.</summary>
    public double Seconds { get; set; }

    /// <summary>A hash of all actions and their times. Two runs with the same course have the same one.</summary>
    public uint Fingerprint { get; private set; }

    public IEnumerable<string> Latest => latest;

    public void See(string what) => Seen[what] = Seen.GetValueOrDefault(what) + 1;

    public void Do(string what, object? detail = null)
    {
        Done[what] = Done.GetValueOrDefault(what) + 1;
        string line = $"{Seconds,10:0.00} s  [{GameState.Place}] {what} {detail}";
        foreach (char letter in line)
            Fingerprint = BitOperations.Crc32C(Fingerprint, letter);
        latest.Enqueue(line);
        if (latest.Count > Remembered)
            latest.Dequeue();
    }

    public void Report(Defect defect, string text)
    {
        if (!Findings.Contains(new(defect, text)))
            Findings.Add(new(defect, text));
    }
}
