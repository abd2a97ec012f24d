namespace Engine;

/// <summary>Panels side by side, of which it shows one and snaps to the next. The panels are the children of its content.</summary>
public class Carousel : ScrollView
{
    /// <summary>Canvas pixels a second. A flick that is faster turns the page, however short it was.</summary>
    private const float FlickSpeed = 300;

    private float width;

    public Carousel(params Node[] panels) : base(Axis.Horizontal, new Node { Children = [.. panels] }) { }

    /// <summary>The one that it shows, or is on its way to.</summary>
    public int Page { get; private set; }

    public int PageCount => Content.Children.Length;

    public Signal<int> PageChanged { get; } = new();

    /// <summary>The wheel is left to the list around it.</summary>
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

    /// <summary>Turns to the next panel, after the last to the first. It does not take the page out of the player's hand.</summary>
    public void Next()
    {
        if (!IsDragged && PageCount > 0)
            TurnTo((Page + 1) % PageCount);
    }

    protected override void OnLetGo()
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
