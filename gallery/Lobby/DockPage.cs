using Slot.Kit;
using Slot.Lobby;

namespace Gallery.Lobby;

/// <summary>Shows the lobby with a button in every place, each of them ready, waiting or locked.</summary>
public class DockPage : GamePage
{
    private const int Ready = 0, Closed = -1;

    public override void Pose(Film film) => film.Take(after: 2);

    protected override void Arrange()
    {
        var buttons = LobbyFeatures.Instance.Buttons;
        buttons[LobbyPlace.Quests] = () => new Posed(Skin.Icon.Quests, "QUESTS", Ready, calls: false);
        buttons[LobbyPlace.DailyGift] = () => new Posed(Skin.Icon.DailyGift, "GIFT", Ready);
        buttons[LobbyPlace.LoginReward] = () => new Posed(Skin.Icon.LoginReward, "CALENDAR", Ready, calls: false);
        buttons[LobbyPlace.PiggyBank] = () => new Posed(Skin.Icon.PiggyBank, "PIGGY BANK", Ready, calls: false);
        buttons[LobbyPlace.Treasure] = () => new Posed(Skin.Icon.Treasure, "Mega Treasure", Ready, size: DockIconSize.Large);
        buttons[LobbyPlace.Lotto] = () => new Posed(Skin.Icon.Lotto, "LOTTO", waitSeconds: 8);
        buttons[LobbyPlace.TwinMatch] = () => new Posed(Skin.Icon.TwinMatch, "TWIN MATCH", waitSeconds: 11_567);
        buttons[LobbyPlace.Dice] = () => new Posed(Skin.Icon.Dice, "DICE", Closed);
        buttons[LobbyPlace.Achievements] = () => new Posed(Skin.Icon.Achievements, "RANK", Ready, calls: false);
        buttons[LobbyPlace.InterGift] = () => new Posed(Skin.Icon.Coins, "BONUS", waitSeconds: 3_000, size: DockIconSize.Small);
        buttons[LobbyPlace.NewbieGift] = () => new Posed(Skin.Icon.PickBonus, "WELCOME", Ready, size: DockIconSize.Small);
        buttons[LobbyPlace.RemoveAds] = () => new Posed(Skin.Icon.AdReward, "NO ADS", Ready, calls: false, DockIconSize.Small);
    }

    private sealed class Posed(string icon, string title, int waitSeconds, bool calls = true, DockIconSize size = DockIconSize.Usual)
        : DockButton(icon, title, calls, size)
    {
        protected override void OnEnabled()
        {
            base.OnEnabled();
            if (waitSeconds == Closed)
                SetLocked();
            else
                SetCountdown((TimeManager.Instance.ServerUnixTime + waitSeconds) * 1000);
        }
    }
}

public sealed class DockShapesPage : DockPage
{
    public override void Pose(Film film)
    {
        film.Headless.Advance(2);
        film.TakeShapes();
    }
}
