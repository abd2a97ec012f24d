using Slot.Reels;
using SlotMachine.Core.SM;
using SlotMachine.Core.SM.Model;

namespace Slot.Kit;

/// <summary>The wins of a spin on a board of <see cref="TriggerCell"/>s. A machine's subclass adds the state of its free spins.</summary>
public abstract class TriggerWinData : SM_WinDataModel
{
    public LineWin[] PayLine { get; init; } = [];

    /// <summary>The positions of the symbols that start the mini game. Empty if this spin does not start it.</summary>
    public int[] MiniGameSpecialSymbolIndex { get; init; } = [];
}

/// <summary>Shows a spin's wins: first the winning lines, then the changes in the free spins, then the symbols that start the mini game.</summary>
public abstract class TriggerWinController<TWins> : SM_WinController where TWins : TriggerWinData
{
    /// <param name="lines">Shows the winning lines. Its backdrop also darkens the board while the symbols of a feature are shown.</param>
    protected TriggerWinController(LineCycle lines)
    {
        Add(Lines = lines);
        if (lines.Backdrop != null)
            Add(lines.Backdrop);
    }

    /// <summary>Raised when the symbols that have started a feature begin their animation.</summary>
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

    /// <summary>Shows the winning lines. Waits until they have been seen if a feature follows, or the next spin starts automatically.</summary>
    protected virtual Flow ShowWinPayLines(TWins wins)
    {
        bool waitsUntilSeen = wins.PayLine.Length > 0 && (StartsFreeSpins(wins) || wins.MiniGameSpecialSymbolIndex.Length > 0);
        return Lines.Show(wins.PayLine, wins, waitsUntilSeen ? LinePace.Once : null);
    }

    protected abstract bool StartsFreeSpins(TWins wins);

    /// <summary>Shows how the spin has changed the free spins, such as that they begin or end. Called on every spin, also without a change.</summary>
    protected abstract Flow HandleCheckFreeSpin(TWins wins);

    /// <summary>Shows the symbols that have started the mini game.</summary>
    protected virtual async Flow HandleCheckMiniGame(TWins wins)
    {
        BeginFeatureShow();
        await Flow.All([.. wins.MiniGameSpecialSymbolIndex.Select(position => CellAt(position).ShowWinFeature(TriggerCell.FEATURE_TYPE_MINIGAME))]);
        Lines.Hide();
    }

    /// <summary>Shows the symbols that win free spins, in place of the winning lines. They stay until the next spin. Returns their cells.</summary>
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
