using Protocol.Models;
using static Protocol.SlotGroup15.FeatureConstants;

namespace Slot.Machines.Herdrush;

/// <summary>Plans a random race that leads to the result from the server.</summary>
public static class RacePlanner
{
    public const int StageCount = 14;
    public const float StageLength = 800, RaceDistance = StageCount * StageLength;

    /// <summary>How far ahead of the others, in seconds, a runner should be where it takes the jackpot's horseshoe.</summary>
    private const float ClearLead = 0.15f;

    /// <summary>
    /// The limits for the distance between the first and the last runner, in canvas pixels. In a shorter field, runners hide each other. In a longer
    /// one, some leave the screen.
    /// </summary>
    private const float MinFieldLength = 400, MaxFieldLength = 980;

    /// <summary>The minimum seconds between runners at the finish, and between the first two at the horseshoe, to make their order visible.</summary>
    private const float MinGap = 0.04f;

    /// <summary>The longest time that a runner may take for a stage. A slower runner would seem to be held back on purpose.</summary>
    private const float MaxStageSeconds = 1.5f;

    private const float MinSpeed = 520, MaxSpeed = 860, TimeCut = 0.06f;
    private const float DecoyChanceOfEachTier = 0.1f;
    private const int MinLeadChanges = 2, MaxTries = 3000;

    /// <param name="betIndex">The index of the player's runner.</param>
    /// <param name="rank">The place in which the player's runner finishes, counted from 1.</param>
    /// <param name="jackpot">
    /// The name of the jackpot that the player has won. If null, there may be a horseshoe that another runner takes, just for show.
    /// </param>
    public static RacePlan Plan(int betIndex, int rank, string? jackpot, Random random)
    {
        string? tier = jackpot ?? JACKPOT_SPECIAL_SYMBOLS.ElementAtOrDefault((int)(random.NextSingle() / DecoyChanceOfEachTier));
        for (int tries = 1; ; tries++)
        {
            var runners = DrawField(betIndex, rank, random);
            var item = tier == null ? null : PlaceItem(runners, betIndex, tier, isWon: jackpot != null, random);
            if (tries == MaxTries || IsExciting(runners) && (item == null || LeadAt(item.Stage, runners) >= MinGap))
                return new(runners, RaceLanes.Draw(runners, random), item);
        }
    }

    private static BuffaloControl[] DrawField(int betIndex, int rank, Random random)
    {
        BuffaloControl[] runners = [.. Enumerable.Range(0, HerdrushModel.Runners).Select(_ => DrawRunner(random))];
        int[] order = OrderAt(StageCount, runners);
        foreach (var (place, index) in order.Index())
            runners[index] = runners[index] with { Rank = place + 1 };
        int placed = order[rank - 1];
        (runners[betIndex], runners[placed]) = (runners[placed], runners[betIndex]);
        return runners;
    }

    /// <summary>Returns a random runner that speeds up until the end. Once it is near the top speed, its speed varies instead.</summary>
    private static BuffaloControl DrawRunner(Random random)
    {
        const float NearBest = MinSpeed + 0.9f * (MaxSpeed - MinSpeed), MaxDrop = 0.125f;
        var runTimes = new float[StageCount];
        float speed = MinSpeed;
        bool wanders = false;
        for (int stage = 0; stage < StageCount; stage++)
        {
            float slowest = wanders ? speed * (1 - MaxDrop) : stage == StageCount - 1 ? MaxSpeed : speed;
            speed = float.Lerp(slowest, MaxSpeed, random.NextSingle());
            wanders |= speed >= NearBest;
            runTimes[stage] = StageLength / speed - TimeCut;
        }
        return new(runTimes);
    }

    /// <summary>
    /// Places the jackpot's horseshoe where the runner that should take it clearly leads. If there is no such place, changes the runners' times.
    /// </summary>
    /// <param name="isWon">Whether the player's runner takes the horseshoe. If false, one of the others does.</param>
    private static RaceItem PlaceItem(BuffaloControl[] runners, int betIndex, string tier, bool isWon, Random random)
    {
        const int First = StageCount / 2 - 1, Last = StageCount - 3, Early = StageCount / 3;
        int[] suitable = [.. Enumerable.Range(First, Last - First + 1).Where(Suits)];
        int stage = suitable.Length > 0 ? suitable[random.Next(suitable.Length)] : Early;
        if (suitable.Length == 0)
            Reshape(runners, betIndex, stage, isWon);
        return new(tier, stage, OrderAt(stage, runners)[0]);

        bool Suits(int stage) => (OrderAt(stage, runners)[0] == betIndex) == isWon && LeadAt(stage, runners) >= ClearLead;
    }

    /// <summary>Lets the runner that should take the jackpot's horseshoe lead at it. The runners' finishing times stay the same.</summary>
    /// <param name="isWon">Whether the player's runner takes the horseshoe. If false, one of the others does.</param>
    private static void Reshape(BuffaloControl[] runners, int betIndex, int stage, bool isWon)
    {
        var rival = runners[OrderAt(stage, runners)[isWon ? 0 : 1]];
        float halfGap = (runners[betIndex].ReachStageTime(stage) - rival.ReachStageTime(stage)) / 2;
        float ownDelay = -halfGap - (isWon ? ClearLead : 0);
        float othersDelay = halfGap - (isWon ? 0 : ClearLead);
        for (int index = 0; index < runners.Length; index++)
            runners[index] = runners[index].DelayedAt(stage, index == betIndex ? ownDelay : othersDelay);
    }

    /// <summary>Returns whether the race is exciting: no two runners finish together, the field stays close, and the lead changes.</summary>
    private static bool IsExciting(BuffaloControl[] runners)
    {
        float[] finishes = [.. runners.Select(runner => runner.TotalTime).Order()];
        return finishes.Zip(finishes[1..], (earlier, later) => later - earlier).Min() >= MinGap
            && runners.All(runner => runner.RunTimes.Max() <= MaxStageSeconds)
            && Enumerable.Range(3, StageCount - 2).All(stage => FieldAt(stage, runners) is >= MinFieldLength and <= MaxFieldLength)
            && IsLeadFoughtOver(runners);
    }

    /// <summary>Returns whether the lead visibly changes at least twice, the last time in the second half of the race.</summary>
    private static bool IsLeadFoughtOver(BuffaloControl[] runners)
    {
        int[] stages = [.. Enumerable.Range(1, StageCount).Where(stage => LeadAt(stage, runners) >= MinGap / 2)];
        int[] changes = [.. stages.Skip(1).Where((stage, before) => OrderAt(stage, runners)[0] != OrderAt(stages[before], runners)[0])];
        return changes.Length >= MinLeadChanges && changes[^1] > StageCount / 2;
    }

    /// <summary>Returns the distance between the first and the last runner, at the time when the first one reaches a stage.</summary>
    private static float FieldAt(int stage, BuffaloControl[] runners)
    {
        float time = runners.Min(runner => runner.ReachStageTime(stage));
        return stage * StageLength - runners.Min(runner => runner.DistanceAt(time));
    }

    /// <summary>Returns how many seconds after the first runner the second one reaches a stage.</summary>
    private static float LeadAt(int stage, BuffaloControl[] runners)
    {
        int[] order = OrderAt(stage, runners);
        return runners[order[1]].ReachStageTime(stage) - runners[order[0]].ReachStageTime(stage);
    }

    /// <summary>Returns the indices of the runners, in the order in which they reach a stage.</summary>
    private static int[] OrderAt(int stage, BuffaloControl[] runners) =>
        [.. Enumerable.Range(0, runners.Length).OrderBy(index => runners[index].ReachStageTime(stage))];
}
