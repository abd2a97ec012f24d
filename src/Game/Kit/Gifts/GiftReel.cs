using Slot.Reels;
using SlotMachine.Core.SM5;

namespace Slot.Kit;

/// <summary>Speeds up while it teases, and then tells by the strength of its stop whether it has brought a scatter.</summary>
public sealed class GiftReel : SM5_SlotGroup
{
    private const float TeasingSymbolsPerSecond = 28, MissedVolume = 0.6f;

    private readonly string waitingSound, stopSound;

    /// <param name="glow">The address of the light over a reel that teases. The sounds are addresses too.</param>
    public GiftReel(string glow, string waitingSound, string stopSound)
    {
        this.waitingSound = waitingSound;
        this.stopSound = stopSound;
        var light = new Image(glow) { IsAdditive = true, IgnoresClips = true, Order = BoardOrder.OnCell(BoardOrder.Lines) };
        ReelFx = light;
        ReelFx2 = Sparkles.Glints(light.Size, rate: 24, scale: 0.6f);
    }

    /// <summary>The reel has teased, so its stop has a sound of its own.</summary>
    public bool TellsByItself { get; private set; }

    private bool HasScatter => Result.Any(face => face.Id == Get<GiftBoard>().ScatterId);

    public override void StopSpin()
    {
        TellsByItself = IsSpeedUp;
        StopSpin(stopSound, HasScatter ? 1 : MissedVolume);
    }

    protected override void ShowAnticipation() => SpinSpeedUp(TeasingSymbolsPerSecond * SymbolHeight, showEffect: true, waitingSound);
}
