using Protocol.Models;
using Slot.Kit;
using static Slot.Kit.ScreenPlace;
using static Slot.Machines.Quetzora.Quetzora.AudioClip;
using static Slot.Machines.Quetzora.QuetzoraArt;

namespace Slot.Machines.Quetzora;

/// <summary>The stair to the treasure. Five lit steps open the casket on its top.</summary>
public sealed class ProgressTreasureBonus : Node
{
    private const float LightSeconds = 0.5f, SecondsOfOpenCasket = 0.8f;

    private readonly Image[] steps = [.. Enumerable.Range(0, QuetzoraModel.TreasureSteps).Select(CreateStep)];
    private readonly Performer casket = new(Bingo.Casket) { Position = At(1310, 738) };
    private Flow? lighting;

    public ProgressTreasureBonus() => Children = [new Image(Bingo.Stair) { Position = At(1240, 863) }, casket, .. steps];

    /// <summary>As last received, and not as shown: a step lights late.</summary>
    public int Progress { get; private set; }

    /// <summary>The one that is lit last.</summary>
    public Node NewestStep => steps[Math.Max(Progress, 1) - 1];

    public void SetData(int progress)
    {
        Progress = progress;
        foreach (var (index, step) in steps.Index())
            step.Active = index < progress;
    }

    /// <summary>With a ball that is about to fly: the step lights when its sparkle has arrived.</summary>
    public void OnProgressChanged(int newProgress)
    {
        if (newProgress == Progress)
            return;
        Progress = newProgress;
        Run(lighting = LightStep(newProgress));
    }

    /// <summary>Is over when the newest step is lit, and the casket that it may have opened has been seen.</summary>
    public async Flow Lit() => await Until(() => lighting is not { IsOver: false });

    private static Image CreateStep(int index) => new(Bingo.Step) { Position = At(1128 + 56 * index, 904 - 22 * index) };

    private async Flow LightStep(int progress)
    {
        await GameSeconds(BingoTimes.Step);
        SetData(progress);
        NewestStep.Scale = 0;
        await NewestStep.ScaleTo(1, GameSeconds(LightSeconds), Ease.OutBack);
        bool isFull = progress == steps.Length;
        UiSound.Play(isFull ? FULL_TREASURE_BONUS_PROGRESS : UPDATE_TREASURE_BONUS_PROGRESS);
        if (!isFull)
            return;
        casket.Perform("Win");
        await GameSeconds(SecondsOfOpenCasket);
    }
}
