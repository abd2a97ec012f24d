namespace Slot.Machines.Astrolune;

/// <summary>How a bounce came by its target.</summary>
public enum eTargetChooseWay { Unknown, ValidTarget, ValidTargetCauseInvalidFinal, ValidFinal, FinalCauseNoMoreTarget }

/// <summary>What was decided at one bounce.</summary>
/// <param name="Aside">How far beside the target's middle the ball is aimed.</param>
public sealed record BounceStat(string Target, float Angle, eTargetChooseWay ChooseWay, float Aside = 0);

/// <summary>A drop, by all that is needed to play it again.</summary>
/// <param name="FinalTarget">The name of the hole that it is meant for.</param>
/// <param name="Time">In seconds.</param>
public sealed record DropRecord(BallData BallData, Vector2 DropPosition, IReadOnlyList<BounceStat> Bounces, string FinalTarget, float Time = 0);

/// <summary>Drops that are kept to be studied.</summary>
public sealed class PlayRecords : ConfigSO
{
    private readonly List<DropRecord> records = [];

    public IReadOnlyList<DropRecord> Records => records;

    public float LongestTime { get; private set; }

    public void Record(DropRecord record)
    {
        records.Add(record);
        LongestTime = MathF.Max(LongestTime, record.Time);
    }
}
