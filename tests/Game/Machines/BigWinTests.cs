using Server.Machines;

namespace Slot.Tests.Machines;

public sealed class BigWinTests : GameTest
{
    private int SpinsSent => Network.SentTo("/game/spin").Count;

    [Theory, MemberData(nameof(LongPlayTests.Playable), MemberType = typeof(LongPlayTests))]
    public void BigWin_IsCelebrated(string label)
    {
        var staging = ReachLobby(label);
        Headless.Finish(staging.Enter());
        staging.Next(Outcomes.Wins(from: 10));
        AssertCelebrated(staging);
        var celebrated = Stage.FindAll<BaseGUIWinPopup>().Single(popup => popup.IsLive).Amount;
        var barWin = Staging.Machine.GameplayMenu!.FindAll<GameplayMenu_MessageGroup>()[0].FindAll<SpriteText>()[0];
        Game.AdvanceUntil(() => celebrated.Text == barWin.Text || !GUIWinPopUpFactory.IsShowing);
        Assert.Equal(barWin.Text, celebrated.Text);
    }

    [Theory]
    [InlineData("cavernlux")]
    [InlineData("dealstorm")]
    [InlineData("dustridge")]
    [InlineData("mellowpaw")]
    [InlineData("quetzora")]
    [InlineData("starwend")]
    [InlineData("sugarvale")]
    [InlineData("triplume")]
    public void BigWinOfBonusGame_IsCelebrated(string label)
    {
        var staging = ReachLobby(label);
        Headless.Finish(staging.Approach(step => step.Call.Move == Move.PlayBonus && step.Rank != WinType.NONE));
        Headless.Finish(staging.Enter());
        AssertCelebrated(staging);
    }

    private Staging ReachLobby(string label)
    {
        var staging = new Staging(Sandbox, Shipped.Machines.Single(row => row.bundleLabel == label).id);
        Game.ReachLobby();
        return staging;
    }

    /// <summary>Plays the staged steps, and checks that the last one is followed by a celebration. Auto-spin closes the popups before it.</summary>
    private void AssertCelebrated(Staging staging)
    {
        Game.AdvanceUntil(() => Staging.IsIdle);
        Staging.Machine.StartSpin(EAutoSpinType.Infinity);
        Game.AdvanceUntil(() => staging.Chance.Remaining == 0, atMost: 400);
        Game.AdvanceUntil(() => GUIWinPopUpFactory.IsShowing || SpinsSent > 1);
        Assert.True(GUIWinPopUpFactory.IsShowing);
    }
}
