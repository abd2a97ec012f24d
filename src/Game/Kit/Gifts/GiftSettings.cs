using System.Diagnostics.CodeAnalysis;
using SlotMachine.Core.SM5.SO.Settings;

namespace Slot.Kit;

/// <summary>The shape and pace of a board.</summary>
public abstract class GiftSettings : SM5_SlotMachineSettings
{
    private const int Columns = 5;

    /// <param name="cell">Its size.</param>
    [SetsRequiredMembers]
    protected GiftSettings(int rows, Vector2 cell, float symbolsPerSecond, Func<GiftReel> createReel, Func<GiftCell> createCell)
    {
        Cell = cell;
        SlotRow = rows;
        SlotColumn = Columns;
        Symbols = new SM5_Symbols();
        SlotGroupTemplate = createReel;
        SlotGroupSettings = new() { SlotSymbolTemplate = createCell, SpinSpeed = symbolsPerSecond * cell.Y };
    }

    public Vector2 Cell { get; }

    /// <summary>By how many seconds each reel that teases stops later.</summary>
    public float ScatterAdditionTime { get; init; } = 2;

    /// <summary>On a spin that wins a run, the reels tease after a random number of scatters up to this.</summary>
    public int LatestTeaseOfRun { get; init; } = 2;
}
