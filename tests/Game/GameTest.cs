namespace Slot.Tests;

/// <summary>Base class for tests with the whole game and its own server, not started yet. Any failure that either reports fails the test.</summary>
public abstract class GameTest : IDisposable
{
    protected Playtest Game { get; } = new();

    protected Headless Headless => Game.Headless;

    protected Stage Stage => Headless.Stage;

    protected Sandbox Sandbox => Game.Sandbox;

    protected FaultyNetwork Network => Sandbox.Network;

    protected static UIManager Views => UIManager.Instance;

    protected static UserData Player => UserService.UserData;

    protected IEnumerable<string> Logged => Headless.LoggedLines.Select(line => line.Text);

    /// <summary>The music that can be heard now. It is read from the mixer, since music may have been started without being heard.</summary>
    protected IEnumerable<SoundClip> MusicHeard =>
        Stage.Mixer.Voices.Where(voice => voice is { IsPlaying: true, Volume: > 0.01f } && voice.Group == Stage.Mixer.Music).Select(voice => voice.Clip);

    public void Dispose()
    {
        Game.Dispose();
        Assert.Empty(Game.Failures);
    }

    protected static string Text(string key) => Shipped.Texts[key];

    protected void Advance(float seconds) => Headless.Advance(seconds);

    /// <summary>Makes the test fail if the displayed balance is ever higher than the real one from now on.</summary>
    protected void FailIfDisplayExceedsBalance() =>
        Player.CoinDisplay.OnValueChanged.Listen(Stage, shown => Assert.Equal(LargeNumberMath.Min(shown, Player.Coin), shown));

    /// <summary>Waits for the celebration of a big win, and checks that its amount is counted up to this one.</summary>
    protected void AssertCelebratedAmount(Func<string> expected)
    {
        Game.AdvanceUntil(() => GUIWinPopUpFactory.IsShowing);
        var celebrated = Stage.FindAll<BaseGUIWinPopup>().Single(popup => popup.IsLive).Amount;
        Game.AdvanceUntil(() => celebrated.Text == expected() || !GUIWinPopUpFactory.IsShowing);
        Assert.Equal(expected(), celebrated.Text);
    }

    protected void AssertSingleFailure(string message)
    {
        Assert.Equal(message, Assert.Single(Game.Failures).Message);
        Game.Failures.Clear();
    }

    /// <summary>Starts the game if needed, and waits for any restart. Checks that the player is signed in, and no pause or notice is left.</summary>
    protected void AssertPlayable()
    {
        Game.ReachLobby();
        Advance(1);
        Assert.True(UserService.IsLoggedIn && SocketManager.Instance.IsConnected && Views.Interactable);
        Assert.False(PauseGameHandler.IsPausing.Value || LoadingCircleHandler.IsShowing);
        Assert.Empty(Views.GetOpenedViewsInLayer(EUILayer.Loading));
        Assert.Empty(NotifPopup.Shown.Select(notice => notice.Parameters.content));
    }

    /// <summary>Turns the automatic guest sign-in off and replaces the sign-in popup with an empty one, so that the test signs in itself.</summary>
    protected void SignInByHand()
    {
        Sandbox.SignsInByItself = false;
        Views.Register(UserService.LoginPopupId, () => new EmptyView());
    }

    /// <summary>Signs the player out, as a sign-in on another device does, and waits for the sign-in popup.</summary>
    protected void ForceSignOut()
    {
        Headless.Finish(Stage.WaitForTask(Sandbox.Server.ForceLogout(Player.Id)));
        Game.AnswerNotice("Reload Game");
        WaitForSignInPopup();
    }

    protected void WaitForSignInPopup() => Game.AdvanceUntil(() => Views.IsSpecificViewShown(UserService.LoginPopupId, out _));

    protected class EmptyView(EUILayer layer = EUILayer.Popup, bool pauseGame = false) : BaseUIView(layer, pauseGame);
}
