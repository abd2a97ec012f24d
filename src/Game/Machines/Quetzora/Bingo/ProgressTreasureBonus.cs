using Protocol.Models;
using Slot.Kit;
using static Slot.Kit.ScreenPlace;
using static Slot.Machines.Quetzora.Quetzora.AudioClip;
using static Slot.Machines.Quetzora.QuetzoraArt;

namespace Slot.Machines.Quetzora;

/// <summary>The steps through the pool to the treasure. Five that are lit open the casket at their end.</summary>
public sealed class ProgressTreasureBonus : Node
{
    private const float LightSeconds = 0.5f, StepSize = 0.84f, SecondsOfOpenCasket = 0.8f;

    private readonly Image[] steps = [.. Enumerable.Range(0, QuetzoraModel.TreasureSteps).Select(CreateStep)];
    private readonly Performer casket = new(Bingo.Casket) { Position = At(1462, 866), Scale = 0.68f };
    private Flow? lighting;

    public ProgressTreasureBonus() => Children = [new Image(Bingo.Stair) { Position = At(1323, 903) }, casket, .. steps];

    /// <summary>The progress as last received, and not as shown: a step lights late.</summary>
    public int Progress { get; private set; }

    /// <summary>The one that is lit last.</summary>
    public Node NewestStep => steps[Math.Max(Progress, 1) - 1];

    public void SetData(int progress)
    {
        Progress = progress;
        foreach (var (index, step) in steps.Index())
            step.Active = index < progress;
    }

    /// <summary>Is told with a ball that is about to fly: the step lights when its sparkle has arrived.</summary>
    public void OnProgressChanged(int newProgress)
    {
        if (newProgress == Progress)
            return;
        Progress = newProgress;
        Run(lighting = LightStep(newProgress));
    }

    /// <summary>Is over when the newest step is lit, and the casket that it may have opened has been seen.</summary>
    public async Flow Lit() => await Until(() => lighting is not { IsOver: false });

    private static Image CreateStep(int index)
    {
        var step = new Image(Bingo.Step) { Position = At(1134 + 55 * index, 913 - 5 * index) };
        step.Size *= StepSize;
        return step;
    }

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
