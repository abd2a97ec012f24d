namespace Slot.Profile;

/// <summary>Asks for a rating twice at most: not on the account's first day, and again two days later.</summary>
public sealed class RatingPrompt : Behaviour, IRatingPrompt
{
    private const long Day = 86_400;

    public void CheckShowRating()
    {
        var saved = LocalUserData.Instance;
        long now = TimeManager.Instance.ServerUnixTime;
        if (!DateTimeOffset.TryParse(UserService.UserData.CreateAt, out var created) || now < created.ToUnixTimeSeconds() + Day)
            return;
        bool isFirst = saved.NeedShowRatingCount == 2;
        bool isSecond = saved.NeedShowRatingCount == 1 && now >= saved.NextShowRatingServerUnixTime;
        if (!isFirst && !isSecond)
            return;
        saved.NeedShowRatingCount--; // before it opens, so that it counts however it ends
        if (isFirst)
            saved.NextShowRatingServerUnixTime = now + 2 * Day;
        Run(UIManager.Instance.ShowAsync(GUIRatingPopup.Id));
    }
}
