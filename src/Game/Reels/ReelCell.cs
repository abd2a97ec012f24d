namespace Slot.Reels;

/// <summary>One place on a reel's strip: a face, and the win effects that sit on it.</summary>
public abstract class ReelCell : Node
{
    private const string LandClip = "Land";

    private readonly Image still;
    private readonly Skeleton figure;
    private Sprite? icon;

    protected ReelCell()
    {
        Add(SymbolRenderer = new Node { Children = [still = new Image(), figure = new Skeleton { Active = false }] });
        figure.Completed.Listen(this, _ => StandStill());
    }

    public SymbolDef Symbol { get; private set; } = null!;

    /// <summary>The face alone, without value and effects: to lift it over its neighbours, or to move it.</summary>
    public Node SymbolRenderer { get; }

    /// <summary>The cell comes to rest just below the window.</summary>
    public bool IsEndSymbol { get; set; }

    public bool IsBlurred { get; private set; }

    public bool IsFaceShown => SymbolRenderer.Active;

    /// <summary>The cell's picture has been taken away, as that of a symbol that broke, and no new face has come.</summary>
    public bool IsEmpty { get; private set; }

    public bool HasWinEffects => WinEffects.Count > 0;

    /// <summary>The cell that draws its picture: itself, or the lowest one of a tall symbol. A win is shown there.</summary>
    public ReelCell DrawnBy
    {
        get => field ?? this;
        internal set
        {
            if (value == DrawnBy)
                return;
            field = value;
            StandStill();
        }
    }

    /// <summary>From its own middle to that of its picture: zero, but for a tall symbol.</summary>
    public Vector2 FaceOffset => new(0, ((Symbol.Height - 1) / 2f - TallPart) * Size.Y);

    /// <summary>The size of all the cells that its picture covers.</summary>
    public Vector2 FaceSize => Size * new Vector2(1, Symbol.Height);

    /// <summary>Where on the stage it stands once its reel has swung out.</summary>
    public Vector2 RestingPlace => Reel.RestingPlaceOf(this);

    public Reel Reel => Get<Reel>();

    /// <summary>Which cell of a tall symbol it is, counted from the lowest.</summary>
    internal int TallPart { get; set; }

    protected Board Slot { get; private set; } = null!;

    protected List<WinEffect> WinEffects { get; } = [];

    public virtual void Init(Board slot, Vector2 size)
    {
        Slot = slot;
        Size = size;
    }

    /// <summary>How a reel gives it a face, without knowing what kind of value it carries. One that merely passes has no result.</summary>
    public abstract void ShowFace(SymbolDef symbol, CellResult? result);

    /// <summary>Null empties the cell.</summary>
    public virtual void SetIcon(Sprite? sprite)
    {
        icon = sprite;
        IsEmpty = sprite == null;
        StandStill();
    }

    /// <summary>In every frame in which its reel runs fast. A symbol without a blurred picture stays sharp.</summary>
    public virtual void SetBlurIcon() => Blur(true);

    public void SetSharpIcon() => Blur(false);

    /// <summary>The cell's reel has hit the stop.</summary>
    public virtual void Land()
    {
        SetSharpIcon();
        PlayClip(LandClip);
    }

    /// <summary>The cell's reel has come to rest.</summary>
    public virtual void SpinStopped() { }

    public virtual void ShowWin(WinData winData) { }

    /// <summary>Is over when the cell has shown it.</summary>
    public virtual Flow ShowWinFeature(string featureType, FeatureValue? featureValue = null) => Flow.Done;

    public virtual void ShowAllPrivateWinBehavior() { }

    public virtual void HideSymbol()
    {
        SymbolRenderer.Active = false;
        StandStill();
    }

    public virtual void ShowSymbol() => SymbolRenderer.Active = true;

    /// <summary>The effect goes with <see cref="ReleaseWinObject"/>.</summary>
    public void AddWinEffect(WinEffect effect) => WinEffects.Add(effect);

    public virtual void ReleaseWinObject()
    {
        ShowSymbol();
        WinEffects.ForEach(static effect => effect.Release());
        WinEffects.Clear();
    }

    protected override void OnDestroyed() => ReleaseWinObject();

    /// <summary>The face moves through a clip of its puppet, if that has it, and then stands still again.</summary>
    protected void PlayClip(string clip)
    {
        if (DrawnBy != this || icon != Symbol.IconSprite || Symbol.Puppet is not { } puppet || !puppet.HasClip(clip))
            return;
        figure.Puppet = puppet;
        figure.Skin = Symbol.SkinName;
        figure.Active = true;
        still.Active = false;
        figure.Reset();
        figure.SetAnimation(0, clip, loop: false);
    }

    /// <summary>A new face is seen, even if the old one had been lifted off the reel.</summary>
    protected void SetFace(SymbolDef symbol)
    {
        Symbol = symbol;
        Opacity = 1;
        TallPart = Math.Min(TallPart, symbol.Height - 1);
        DrawnBy = this;
        SymbolRenderer.Position = FaceOffset;
        SetIcon(symbol.IconSprite);
        IsEmpty = false;
    }

    private void Blur(bool isBlurred)
    {
        if (isBlurred == IsBlurred)
            return;
        IsBlurred = isBlurred;
        StandStill();
    }

    /// <summary>A cell that was given another picture than its symbol's keeps it at speed.</summary>
    private void StandStill()
    {
        var blurred = IsBlurred && icon == Symbol.IconSprite ? Symbol.BlurredSprite : null;
        still.Sprite = DrawnBy == this ? blurred ?? icon : null;
        still.Active = true;
        figure.Active = false;
    }
}
