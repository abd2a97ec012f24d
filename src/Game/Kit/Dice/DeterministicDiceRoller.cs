namespace Slot.Kit;

/// <summary>
/// Throws dice that end on faces chosen beforehand, without steering them: a free throw is worked out on another thread, each model is
/// turned within its die, and the recording is played. The dice are seen from their first throw on.
/// </summary>
public class DeterministicDiceRoller(DiceTray tray, params DeterministicDice[] dice) : MeshView
{
    private const float LateShare = 0.9f, SoftestKnock = 1.5f, HardestKnock = 12;

    private Flow? rolling;
    private double? restingSince;

    public IReadOnlyList<DeterministicDice> dicesList => dice;

    /// <summary>Recorded steps in a second of game time.</summary>
    public float replaySpeed { get; set; } = 0.85f / DiceThrow.SimulationStep;

    /// <summary>The dice leave the hand.</summary>
    public Signal Thrown { get; } = new();

    /// <summary>A die has hit something: how hard, from 0 to 1.</summary>
    public Signal<float> Knocked { get; } = new();

    /// <summary>Nine tenths of the throw are over.</summary>
    public Signal Settling { get; } = new();

    /// <summary>Is over when the dice rest. A throw that is still on gives way to it.</summary>
    /// <param name="wantedRoll">A face from 1 to 6 for each die. Dice without one show 1.</param>
    public Flow Roll(params int[] wantedRoll)
    {
        Restart(ref rolling, () => Throw(wantedRoll));
        return rolling!;
    }

    /// <summary>A throw that ends as it happens to.</summary>
    public Flow NormalRoll() => Roll([.. dice.Select(_ => Stage.Random.Next(1, 7))]);

    protected override void OnUpdate()
    {
        if (restingSince is { } since)
            foreach (var die in dice)
                die.Sleep((float)(Stage.RealTime.Now - since));
    }

    private async Flow Throw(int[] wantedRoll)
    {
        int seed = Stage.Random.Next();
        var recording = await Answer(Task.Run(() => DiceThrow.Simulate(tray, dice.Length, seed)));
        foreach (var (index, die) in dice.Index())
            die.Aim(index < wantedRoll.Length ? wantedRoll[index] : 1, recording.Tracks[index][^1].recordedRotation);
        restingSince = null;
        Meshes.Clear();
        Meshes.AddRange(dice.Select(die => die.Model));

        float late = recording.LastStep * LateShare;
        Thrown.Raise();
        await Replay(recording, 0, late);
        Settling.Raise();
        await Replay(recording, late, recording.LastStep);
        restingSince = Stage.RealTime.Now;
    }

    private Flow Replay(DiceThrow recording, float first, float last)
    {
        float shown = first;
        Show(recording, first, first);
        return GameSeconds((last - first) / replaySpeed).Animate(first, last, step =>
        {
            Show(recording, shown, step);
            shown = step;
        }, Ease.Linear);
    }

    private void Show(DiceThrow recording, float before, float step)
    {
        float knock = 0;
        for (int index = 0; index < dice.Length; index++)
        {
            var track = recording.Tracks[index];
            var from = track[(int)step];
            var to = track[Math.Min((int)step + 1, recording.LastStep)];
            dice[index].Place(
                Vector3.Lerp(from.recordedPosition, to.recordedPosition, step % 1),
                Quaternion.Slerp(from.recordedRotation, to.recordedRotation, step % 1));
            for (int passed = (int)before + 1; passed <= step; passed++)
                knock = MathF.Max(knock, track[passed].Knock);
        }
        if (knock > SoftestKnock)
            Knocked.Raise(MathF.Min(1, knock / HardestKnock));
    }
}
