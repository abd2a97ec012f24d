namespace Engine;

/// <summary>A text field with one line. Enter, Tab or a press elsewhere ends the editing; Escape ends it and restores the old text.</summary>
public class TextField : Control, IKeyListener, IDragListener
{
    private const float BlinkSeconds = 1, DoubleClickSeconds = 0.35f, CaretWidth = 3, PlaceholderOpacity = 0.45f;
    private const byte SelectionAlpha = 90;

    private static readonly Vector2 LeftEdge = new(0, 0.5f);

    private readonly TextEditor editor = new();
    private readonly Node window, line;
    private readonly Label label, placeholder;
    private readonly Box caret, selection;
    private string textBefore = "";
    private double touchedAt, pressedAt = double.NegativeInfinity;
    private bool isSelecting;

    /// <param name="inset">The distance from the left and right edges to the text, in canvas pixels.</param>
    public TextField(Sprite? background, TextStyle style, float inset = 0) : base(background)
    {
        line = AtLeft(new Node
        {
            Children =
            [
                selection = AtLeft(new Box(style.Colour.WithAlpha(SelectionAlpha))),
                placeholder = AtLeft(new Label(style) { Opacity = PlaceholderOpacity }),
                label = AtLeft(new Label(style)),
                caret = AtLeft(new Box(style.Colour) { Size = new(CaretWidth, style.Size * style.LineSpacing) }),
            ],
        });
        Children = [window = new() { Margins = new(inset, 0, inset, 0), Pivot = LeftEdge, Clips = true, Children = [line] }];
    }

    /// <summary>The text in the field. Setting it does not raise <see cref="Changed"/>.</summary>
    public string Text
    {
        get => editor.Text;
        set => editor.Replace(textBefore = value);
    }

    public string Placeholder
    {
        get => placeholder.Text;
        set => placeholder.Text = value;
    }

    public int MaxLength
    {
        get => editor.MaxLength;
        set => editor.MaxLength = value;
    }

    public bool Interactable { get; set; } = true;

    public bool IsFocused => Stage.Keyboard.Focus == this;

    /// <summary>Raised with the new text whenever the player changes it.</summary>
    public Signal<string> Changed { get; } = new();

    /// <summary>Raised with the text when the field loses the focus.</summary>
    public Signal<string> EditEnded { get; } = new();

    /// <summary>Raised when Enter has ended the editing, after <see cref="EditEnded"/>.</summary>
    public Signal Submitted { get; } = new();

    private int IndexAtPointer => label.IndexAt(line.FromStage(Stage.Pointer.Position).X);

    /// <summary>Gives the field the focus, and selects all of its text.</summary>
    public void Focus()
    {
        Stage.Keyboard.SetFocus(this);
        editor.SelectAll();
    }

    void IKeyListener.OnText(string text) => Edit(() => editor.Insert(text));

    void IKeyListener.OnKey(Key key, KeyModifiers modifiers)
    {
        if (key == Key.Escape)
            Edit(() => editor.Replace(textBefore));
        if (key is Key.Enter or Key.Escape or Key.Tab)
            Stage.Keyboard.ClearFocus();
        else
            Edit(() => editor.Press(key, modifiers, Stage.Keyboard.Clipboard));
        if (key == Key.Enter)
            Submitted.Raise();
    }

    void IKeyListener.OnFocusChanged(bool hasFocus)
    {
        textBefore = Text;
        touchedAt = Stage.RealTime.Now;
        if (!hasFocus)
            EditEnded.Raise(Text);
    }

    bool IDragListener.TakesDrag(Vector2 delta) => Interactable;

    void IDragListener.OnDragBegin()
    {
        Dress();
        int index = IndexAtPointer;
        isSelecting = !(IsFocused && index == editor.Caret && Stage.RealTime.Now - pressedAt < DoubleClickSeconds);
        touchedAt = pressedAt = Stage.RealTime.Now;
        Focus();
        if (isSelecting)
            editor.MoveTo(index, selects: false);
    }

    void IDragListener.OnDrag()
    {
        if (isSelecting)
            editor.MoveTo(IndexAtPointer, selects: true);
    }

    protected override void Dress()
    {
        if (IsFocused && !Interactable)
            Stage.Keyboard.ClearFocus();
        label.Text = Text;
        placeholder.Active = Text == "";
        selection.Active = IsFocused && editor.From != editor.To;
        caret.Active = IsFocused && !selection.Active && (Stage.RealTime.Now - touchedAt) % BlinkSeconds < BlinkSeconds / 2;
        if (IsFocused)
            FollowCaret();
        else
            line.X = 0;
    }

    private static T AtLeft<T>(T node) where T : Node
    {
        node.Anchor = node.Pivot = LeftEdge;
        return node;
    }

    /// <summary>Places the caret and the selection. A text that is too long is scrolled so that the caret stays visible.</summary>
    private void FollowCaret()
    {
        caret.X = label.OffsetOf(editor.Caret);
        selection.X = label.OffsetOf(editor.From);
        selection.Size = new(label.OffsetOf(editor.To) - selection.X, caret.Size.Y);
        float room = MathF.Max(0, window.Size.X - CaretWidth), least = MathF.Min(0, room - label.OffsetOf(Text.Length));
        line.X = MathF.Max(least, Math.Clamp(line.X, -caret.X, room - caret.X));
    }

    private void Edit(Action change)
    {
        string before = Text;
        touchedAt = Stage.RealTime.Now;
        change();
        if (Text != before)
            Changed.Raise(Text);
    }
}
