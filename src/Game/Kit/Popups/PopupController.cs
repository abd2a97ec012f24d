namespace Slot.Kit;

/// <summary>The popups of a machine, in the order of their opening. They lie over the machine's bars and below all shared popups.</summary>
public class PopupController : Node
{
    private const float VeilSeconds = 0.16f;

    /// <summary>The veil outlasts its popup by this, so that the machine does not flash up before a popup that follows at once.</summary>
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

    /// <summary>Once, before the first push.</summary>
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

    /// <summary>Pushes every popup of that type, and answers the last one.</summary>
    public T? Push<T>(bool playAudio = false) where T : Popup
    {
        T? pushed = null;
        foreach (var popup in GetViews<T>())
            Push(pushed = popup, playAudio);
        return pushed;
    }

    /// <summary>As <see cref="Push{T}"/>, for a popup without which the machine cannot go on.</summary>
    public T Open<T>(bool playAudio = false) where T : Popup =>
        Push<T>(playAudio) ?? throw new InvalidOperationException($"The machine has no {typeof(T).Name}");

    /// <summary>One that is in the stack already moves to its top.</summary>
    public void Push(Popup popup, bool playAudio)
    {
        history.Remove(popup);
        popup.Show(playAudio);
        if (history is [.., { ExitOnNewGuiPush: true, Active: true } covered])
            covered.MakeWay(playAudio);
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

    /// <summary>Closes this one, wherever in the stack it stands.</summary>
    public void Pop(Popup popup, bool playAudio)
    {
        if (IsGuiInStack(popup))
            popup.Hide(playAudio);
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

    /// <summary>A popup that had made way for this one comes back: somebody may be waiting for its button.</summary>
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

    /// <summary>All popups share one veil, which lies just behind the foremost one that has a veil.</summary>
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
