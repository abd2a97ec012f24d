namespace Slot.Kit;

/// <summary>The popups of a machine, and the order in which they were opened. They lie over the machine's bars and below all shared popups.</summary>
public class PopupController : Node
{
    private readonly Popup[] popups;
    private readonly List<Popup> history = [];

    public PopupController(params Popup[] popups) => (this.popups, Order) = (popups, UIManager.OrderAbove(EUILayer.Menu));

    /// <summary>Once, before the first push.</summary>
    public void LoadPopups()
    {
        foreach (var popup in popups)
        {
            Add(popup);
            popup.Initialize(this);
            popup.HideImmediate(playAudio: false, invokeAction: false);
        }
    }

    public T? GetView<T>() where T : Popup => popups.OfType<T>().FirstOrDefault();

    /// <summary>Pushes every popup of that type, and answers the last one.</summary>
    public T? Push<T>(bool playAudio = false) where T : Popup
    {
        T? pushed = null;
        foreach (var popup in popups.OfType<T>())
            Push(pushed = popup, playAudio);
        return pushed;
    }

    /// <summary>One that is in the stack already moves to its top.</summary>
    public void Push(Popup popup, bool playAudio)
    {
        history.Remove(popup);
        popup.SiblingIndex = int.MaxValue;
        popup.Show(playAudio);
        if (history is [.., { ExitOnNewGuiPush: true, Active: true } covered])
            covered.Hide(playAudio);
        history.Add(popup);
    }

    public void Pop(bool playAudio)
    {
        if (history is [.., var top])
            Pop(top, playAudio);
    }

    /// <summary>Closes this one, wherever it stands. One that had made way for it comes back: somebody may be waiting for its button.</summary>
    public void Pop(Popup popup, bool playAudio)
    {
        bool wasOnTop = IsGuiOnTopOfStack(popup);
        if (!history.Remove(popup))
            return;
        popup.Hide(playAudio);
        if (wasOnTop && history is [.., { ExitOnNewGuiPush: true } uncovered])
            uncovered.Show(playAudio);
    }

    /// <summary>The lowest first, so that none comes back on the way.</summary>
    public void PopAllPages()
    {
        foreach (var popup in history.ToArray())
            Pop(popup, playAudio: true);
    }

    public void ShowLast()
    {
        if (history is [.., var top])
            Push(top, playAudio: true);
    }

    public Popup GetCurrent() => history.Last();

    public bool IsGuiInStack(Popup popup) => history.Contains(popup);

    public bool IsGuiOnTopOfStack(Popup popup) => history.LastOrDefault() == popup;
}
