namespace Slot.Reels;

/// <summary>A cell whose face may carry an amount.</summary>
public class AmountCell : ReelCell
{
    /// <param name="symbolValue">Writes the amount. A machine without amounts needs none.</param>
    public AmountCell(Writing? symbolValue = null)
    {
        if (symbolValue != null)
            Add(SymbolValue = symbolValue);
    }

    public LargeNumber Value { get; protected set; }

    public Writing? SymbolValue { get; }

    protected virtual AmountFormat ValueFormat => AmountFormat.Short(0);

    /// <summary>For a machine whose win effects bring the amount along with the puppet. Others let it lie over the puppet.</summary>
    protected virtual bool HidesValueWithSymbol => false;

    public override void ShowFace(SymbolDef symbol, CellResult? result) => SetSymbol(symbol, (result as AmountResult)?.Value ?? 0);

    public override void HideSymbol()
    {
        base.HideSymbol();
        if (HidesValueWithSymbol)
            SymbolValue?.Opacity = 0;
    }

    public override void ShowSymbol()
    {
        base.ShowSymbol();
        if (HidesValueWithSymbol)
            SymbolValue?.Opacity = 1;
    }

    public virtual void SetSymbol(SymbolDef symbol, LargeNumber value)
    {
        SetFace(symbol);
        SetTextValue(Value = value);
    }

    public virtual void SetTextValue(LargeNumber value)
    {
        bool isShown = Symbol.IsHaveValue && value > 0;
        if (isShown)
            SymbolValue?.SetAmount(value, ValueFormat);
        SymbolValue?.Active = isShown;
    }
}
