namespace Slot.Reels;

/// <summary>A reel without a strip: its cells fall out of the window one by one, and fall in again from above with the result.</summary>
public class CascadeReel : Reel
{
    private const float AutoSpinSpeedFactor = 1.2f;

    private Flow? dropping;
    private float fallPerStep, gap;

    /// <summary>How many cells, counted from the bottom, already have their result, and how many have landed.</summary>
    private int dealt, landed;

    /// <summary>Lets the symbols above emptied cells fall down, and new ones follow from above. All of them show the latest result.</summary>
    /// <param name="speed">Canvas pixels a second.</param>
    public Flow DropNewSymbols(float speed)
    {
        if (SpinState != SpinState.Idle || !Symbols.Exists(static cell => cell.IsEmpty))
            return Flow.Done;
        Restart(ref dropping, () => Refill(ReelSettings.Positive(speed)));
        return dropping!;
    }

    /// <summary>Sets the result. The list starts with the top row, not with a face above the window. Faces after the last row are ignored.</summary>
    public override Flow SetFixedSymbols(IReadOnlyList<CellResult> fixedSymbols)
    {
        SetResultSymbols(fixedSymbols.Take(Rows));
        return Flow.Done;
    }

    protected override ReelProfile CreateProfile() => new(HiddenCells: 0, Overshoot: 0, ReturnSpeed: 0);

    protected override void StartSpin()
    {
        dropping?.Cancel();
        gap = MathF.Max(((CascadeSettings)Settings).SpinDelayDistanceBetween, 0);
        fallPerStep = StartSpeed * (Board.IsAutoSpin ? AutoSpinSpeedFactor : 1) * Stage.FixedStep;
        base.StartSpin();
    }

    protected override void MainSpinHandle()
    {
        float outOfSight = Size.Y + SymbolHeight;
        for (int i = 0; i < Rows; i++)
            if ((i == 0 || Fallen(i - 1) >= gap) && Fallen(i) < outOfSight + gap)
                Symbols[i].Glide(new(0, -fallPerStep));
        if (SpinState != SpinState.OutSpin || Fallen(Rows - 1) < outOfSight)
            return;

        for (int i = 0; i < Rows; i++)
            Symbols[i].Y = SeatOf(i) + outOfSight + i * gap;
        dealt = landed = 0;
        SpinState = SpinState.Snap;
        StopSpinSfx();
    }

    protected override void SnapSpinHandle()
    {
        while (dealt < Rows)
            ShowRow(Symbols[dealt], Rows - ++dealt);
        while (landed < Rows && -Fallen(landed) <= fallPerStep)
        {
            Symbols[landed].Y = SeatOf(landed);
            Symbols[landed++].Land();
        }
        for (int i = landed; i < Rows; i++)
            Symbols[i].Glide(new(0, -fallPerStep));
        if (landed < Rows)
            return;
        ComeToRest();
        StopSpinSfx();
    }

    protected override void ShowAtRest()
    {
        dropping?.Cancel();
        base.ShowAtRest();
    }

    /// <summary>Called when the symbols of <see cref="DropNewSymbols"/> have landed.</summary>
    protected virtual void Refilled() { }

    private float Fallen(int index) => SeatOf(index) - Symbols[index].Y;

    private async Flow Refill(float speed)
    {
        // The index from which each cell's next symbol falls: first the cells that still have one, then the places above the window.
        int[] sources = [.. Enumerable.Range(0, 2 * Rows).Where(index => index >= Rows || !Symbols[index].IsEmpty)];
        try
        {
            await Flow.All([.. Enumerable.Range(0, Rows).Where(index => sources[index] != index).Select(Drop)]);
        }
        finally
        {
            SeatCells();
        }
        Refilled();

        async Flow Drop(int index)
        {
            var cell = Symbols[index];
            ShowRow(cell, Rows - 1 - index);
            cell.Y = SeatOf(sources[index]);
            await cell.MoveYTo(SeatOf(index), GameSeconds(-Fallen(index) / speed), Ease.InCubic);
            cell.Land();
        }
    }
}
