namespace Slot.Reels;

/// <summary>One place on a reel's strip: a face, and the win effects that sit on it.</summary>
public abstract class ReelCell : Node
{
    private const string LandClip = "Land";

    private readonly Node face;
    private readonly Image still;
    private readonly Skeleton figure;
    private Sprite? icon;

    protected ReelCell()
    {
        Add(face = new Node { Children = [still = new Image(), figure = new Skeleton { Active = false }] });
        figure.Completed.Listen(this, _ => StandStill());
    }

    public SymbolDef Symbol { get; private set; } = null!;

    /// <summary>It comes to rest just below the window.</summary>
    public bool IsEndSymbol { get; set; }

    public bool IsBlurred
    {
        get;
        set
        {
            if (value == field)
                return;
            field = value;
            StandStill();
        }
    }

    public bool IsFaceShown => face.Active;

    public bool HasWinEffects => WinEffects.Count > 0;

    /// <summary>Where on the stage it stands once its reel has swung out.</summary>
    public Vector2 RestingPlace => Reel.PointOnStage(Reel.Pivot + Position / Reel.Size);

    public Reel Reel => Get<Reel>();

    protected Board Slot { get; private set; } = null!;

    /// <summary>What is added here goes with <see cref="ReleaseWinObject"/>.</summary>
    protected List<WinEffect> WinEffects { get; } = [];

    public virtual void Init(Board slot, Vector2 size) => (Slot, Size) = (slot, size);

    /// <summary>How a reel gives it a face, without knowing what kind of value it carries. One that merely passes has no result.</summary>
    public abstract void ShowFace(SymbolDef symbol, CellResult? result);

    public virtual void SetIcon(Sprite? sprite)
    {
        icon = sprite;
        StandStill();
    }

    /// <summary>Its reel has hit the stop.</summary>
    public void Land()
    {
        IsBlurred = false;
        if (Symbol.Puppet is not { } puppet || !puppet.HasClip(LandClip))
            return;
        (figure.Puppet, figure.Skin, figure.Active, still.Active) = (puppet, Symbol.SkinName, true, false);
        figure.Reset();
        figure.SetAnimation(0, LandClip, loop: false);
    }

    /// <summary>Its reel has come to rest.</summary>
    public virtual void SpinStopped() { }

    public virtual void ShowWin(WinData winData) { }

    public virtual void ShowWinFeature(string featureType, FeatureValue? featureValue = null) { }

    public virtual void ShowAllPrivateWinBehavior() { }

    public virtual void HideSymbol()
    {
        face.Active = false;
        StandStill();
    }

    public virtual void ShowSymbol() => face.Active = true;

    public void ReleaseWinObject()
    {
        ShowSymbol();
        WinEffects.ForEach(static effect => effect.Release());
        WinEffects.Clear();
    }

    protected override void OnDestroyed() => ReleaseWinObject();

    /// <summary>A new face is seen, even if the old one had been lifted off the reel.</summary>
    protected void SetFace(SymbolDef symbol)
    {
        (Symbol, Opacity) = (symbol, 1);
        SetIcon(symbol.IconSprite);
    }

    private void StandStill()
    {
        still.Sprite = IsBlurred ? Symbol.BlurredSprite ?? icon : icon;
        if (figure.Active)
            (figure.Active, still.Active) = (false, true);
    }
}

/// <summary>A cell whose face may carry an amount.</summary>
public class AmountCell : ReelCell
{
    /// <param name="symbolValue">Writes the amount. A machine without amounts needs none.</param>
    public AmountCell(Writing? symbolValue = null)
    {
        if (symbolValue != null)
            Add(SymbolValue = symbolValue);
    }

    public LargeNumber Value { get; private set; }

    public Writing? SymbolValue { get; }

    protected virtual AmountFormat ValueFormat => AmountFormat.Short(0);

    public override void ShowFace(SymbolDef symbol, CellResult? result) => SetSymbol(symbol, (result as AmountResult)?.Value ?? 0);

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
