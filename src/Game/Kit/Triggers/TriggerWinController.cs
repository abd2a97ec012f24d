using Slot.Reels;
using SlotMachine.Core.SM;
using SlotMachine.Core.SM.Model;

namespace Slot.Kit;

/// <summary>What a spin has won, on a board of <see cref="TriggerCell"/>s. A machine adds its free spins.</summary>
public abstract class TriggerWinData : SM_WinDataModel
{
    public LineWin[] PayLine { get; init; } = [];

    /// <summary>The positions of the symbols that start the mini game. Empty if the spin does not.</summary>
    public int[] MiniGameSpecialSymbolIndex { get; init; } = [];
}

/// <summary>After the reels have stopped: the winning lines, then the step of the free spins, then the symbols that start the mini game.</summary>
public abstract class TriggerWinController<TWins> : SM_WinController where TWins : TriggerWinData
{
    /// <param name="lines">Its backdrop, if it has one, also darkens the board around the symbols of a feature.</param>
    protected TriggerWinController(LineCycle lines)
    {
        Add(Lines = lines);
        if (lines.Backdrop != null)
            Add(lines.Backdrop);
    }

    /// <summary>The symbols that have won a feature begin their show.</summary>
    public Signal FeatureWon { get; } = new();

    protected LineCycle Lines { get; }

    public override Flow Init(SlotConfig slotConfigModel) => Flow.Done;

    public override void StartSpin() { }

    public override void HideWin()
    {
        base.HideWin();
        Lines.Hide();
    }

    protected sealed override async Flow Present(WinData winDataModel)
    {
        var wins = (TWins)winDataModel;
        await NextFrame;
        await ShowWinPayLines(wins);
        await NextFrame;
        await HandleCheckFreeSpin(wins);
        if (wins.MiniGameSpecialSymbolIndex.Length > 0)
            await HandleCheckMiniGame(wins);
    }

    /// <summary>Lines that the symbols of a feature are about to replace are first shown for a moment.</summary>
    protected virtual Flow ShowWinPayLines(TWins wins)
    {
        bool makesWay = wins.PayLine.Length > 0 && (StartsFreeSpins(wins) || wins.MiniGameSpecialSymbolIndex.Length > 0);
        return Lines.Show(wins.PayLine, wins, makesWay ? LinePace.Once : null);
    }

    protected abstract bool StartsFreeSpins(TWins wins);

    /// <summary>Plays the free spins that a spin has won, if any. Is called on every spin.</summary>
    protected abstract Flow HandleCheckFreeSpin(TWins wins);

    /// <summary>Only shows the symbols. The machine's controller plays the game when the win show is over.</summary>
    protected virtual async Flow HandleCheckMiniGame(TWins wins)
    {
        BeginFeatureShow();
        await Flow.All([.. wins.MiniGameSpecialSymbolIndex.Select(position => CellAt(position).ShowWinFeature(TriggerCell.FEATURE_TYPE_MINIGAME))]);
        Lines.Hide();
    }

    /// <summary>The symbols that win free spins take the place of the winning lines, and stay until the next spin.</summary>
    protected TriggerCell[] ShowFreeSpinSymbols(IReadOnlyList<CellValue> symbols)
    {
        BeginFeatureShow();
        foreach (var (position, value) in symbols)
            Run(CellAt(position).ShowWinFeature(TriggerCell.FEATURE_TYPE_FREE_SPIN, new FreeSpinFeatureValue(value)));
        return [.. symbols.Select(symbol => CellAt(symbol.Position))];
    }

    protected TriggerCell CellAt(int position) => (TriggerCell)SlotMachineController.GetSlotSymbolByPosition(position);

    private void BeginFeatureShow()
    {
        Lines.Hide();
        Lines.Backdrop?.Active = true;
        FeatureWon.Raise();
    }
}
