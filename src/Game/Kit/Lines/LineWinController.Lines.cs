/*
 * Shows the pay lines that a spin has won, either once for all lines or in a loop that runs beside
 * the rest of the game. Both ways light the cells and draw lines from a pool through
 * ShowWinSymbols. The drawn lines are kept in winLines and the loop in cycle, and EndLines stops
 * and clears both.
 */
namespace Slot.Kit;

public abstract partial class LineWinController
{
    /// <summary>In fast play, the look at a board that has won nothing.</summary>
    private const float NoWinSeconds = 1;

    private readonly List<PulsingLine> winLines = [];
    private Flow? cycle;

    /// <summary>A player who spins by hand sees the lines one after another, and may spin again at any time.</summary>
    protected virtual async Flow ShowWinPayLines()
    {
        if (winData.PayLine.Count == 0)
        {
            if (Board.IsFastPlay)
                await GameSeconds(NoWinSeconds);
            return;
        }
        Play(profile.PayLineSound);
        profile.Backdrop?.Active = true;
        // The loop is not awaited, so Present goes on at once. A spin that awards 10 free spins
        // already has a total of 10 and takes the other way, which waits before the symbols tell
        // their values.
        if (!Board.IsAutoSpin && FreeSpins.TotalFreeSpin < 1)
        {
            Restart(ref cycle, ShowWinSymbolsSequence);
            return;
        }
        ShowAllWinSymbols();
        await GameSeconds(Settings.FastWinShowTime);
    }

    private async Flow ShowWinSymbolsSequence()
    {
        // Ends only by being cancelled. Each pass reads winData anew, so the loop must be stopped
        // before another result is shown.
        while (true)
        {
            HideAllWinPayLine();
            ShowAllWinSymbols();
            await GameSeconds(Settings.WinShowTime);
            foreach (var line in winData.PayLine)
            {
                HideAllWinPayLine();
                ShowWinSymbols(line);
                await GameSeconds(Settings.WinShowTime);
            }
        }
    }

    private void ShowAllWinSymbols()
    {
        winData.PayLine.ForEach(ShowWinSymbols);
        if (Board.IsFreeSpin)
            WildWinSymbolsBehaviour.ForEach(static wild => wild.ShowWinWildFreeSpinSymbols());
    }

    private void ShowWinSymbols(LineWinModel win)
    {
        var line = Settings.SlotMachinePayLineConfig.Find(win.Id);
        foreach (int position in line.payLine.Intersect(win.SymbolsMatched))
            if (!IsUnderHeldWild(position))
                Board.GetSlotSymbolByPosition(position).ShowWin(winData);
        if (!profile.DrawsLines)
            return;
        var drawn = Board.Pools.WinLineBehaviour_Pool.Get().PutOn(winLineParent);
        winLines.Add(drawn);
        drawn.Spawn(Board, line.color, Settings.LineWinSetting, [.. line.payLine.Select(Board.GetSlotSymbolByPosition)]);
    }

    private void EndLines()
    {
        // Cancelled before the lines are released, or the loop could draw new ones after the
        // clearing.
        cycle?.Cancel();
        profile.Backdrop?.Active = false;
        HideAllWinPayLine();
    }

    private void HideAllWinPayLine()
    {
        winLines.ForEach(static line => line.Release());
        winLines.Clear();
        Board.SlotGroups.ForEach(static reel => reel.HideWinSymbols());
    }
}
