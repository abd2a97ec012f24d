using Slot.Lobby;
using Slot.MiniGames;
using Slot.Profile;

namespace Slot.Tests.Lobby;

public sealed class SimultaneousPressTests : LobbyTest
{
    [Theory]
    [InlineData(typeof(LottoButton), typeof(UserProfileButton))]
    [InlineData(typeof(UserProfileButton), typeof(LottoButton))]
    [InlineData(typeof(MainMenu_GameModeItemView), typeof(UserProfileButton))]
    [InlineData(typeof(UserProfileButton), typeof(MainMenu_GameModeItemView))]
    public void TwoPressesInOneFrame_ActOnlyOnFirst(Type first, Type second)
    {
        Game.ReachLobby();
        Download(Orchardine);
        CacheWindow();
        foreach (var pixel in new[] { PixelOf(first), PixelOf(second) })
        {
            Stage.Pointer.Down(pixel);
            Stage.Pointer.Up(pixel);
        }
        Advance(8);
        bool isWindowFirst = first == typeof(UserProfileButton);
        Assert.Equal((isWindowFirst, !isWindowFirst), (Views.IsSpecificViewShown(UserProfileUI.Id, out _), SceneLoader.GetAllLoadedScenes() is [_]));
    }

    /// <summary>Opens and closes the profile window. It is then cached, and opens immediately the next time.</summary>
    private void CacheWindow()
    {
        Headless.Tap(Stage.FindAll<UserProfileButton>()[0]);
        Game.AdvanceUntil(() => Views.IsSpecificViewShown(UserProfileUI.Id, out _));
        Views.Close(UserProfileUI.Id);
        Advance(1);
    }

    private Vector2 PixelOf(Type button) =>
        Headless.PixelOf(button == typeof(MainMenu_GameModeItemView) ? Game.TileOf(Orchardine) : Stage.FindAll<Node>().First(node => node.GetType() == button && node.IsLive));
}
