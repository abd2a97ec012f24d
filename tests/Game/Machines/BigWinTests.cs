namespace Slot.Tests.Machines;

public sealed class BigWinTests : GameTest
{
    [Theory, MemberData(nameof(LongPlayTests.Playable), MemberType = typeof(LongPlayTests))]
    public void BigWin_IsCelebrated(string label)
    {
        var staging = new Staging(Sandbox, Shipped.Machines.Single(row => row.bundleLabel == label).id);
        Game.ReachLobby();
        Headless.Finish(staging.Enter());
        Game.AdvanceUntil(() => Staging.IsIdle);
        staging.Next(Outcomes.Wins(from: 10));
        Staging.Machine.StartSpin(EAutoSpinType.Infinity); // closes the popups of jackpots by itself
        Game.AdvanceUntil(() => GUIWinPopUpFactory.IsShowing || Network.SentTo("/game/spin").Count > 1);
        Assert.True(GUIWinPopUpFactory.IsShowing);
    }
}
