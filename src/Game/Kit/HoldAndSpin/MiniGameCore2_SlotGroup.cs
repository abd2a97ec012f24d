using Slot.Reels;
using SlotMachine.Core.SM;

namespace Slot.Kit;

/// <summary>The reel of a single cell. It stops by itself if no result arrives in time.</summary>
public class MiniGameCore2_SlotGroup : SM_SlotGroup
{
    /// <summary>Seconds after which a turning reel stops by itself.</summary>
    public const float SpinTimeout = 15;

    private float spinDuration;

    /// <summary>Returns the symbol and the value that the reel has to rest on.</summary>
    public (SymbolDef Symbol, LargeNumber Value) GetDataOfMainSymbol() =>
        (SymbolOf(Result[0]) ?? SymbolTable.GetRandomSymbol(), (Result[0] as AmountResult)?.Value ?? 0);

    public override void SetDefaultSymbols(IReadOnlyList<CellResult> defaultSymbols)
    {
        var main = defaultSymbols[CellStrips.Main];
        base.SetDefaultSymbols([SymbolOf(main) != null ? main : new(SymbolTable.GetRandomSymbol().Id)]);
        ResultSymbols.ForEach(static cell => cell.SpinStopped()); // also starts the animations of the coins with which a game begins
    }

    public override void SetResultSymbols(IEnumerable<CellResult> resultSymbols) => base.SetResultSymbols(resultSymbols.TakeLast(1));

    public void ForceStop()
    {
        StopImmediately();
        Log.Error($"[{nameof(MiniGameCore2_SlotGroup)}] {Name} - Spin Force Stopped");
    }

    protected override ReelProfile CreateProfile() => ReelProfile.Table with { Clicks = false };

    protected override void StartSpin()
    {
        spinDuration = 0;
        base.StartSpin();
    }

    protected override void MainSpinHandle()
    {
        spinDuration += Stage.FixedStep;
        if (spinDuration > SpinTimeout)
            ForceStop();
        else
            base.MainSpinHandle();
    }
}
