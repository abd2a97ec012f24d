namespace Slot.Reels;

/// <summary>When the reels of one spin stop, and what happens around each stop. Times are seconds of game time.</summary>
public sealed class StopPlan(SlotResult result, IReadOnlyList<ReelStop> stops)
{
    public SlotResult Result => result;

    /// <summary>When each reel stops, in the order of the board's reels.</summary>
    public IReadOnlyList<ReelStop> Stops => stops;

    /// <summary>Each delay counts from the stop before it and that stop's hold, in place of the result.</summary>
    public bool IsOneByOne { get; set; }

    /// <summary>Every column that has so many of a symbol to its left turns on for so much longer than the column before it.</summary>
    public void Anticipate(int symbolId, int needed, float seconds)
    {
        int seen = 0, anticipated = 0;
        foreach (var column in stops.GroupBy(stop => stop.Reel.Column).OrderBy(column => column.Key))
        {
            if (seen >= needed)
            {
                anticipated++;
                foreach (var stop in column)
                {
                    stop.Delay += IsOneByOne ? seconds : anticipated * seconds;
                    stop.Anticipation = seconds;
                }
            }
            seen += column.Sum(stop => stop.Count(symbolId));
        }
    }
}

/// <summary>The stop of one reel. Nothing of it is played for a reel that rests.</summary>
public sealed class ReelStop(Reel reel, IReadOnlyList<CellResult> faces)
{
    public Reel Reel => reel;

    /// <summary>What it lands on.</summary>
    public IReadOnlyList<CellResult> Faces => faces;

    /// <summary>Seconds until the reel is told to stop. A quick stop ends them.</summary>
    public float Delay { get; set; }

    /// <summary>For so long at the end of its delay, the reel shows that much depends on it.</summary>
    public float Anticipation { get; set; }

    /// <summary>Called just before the reel is told to stop, also after a quick stop.</summary>
    public Action? Before { get; set; }

    /// <summary>Called just after that.</summary>
    public Action? After { get; set; }

    /// <summary>A pause after the stop, which a quick stop does not shorten.</summary>
    public float Hold { get; set; }

    public int Count(int symbolId) => faces.Count(face => face.Id == symbolId);
}
