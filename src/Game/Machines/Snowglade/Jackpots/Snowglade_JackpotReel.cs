using Slot.Kit;
using static Slot.Machines.Snowglade.SnowgladeArt;

namespace Slot.Machines.Snowglade;

/// <summary>
/// The draw for a jackpot: a column of sacks that runs down the chimney. It stops on the sack of the won jackpot, or between two sacks if none is
/// won. Distances are in steps from one sack to the next.
/// </summary>
public sealed class Snowglade_JackpotReel : JackpotDraw
{
    private const float Step = 210, StepsPerSecond = 5, LastMoveSeconds = 0.2f;

    /// <summary>How many steps above the middle a sack enters, out of view.</summary>
    private const int Reach = 2;

    /// <summary>The sacks, from top to bottom.</summary>
    private readonly List<Snowglade_JackpotSymbol> cells = [.. Enumerable.Range(0, 2 * Reach + 1).Select(_ => new Snowglade_JackpotSymbol())];

    private float stepsRolled;
    private int stepsDone;
    private bool isRunning;
    private (int Step, string Tier)? prize;

    public Snowglade_JackpotReel()
    {
        var shaft = new Image(Jackpot.Shaft);
        Children = [shaft, new Node { Size = shaft.Size, Clips = true, Children = [.. cells] }];
        foreach (var (index, cell) in cells.Index())
            cell.SetTier(JackpotReelConfig.JackpotConfigs[(index + Reach + 1) % JackpotReelConfig.JackpotConfigs.Count]);
        RollTo(0.5f);
    }

    public override string? ShownTier => cells.Find(cell => MathF.Abs(cell.Y) < 1)?.Tier?.Type;

    protected override void OnUpdate()
    {
        if (isRunning)
            RollTo(stepsRolled + StepsPerSecond * Stage.GameTime.Delta);
    }

    protected override void OnSpin()
    {
        stepsRolled -= stepsDone;
        stepsDone = 0;
        prize = null;
        isRunning = true;
    }

    /// <summary>Ends the draw: the column runs on a little, and stops between two sacks or on the sack of the won jackpot.</summary>
    protected override async Flow Reveal(string? wonTier)
    {
        int brakesAt = stepsDone + 1 + Reach;
        float end = brakesAt + (wonTier == null ? 0.5f : 1);
        prize = wonTier == null ? null : (brakesAt + 1 - Reach, wonTier);
        isRunning = false;
        await GameSeconds((brakesAt - stepsRolled) / StepsPerSecond).Animate(stepsRolled, brakesAt, RollTo, Ease.Linear);
        await GameSeconds(LastMoveSeconds).Animate(brakesAt, end, RollTo, Ease.OutBack);
        SoundManager.I?.PlayVaried(MainSoundDefine.AudioClip.STOP_SPIN);
        if (wonTier != null)
            await cells.MinBy(cell => MathF.Abs(cell.Y))!.PlayFx(landed: () => Won.Raise(wonTier));
    }

    private void RollTo(float steps)
    {
        stepsRolled = steps;
        while (stepsRolled >= stepsDone + 1)
            LiftLowestSack();
        for (int index = 0; index < cells.Count; index++)
            cells[index].Y = (Reach - index - (stepsRolled - stepsDone)) * Step;
    }

    private void LiftLowestSack()
    {
        var cell = cells[^1];
        var tiers = JackpotReelConfig.JackpotConfigs;
        cells.RemoveAt(cells.Count - 1);
        cells.Insert(0, cell);
        stepsDone++;
        cell.SetTier(stepsDone == prize?.Step ? JackpotReelConfig.GetJackpotConfig(prize.Value.Tier) : tiers[RandomDraw.Between(0, tiers.Count)]);
    }
}
