namespace Slot.Core;

/// <summary>What a notice says. The texts are finished ones: the popup translates nothing.</summary>
public sealed class NotifPopupParams
{
    public string title { get; init; } = "Title";

    public string content { get; init; } = "Content";

    /// <summary>What the button says and does. Without it the button is hidden.</summary>
    public ButtonData? button1Data { get; init; }

    /// <inheritdoc cref="button1Data"/>
    public ButtonData? button2Data { get; init; }

    public bool pauseGame { get; init; }

    public IEnumerable<ButtonData> Buttons => new[] { button1Data, button2Data }.OfType<ButtonData>();

    public sealed class ButtonData(string text = "Button", Action? onClick = null)
    {
        public string text { get; set; } = text;

        /// <summary>Runs when the popup has closed.</summary>
        public Action? onClick { get; set; } = onClick;
    }
}
