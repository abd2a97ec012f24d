using static Protocol.SlotGroup1.FeatureConstants;

namespace Slot.Kit;

public abstract partial class LineWinController
{
    /// <summary>The cells that have told their value in the spin that awards a run.</summary>
    public List<LineCell> FreeSpinSymbols { get; } = [];

    /// <summary>The wilds that are held for the run.</summary>
    public List<FreeSpinOverlay> WildWinSymbolsBehaviour { get; } = [];

    private FreeSpinFeatureModel FreeSpins => winData.FreeSpinFeature;

    public override void StartSpin()
    {
        if (FreeSpins.CurrentFreeSpin > 0)
            freeSpinBoard.SetSpinAmount(FreeSpins.CurrentFreeSpin - 1);
    }

    /// <summary>Between the show of the awarding spin and the start of the next one.</summary>
    public override Flow FeatureEntered()
    {
        freeSpinBoard.Show(FreeSpins.CurrentFreeSpin);
        foreach (var cell in FreeSpinSymbols.Where(cell => cell.Symbol.IsWildFreeSpin))
            Hold(cell);
        FreeSpinSymbols.RemoveAll(cell => cell.Symbol.IsWildFreeSpin);
        HideAllFreeSpinSymbols();
        Play(profile.FreeSpinsSound, inPause: true);
        return Flow.All([.. WildWinSymbolsBehaviour.Select(wild => wild.TransformWildFreeSpinSymbols())]);
    }

    public override Flow FeatureCompleted()
    {
        freeSpinBoard.Hide();
        EndLines(); // without the held wilds, the last lines would cross symbols that seem not to have won
        WildWinSymbolsBehaviour.ForEach(static wild => wild.Release());
        WildWinSymbolsBehaviour.Clear();
        return Flow.All();
    }

    /// <summary>One symbol after the other.</summary>
    protected virtual async Flow ShowWinFreeSpinAsync()
    {
        EndLines();
        foreach (var symbol in FreeSpins.WinFreeSpinSymbols ?? [])
        {
            var cell = ShowValue(symbol.WinFreeSpinPosition, symbol.Value);
            FreeSpinSymbols.Add(cell);
            await Until(() => cell.IsShowFreeSpinCompleted.Value);
        }
    }

    private void ResumeFreeSpins()
    {
        freeSpinBoard.Show(FreeSpins.CurrentFreeSpin);
        foreach (int position in FreeSpins.RestoredIconsIndexes)
            Hold(ShowValue(position, 0)).ShowWildFreeSpin();
    }

    private LineCell ShowValue(int position, LargeNumber value)
    {
        var cell = (LineCell)Board.GetSlotSymbolByPosition(position);
        cell.Run(cell.ShowWinFeature(FEATURE_TYPE_FREE_SPIN, new FreeSpinFeatureValue { FreeSpinValue = value }));
        return cell;
    }

    private FreeSpinOverlay Hold(LineCell cell)
    {
        var wild = cell.FreeSpinWinSymbol!;
        wild.HoldOn(freeSpinWinParent);
        WildWinSymbolsBehaviour.Add(wild);
        return wild;
    }

    private bool IsUnderHeldWild(int position) => Board.IsFreeSpin && FreeSpins.RestoredIconsIndexes.Contains(position);

    private void HideAllFreeSpinSymbols()
    {
        FreeSpinSymbols.ForEach(static cell => cell.FreeSpinWinSymbol?.Release());
        FreeSpinSymbols.Clear();
    }
}
