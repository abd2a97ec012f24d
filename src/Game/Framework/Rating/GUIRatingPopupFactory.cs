namespace Slot.Core;

public interface IRatingPrompt
{
    void CheckShowRating();
}

public static class GUIRatingPopupFactory
{
    /// <summary>A good moment to ask for a rating, if one is due.</summary>
    public static void CheckShowRating() => Services.Find<IRatingPrompt>()?.CheckShowRating();
}
