namespace Engine;

/// <summary>Receives the pointer's events, as a node or a behaviour. Only the topmost node under the pointer that listens gets them.</summary>
public interface IPointerListener
{
    void OnPointerDown() { }

    /// <summary>Called when the pointer is released on the node on which it went down.</summary>
    void OnPointerUp() { }

    /// <summary>Called when a press ends without a click: a drag began, the pointer left the node, or the node was covered or locked.</summary>
    void OnPointerCancelled() { }

    /// <summary>Called when the mouse enters (true) or leaves (false) the node. A finger does not hover.</summary>
    void OnHover(bool isOver) { }
}

/// <summary>Receives drags that begin on its node or on any node within, unless a listener further in takes them first.</summary>
public interface IDragListener : IPointerListener
{
    /// <summary>Returns whether to begin a drag. Called when the pointer goes down, and then at each move that is too far for a tap.</summary>
    /// <param name="delta">The movement since the pointer went down, in canvas pixels.</param>
    bool TakesDrag(Vector2 delta);

    void OnDragBegin() { }

    void OnDrag();

    /// <summary>Called when the drag ends, whether by a release or because it was cancelled.</summary>
    void OnDragEnd() { }
}

/// <summary>Receives the mouse wheel while the mouse is over its node or any node within.</summary>
public interface IWheelListener : IPointerListener
{
    /// <summary>Whether to handle the wheel now. If false, the next listener further up the tree is asked.</summary>
    bool TakesWheel { get; }

    void OnWheel(float notches);
}

/// <summary>A field that can have the focus of the <see cref="Keyboard"/>, and then receives text and keys.</summary>
public interface IKeyListener
{
    void OnText(string text);

    void OnKey(Key key, KeyModifiers modifiers);

    void OnFocusChanged(bool hasFocus);
}
