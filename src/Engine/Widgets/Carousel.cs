namespace Engine;

/// <summary>A row of panels that shows one at a time, and snaps to the nearest. The panels are the children of its content.</summary>
public class Carousel : ScrollView
{
    /// <summary>The speed in canvas pixels a second from which a flick turns to the next panel, however short the flick was.</summary>
    private const float FlickSpeed = 300;

    private float width;

    public Carousel(params Node[] panels) : base(Axis.Horizontal, new Node { Children = [.. panels] }) { }

    /// <summary>The index of the panel that is shown, or that the carousel is scrolling to.</summary>
    public int Page { get; private set; }

    public int PageCount => Content.Children.Length;

    public Signal<int> PageChanged { get; } = new();

    /// <summary>Always false, so that the wheel scrolls the list around the carousel.</summary>
    public override bool TakesWheel => false;

    protected override float ContentLength => PageCount * Length;

    public void TurnTo(int page)
    {
        int before = Page;
        Page = Math.Clamp(page, 0, Math.Max(0, PageCount - 1));
        SettleAt(Page * Length);
        if (Page != before)
            PageChanged.Raise(Page);
    }

    public void JumpTo(int page)
    {
        TurnTo(page);
        Offset = Page * Length;
    }

    /// <summary>Turns to the next panel, or from the last one to the first. Has no effect while the player drags.</summary>
    public void Next()
    {
        if (!IsDragged && PageCount > 0)
            TurnTo((Page + 1) % PageCount);
    }

    protected override void OnReleased()
    {
        float at = Offset / Length;
        TurnTo((int)(Speed > FlickSpeed ? MathF.Ceiling(at) : Speed < -FlickSpeed ? MathF.Floor(at) : MathF.Round(at)));
    }

    protected internal override void OnEnabled()
    {
        Arrange();
        JumpTo(Page);
    }

    protected internal override void OnLateUpdate() => Arrange();

    private void Arrange()
    {
        for (int index = 0; index < PageCount; index++)
            Content.Children[index].X = index * Length;
        if (width != Length || Page >= PageCount)
            JumpTo(Page);
        width = Length;
    }
}

/// <summary>A dot for each page of a carousel, if it has several. A tap on one turns to its page.</summary>
public class PageDots(Carousel carousel, Sprite off, Sprite on, float gap) : RowLayout(gap)
{
    protected internal override void OnUpdate()
    {
        int count = carousel.PageCount > 1 ? carousel.PageCount : 0;
        while (Children.Length > count)
            Children[^1].Destroy();
        while (Children.Length < count)
            Add(NewDot(Children.Length));
        for (int page = 0; page < count; page++)
            ((Image)Children[page]).Sprite = page == carousel.Page ? on : off;
    }

    private Image NewDot(int page) => new(off)
    {
        Children = [new Node { Margins = new(-Gap.X / 2), With = [new Button(() => carousel.TurnTo(page))] }],
    };
}
