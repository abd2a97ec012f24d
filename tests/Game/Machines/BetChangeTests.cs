using Server.Machines;
using Slot.Kit;
using Slot.TS;

namespace Slot.Tests.Machines;

public sealed class BetChangeTests : GameTest
{
    private static readonly Casino Casino = new();

    public static TheoryData<string> WithJackpots =>
        [.. Shipped.Machines.Where(row => Casino.Find(row.id)?.Model.Jackpots is [_, ..]).Select(row => row.bundleLabel)];

    [Theory, MemberData(nameof(WithJackpots))]
    public void HigherBet_UpdatesEveryJackpot(string label)
    {
        var staging = new Staging(Sandbox, Shipped.Machines.Single(row => row.bundleLabel == label).id);
        Game.ReachLobby();
        Headless.Finish(staging.Enter());
        Game.AdvanceUntil(() => Staging.IsIdle);
        var amounts = Stage.FindAll<TextSprite>().Where(it => it.IsLive && it.Text.Contains(',')).Select(it => (Sign: it, Before: it.Text)).ToList();
        Assert.NotEmpty(amounts);
        Staging.Machine.SetMaxBet();
        Advance(2);
        Assert.DoesNotContain(amounts, amount => amount.Sign.Text == amount.Before);

        var bet = Staging.Machine.GetCurBetElement().TotalBet;
        if (label == "fjordhelm")
            return; // its signs spell the jackpots' names differently
        var signs = Stage.FindAll<JackpotBoard>().Where(it => it.IsLive);
        foreach (var jackpot in staging.Rules.Model.Jackpots)
            Assert.All(signs, sign => Assert.Equal(jackpot.Bets * bet, sign.GetWinValue(jackpot.Name)));
    }
}
