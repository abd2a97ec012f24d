namespace Slot.Kit;

/// <summary>Opens and closes a machine's popups, in front of the machine's bars and behind all popups of <see cref="UIManager"/>.</summary>
public class PopupController : Node
{
    private const float VeilSeconds = 0.16f;

    /// <summary>How long the background stays dark after a popup, in seconds, so that it does not flash up before the next one.</summary>
    private const float VeilLingers = 0.05f;

    private readonly Popup[] popups;
    private readonly List<Popup> history = [];
    private readonly Veil veil = new(strength: 0) { Active = false };
    private double veiledUntil;

    public PopupController(params Popup[] popups)
    {
        this.popups = popups;
        Order = UIManager.OrderAbove(EUILayer.Menu);
        Add(veil);
    }

    /// <summary>Adds and initialises all popups. Must be called once, before any of them is opened.</summary>
    public void LoadPopups()
    {
        foreach (var popup in popups)
        {
            Add(popup);
            popup.SiblingIndex = 0;
            popup.Initialize(this);
            popup.HideImmediate(playAudio: false, invokeAction: false);
        }
    }

    public T? GetView<T>() where T : Popup => GetViews<T>().FirstOrDefault();

    public IEnumerable<T> GetViews<T>() where T : Popup => popups.OfType<T>();

    /// <summary>Opens all popups of this type, and returns the last one. Null if there are none.</summary>
    public T? Push<T>(bool playAudio = false) where T : Popup
    {
        T? pushed = null;
        foreach (var popup in GetViews<T>())
            Push(pushed = popup, playAudio);
        return pushed;
    }

    /// <summary>Opens the popup of this type, and returns it. Throws if the machine has none.</summary>
    public T Open<T>(bool playAudio = false) where T : Popup =>
        Push<T>(playAudio) ?? throw new InvalidOperationException($"The machine has no popup of type {typeof(T).Name}");

    /// <summary>Opens a popup on top of the stack. If it is already in the stack, it moves to the top.</summary>
    public void Push(Popup popup, bool playAudio)
    {
        history.Remove(popup);
        popup.Show(playAudio);
        if (history is [.., { ExitOnNewGuiPush: true, Active: true } covered])
            covered.PlayExit(playAudio);
        history.Add(popup);
        if (popup.HasVeil)
            popup.SiblingIndex = int.MaxValue;
        PlaceVeil();
    }

    public void Pop(bool playAudio)
    {
        if (history is [.., var top])
            top.Hide(playAudio);
    }

    /// <summary>Closes this popup, wherever it is in the stack.</summary>
    public void Pop(Popup popup, bool playAudio)
    {
        if (IsGuiInStack(popup))
            popup.Hide(playAudio);
    }

    /// <summary>Closes all popups. The lowest is closed first, so that none that was hidden appears again.</summary>
    public void PopAllPages()
    {
        foreach (var popup in history.ToArray())
            Pop(popup, playAudio: true);
    }

    /// <summary>Opens the popup on top of the stack once more, with its sound and animation. Does nothing if no popup is open.</summary>
    public void ShowLast()
    {
        if (history is [.., var top])
            Push(top, playAudio: true);
    }

    public Popup GetCurrent() => history.Last();

    public bool IsGuiInStack(Popup popup) => history.Contains(popup);

    public bool IsGuiOnTopOfStack(Popup popup) => history.LastOrDefault() == popup;

    /// <summary>Removes a popup from the stack. If it was on top, and the popup below was hidden for it, that one appears again.</summary>
    internal void Remove(Popup popup, bool playAudio)
    {
        bool wasOnTop = IsGuiOnTopOfStack(popup);
        history.Remove(popup);
        if (wasOnTop && history is [.., { ExitOnNewGuiPush: true } uncovered])
            uncovered.Show(playAudio);
    }

    protected override void OnLateUpdate()
    {
        PlaceVeil();
        float step = Veil.Usual * Stage.RealTime.Delta / VeilSeconds;
        veil.Opacity = Math.Clamp(veil.Opacity + (Stage.RealTime.Now < veiledUntil ? step : -step), 0, Veil.Usual);
        veil.Active = veil.TakesInput || veil.Opacity > 0;
    }

    /// <summary>Places the dark veil just behind the foremost open popup that needs one.</summary>
    private void PlaceVeil()
    {
        Popup? foremost = null;
        foreach (var child in Children)
            if (child is Popup { HasVeil: true, Active: true } popup)
                foremost = popup;
        veil.TakesInput = foremost != null;
        if (foremost == null)
            return;
        veil.Active = true;
        veiledUntil = Stage.RealTime.Now + VeilLingers;
        if (veil.SiblingIndex == foremost.SiblingIndex - 1)
            return;
        veil.SiblingIndex = int.MaxValue;
        foremost.SiblingIndex = int.MaxValue;
    }
}
