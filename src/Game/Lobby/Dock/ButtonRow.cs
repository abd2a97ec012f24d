namespace Slot.Lobby;

/// <summary>The buttons of some places, side by side on its lower edge. One that hides leaves no gap.</summary>
internal sealed class ButtonRow : Node
{
    private readonly Node[] buttons;

    public ButtonRow(LobbyPlace first, LobbyPlace last)
    {
        buttons = [.. LobbyFeatures.Instance.Buttons.Where(it => it.Key >= first && it.Key <= last).Select(it => it.Value())];
        foreach (var button in buttons)
        {
            button.Anchor = button.Pivot = new(0.5f, 0);
            Add(button);
        }
    }

    /// <summary>From the middle of one button to that of the next.</summary>
    public float Step { get; set; }

    /// <summary>The share of the row that lies left of its position.</summary>
    public float Align { get; init; } = 0.5f;

    protected override void OnLateUpdate()
    {
        float x = -Align * (buttons.Count(IsShown) - 1) * Step;
        foreach (var button in buttons)
        {
            if (!IsShown(button))
                continue;
            button.X = MathF.Round(x);
            x += Step;
        }
    }

    private static bool IsShown(Node button) => button is { Active: true, Opacity: > 0 } and not MainMenu_FeatureButton { Holder.Active: false };
}
