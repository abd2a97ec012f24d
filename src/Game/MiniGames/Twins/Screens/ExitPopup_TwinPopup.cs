using Slot.Kit;

namespace Slot.MiniGames;

public sealed class ExitPopup_TwinPopup : PondScroll
{
    private const float PartSeconds = 0.25f;

    private readonly TextButton exitButton = new(Look.Go, "BACK TO LOBBY", new(520, 116)) { Name = "Exit", Y = -176 };
    private readonly Node[] parts;

    public ExitPopup_TwinPopup() : base(TwinMatchPictures.Scroll)
    {
        var farewell = new Label(TextStyles.Body.At(42), LocalizationManager.GetLocalizedValue("TWIN_FAREWELL")) { MaxWidth = 880 };
        parts = [new Image(TwinMatchPictures.Logo) { Y = 250 }, farewell, exitButton];
        foreach (var part in parts)
            Scroll.Add(part);
    }

    /// <summary>Shows the popup, and ends when the player presses BACK TO LOBBY.</summary>
    public async Flow Show()
    {
        using (Meanwhile(Unroll(PartSeconds, parts)))
            await exitButton.Button.NextClick();
    }
}
