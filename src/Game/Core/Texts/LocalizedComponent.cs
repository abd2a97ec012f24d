namespace Slot.Core;

/// <summary>The key of a text. A string converts to it implicitly.</summary>
public readonly record struct LocalizeString(string key)
{
    public string value => LocalizationHelper.GetLocalizedValue(key);

    public static implicit operator LocalizeString(string key) => new(key);
}

/// <summary>The base class of behaviours that show the text of a key, and update it when the language changes.</summary>
public abstract class LocalizedComponent(string key) : Behaviour
{
    private object[] arguments = [];

    public LocalizeString keyString { get; private set; } = key;

    /// <summary>Shows the text of another key, in which the arguments replace "{0}", "{1}" and so on. An empty key changes nothing.</summary>
    public void SetText(string key, params object[] args)
    {
        if (key == "")
            return;
        keyString = key;
        arguments = args;
        Refresh();
    }

    protected abstract void Show(string text);

    protected override void OnEnabled()
    {
        LocalizationManager.RegisterLocalizedRichText(this);
        Refresh();
    }

    protected override void OnDisabled() => LocalizationManager.UnregisterLocalizedRichText(this);

    internal void Refresh()
    {
        if (IsLive && keyString.key != "")
            Show(arguments is [] ? keyString.value : LocalizationHelper.Format(keyString.key, arguments));
    }
}

/// <summary>Makes its label show the text of a key.</summary>
public sealed class LocalizedRichText(string key = "") : LocalizedComponent(key)
{
    protected override void Show(string text) => Get<Label>().Text = text;
}
