using System.Diagnostics.CodeAnalysis;

namespace Slot.Machines.Astrolune;

/// <summary>A developer's switches. A scene that is given them plays at its creation, asks no server and pays nothing.</summary>
public sealed class DropStudy
{
    /// <summary>A gun fires without a tap.</summary>
    public bool AutoDrop { get; init; }

    /// <summary>Counted from the left. Without it, any hole will do.</summary>
    public int? SpecifiedFinalHole { get; init; }

    /// <summary>The ball follows a record, if there is one.</summary>
    public bool ReplayRecord { get; init; }

    public int ReplayIndex { get; set; }

    /// <summary>Each scene takes the record after that of the scene before.</summary>
    public bool ReplayLoop { get; init; }

    public bool PlayRightRecords { get; init; }

    public PlayRecords RightResultRecords { get; } = new();

    public PlayRecords WrongResultRecords { get; } = new();

    public bool TryTakeRecord([NotNullWhen(true)] out DropRecord? record)
    {
        var records = (PlayRightRecords ? RightResultRecords : WrongResultRecords).Records;
        record = ReplayRecord ? records.ElementAtOrDefault(ReplayIndex) : null;
        if (record != null && ReplayLoop)
            ReplayIndex = (ReplayIndex + 1) % records.Count;
        return record != null;
    }
}
