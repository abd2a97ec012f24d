namespace Soak;

/// <summary>What the game looked like when a defect was found: the end of its log, where the player was, and the path of a screenshot.</summary>
internal sealed record Evidence(string[] Log, string Place, string Picture);

/// <summary>The result of a long play, with the report as its text.</summary>
public sealed class Result
{
    private readonly int seed, daysPlayed;
    private readonly PlayLog playLog;
    private readonly TimeSpan took;
    private readonly Evidence? evidence;

    internal Result(int seed, int daysPlayed, string figures, PlayLog playLog, TimeSpan took, Evidence? evidence)
    {
        this.seed = seed;
        this.daysPlayed = daysPlayed;
        Figures = figures;
        this.playLog = playLog;
        this.took = took;
        this.evidence = evidence;
    }

    /// <summary>The report's lines on how much has been played.</summary>
    public string Figures { get; }

    public IReadOnlyList<Finding> Findings => playLog.Findings;

    public bool IsClean => Findings.Count == 0;

    public uint Fingerprint => playLog.Fingerprint;

    /// <summary>The path of the screenshot that was taken at a defect, or null if there was none.</summary>
    public string? Picture => evidence?.Picture;

    /// <summary>The path of the file to which the report is written after a defect, or null if there was none.</summary>
    public string? Report => Path.ChangeExtension(Picture, ".txt");

    public override string ToString() => string.Join('\n',
    [
        $"seed                 {seed} (fingerprint {Fingerprint:x8})",
        $"player               {(daysPlayed == 0 ? "new" : $"has played for {daysPlayed} days")}",
        $"time                 {playLog.Seconds / 3600:0.0} h of play in {took.TotalSeconds:0} s",
        Figures,
        $"also seen            {List(playLog.Seen)}",
        $"done                 {List(playLog.Done)}",
        $"stuck states         {Count(Defect.Stuck)}",
        $"balance differences  {Count(Defect.BalanceDifference)}",
        $"untrue pictures      {Count(Defect.UntruePicture)}",
        $"missed by the player {Count(Defect.MissedByPlayer)}",
        $"objects left behind  {Count(Defect.LeftBehind)}",
        $"failures reported    {Count(Defect.ReportedFailure)}",
        .. Findings.Select(finding => $"{finding.Defect}: {finding.Text}"),
        .. evidence == null ? [] : Describe(evidence),
    ]);

    private static string List(SortedDictionary<string, int> counts) => string.Join(", ", counts.Select(it => $"{it.Key} ({it.Value})"));

    private string[] Describe(Evidence found) =>
    [
        "The last actions:", .. playLog.Latest,
        "The end of the log:", .. found.Log,
        $"The screenshot, taken at [{found.Place}]: {found.Picture}",
        $"This report is saved in {Report}",
    ];

    private int Count(Defect defect) => Findings.Count(finding => finding.Defect == defect);
}
