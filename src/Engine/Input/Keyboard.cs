namespace Engine;

/// <summary>The keys for editing and shortcuts. What the player types arrives as text instead: see <see cref="Keyboard.Type"/>.</summary>
public enum Key { Backspace, Delete, Left, Right, Home, End, Enter, Escape, Tab, Space, A, C, V, X }

/// <summary>The modifier keys that are held down. Control also stands for the command key of keyboards that have one.</summary>
[Flags]
public enum KeyModifiers { None = 0, Shift = 1, Control = 2 }

public interface IClipboard
{
    string Text { get; set; }
}

/// <summary>Passes text and keys on to the field that has the focus.</summary>
public sealed class Keyboard
{
    internal Keyboard() { }

    /// <summary>The clipboard. A <see cref="Window"/> sets it to the system's; without a window, the game has its own.</summary>
    public IClipboard Clipboard { get; set; } = new InMemoryClipboard();

    /// <summary>The field that receives text and keys, or null. It loses the focus when it is hidden or locked, and on a press elsewhere.</summary>
    public Node? Focus { get; private set; }

    /// <summary>Whether a field has the focus. The window then switches the system's text input on.</summary>
    public bool WantsText => Focus != null;

    /// <summary>Raised when a key is pressed while no field has the focus.</summary>
    public Signal<Key> Pressed { get; } = new();

    public void Type(string text) => Notify(Focus, it => it.OnText(text));

    /// <summary>Passes a key, or a repeat of a held key, to the field with the focus. If there is none, raises <see cref="Pressed"/>.</summary>
    public void Press(Key key, KeyModifiers modifiers = KeyModifiers.None)
    {
        if (Focus == null)
            Pressed.Raise(key);
        else
            Notify(Focus, it => it.OnKey(key, modifiers));
    }

    public void SetFocus<T>(T field) where T : Node, IKeyListener
    {
        ClearFocusUnless(field);
        if (Focus == null)
            Notify(Focus = field, static it => it.OnFocusChanged(true));
    }

    public void ClearFocus()
    {
        var left = Focus;
        Focus = null;
        Notify(left, static it => it.OnFocusChanged(false));
    }

    internal void ClearFocusUnless(Node? node)
    {
        if (Focus != node)
            ClearFocus();
    }

    /// <summary>Takes the focus from a field that has been hidden or locked.</summary>
    internal void ClearHiddenFocus()
    {
        if (Focus is { IsOpen: false })
            ClearFocus();
    }

    private static void Notify(Node? field, Action<IKeyListener> what)
    {
        if (field.Exists)
            field.InvokeSafely(what, (IKeyListener)field);
    }

    private sealed class InMemoryClipboard : IClipboard
    {
        public string Text { get; set; } = "";
    }
}
