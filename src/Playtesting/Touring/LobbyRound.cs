using Slot.Core;
using Slot.Lobby;
using Slot.MiniGames;
using Slot.Profile;
using Slot.Rewards;
using Slot.Treasure;

namespace Playtesting.Touring;

/// <summary>The stops of the tour in the lobby and its features.</summary>
internal static class LobbyRound
{
    private const float SecondsToArrive = 4;

    public static Stop[] Stops { get; } =
    [
        new("lobby", LeaveMachine),
        new("shop", game => Open(game, () => game.Press("SHOP"))),
        new("profile", Open<UserProfileButton>),
        new("settings", game => Open(game, () => Stage.Current.Run(UIManager.Instance.OpenAsync(SettingsPopup.Id)))),
        new("quests", Open<DailyQuestButton>),
        new("daily-gift", Open<DailyGiftButton>),
        new("calendar", Open<LoginRewardButton>),
        new("piggy-bank", Open<KittyBankButton>),
        new("achievements", Open<AchievementButton>),
        new("ranks", OpenRanks),
        new("treasure", Open<GoldcairnButton>),
        new("lotto", TurnDrum),
        new("twin-match", PickTwins),
        new("dice", ThrowDice),
    ];

    private static void LeaveMachine(Playtest game)
    {
        UIManager.Instance.CloseAll(Staging.Machine.GameModeConfigData.paytableUIName);
        Staging.Machine.LeaveGame(isReload: false);
        game.ReachLobby().Headless.Advance(2);
    }

    private static void Open<TButton>(Playtest game) where TButton : Node =>
        Open(game, () => game.Headless.TapWhenFree(game.Headless.FindLive<TButton>()!));

    private static void Open(Playtest game, Action press)
    {
        game.ReturnToLobby();
        press();
        game.Headless.Advance(SecondsToArrive);
    }

    private static void OpenRanks(Playtest game)
    {
        game.Press("RANKS");
        game.Headless.Advance(1.5f);
    }

    private static void TurnDrum(Playtest game)
    {
        game.ReturnToLobby();
        game.Headless.Open<LottoButton, GameController_LottosBonus>();
        game.Headless.PressWhenOffered("SKIP");
        game.Headless.PressWhenOffered("SHUFFLE");
        game.Headless.Advance(3);
    }

    private static void PickTwins(Playtest game)
    {
        game.ReturnToLobby();
        game.Headless.Open<TwinMatchButton, GameController_TwinMatch>();
        game.Headless.PressWhenOffered("PICK NOW");
        game.Headless.PickCards(1, 6, 8);
        game.Headless.Advance(2.5f);
    }

    private static void ThrowDice(Playtest game)
    {
        game.ReturnToLobby();
        game.Headless.Open<RandomDiceButton, RandomDiceController>();
        game.Headless.WaitForButton("COLLECT");
    }
}
