using System.Text.RegularExpressions;

namespace Slot.Tests.Machines;

public sealed partial class UnknownSymbolTests : GameTest
{
    [Theory, MemberData(nameof(LongPlayTests.Playable), MemberType = typeof(LongPlayTests))]
    public void WinningSpinWithUnknownSymbol_ReportsErrorAndPaysOnce(string label)
    {
        var staging = new Staging(Sandbox, Shipped.Machines.Single(row => row.bundleLabel == label).id);
        Game.ReachLobby();
        Headless.Finish(staging.Enter());
        Game.AdvanceUntil(() => Staging.IsIdle);

        Network.ChangeResponse = response => FirstSymbol().Replace(response, "99");
        staging.Spin(Outcomes.Wins(from: 1, below: 3));
        Game.AdvanceUntil(() => Game.Failures.Count > 0);
        Network.ChangeResponse = null;
        Game.AdvanceUntil(() => Staging.IsIdle);
        Advance(5);

        Assert.All(Game.Failures, failure => Assert.Contains("99", failure.Message));
        Game.Failures.Clear();
        var shown = Player.CoinDisplay.Value;
        Assert.Equal(LargeNumber.Parse(Headless.Finish(MainNetworkService.GetList()).Data!.userBalance), shown);
        Assert.Single(Network.SentTo("/game/spin"));

        staging.Spin(Outcomes.Nothing);
        Game.AdvanceUntil(() => Staging.IsIdle && Network.SentTo("/game/spin").Count == 2);
    }

    [GeneratedRegex("""(?<="viewReels":\[\[)\d+""")]
    private static partial Regex FirstSymbol();
}
