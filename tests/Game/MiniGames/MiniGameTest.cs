using Server.Machines;
using Slot.Lobby;

namespace Slot.Tests.MiniGames;

public abstract class MiniGameTest : GameTest
{
    protected const long StartBalance = 10_000_000;

    protected IEnumerable<string> ShownTexts => Stage.FindAll<Node>().Where(node => node.IsLive).OfType<IText>().Select(text => text.Text);

    protected IEnumerable<Sprite?> ShownPictures => Stage.FindAll<Image>().Where(image => image.IsLive).Select(image => image.Sprite);

    /// <summary>Reaches the lobby, and makes these the server's next random draws.</summary>
    protected void StartWith(params int[] draws)
    {
        var chance = new ScriptedChance();
        Sandbox.Options = Sandbox.Options with { Chance = chance };
        Game.ReachLobby();
        chance.Add(draws);
    }

    protected void DismissNotices()
    {
        do
        {
            Game.AnswerNotice("OK");
            Advance(0.5f);
        }
        while (NotifPopup.Shown.Any());
    }

    /// <summary>Waits until the mini-game has closed. Checks that only the lobby is open, with its music and this balance.</summary>
    protected void AssertBackInLobby(long balance)
    {
        Game.AdvanceUntil(() => SceneLoader.GetAllLoadedScenes() is [] && !Gate.IsBusy);
        AssertPlayable();
        Assert.Equal([MainMenu.Id], Views.GetOpenedViews("").Select(view => view.Identifier).Except([CoinFlyPopup.Id]));
        Assert.Equal((balance, balance), (Player.Coin, Player.CoinDisplay.Value));
        Assert.Equal([Content.Get<SoundClip>(MainSoundDefine.SoundSO.BGM)], MusicHeard);
    }
}
