using Gallery.Kit;
using Slot.Kit;
using Slot.Tests.Framework;
using Slot.TS;

namespace Slot.Tests.Kit;

public sealed class JackpotTests : StageTest
{
    public JackpotTests()
    {
        Show(new PauseGameHandler());
        Headless.Finish(ArtBundles.Load("common", "orchardine"));
    }

    [Fact]
    public void GrowingPool_CountsUpOnlyInJackpotThatTakesIt()
    {
        var board = Show(new SampleJackpotBoard());
        board.SetTiers(SampleMachine.Model.Jackpots);
        board.SetBet(100);
        board.SetPool(5000);
        Advance(0.25f);
        board.SetBet(100);
        Assert.InRange(long.Parse(Amounts(board)[^1].Replace(",", "")), 102_000, 103_000);

        board.SetBet(200);
        Advance(1);
        Assert.Equal(["2,000", "5,000", "20,000", "205,000"], Amounts(board));
        Assert.Equal(205_000, board.GetWinValue(symbolId: 3));
    }

    [Fact]
    public void SimultaneousJackpots_AreShownInTurn()
    {
        var popup = new SampleJackpotPopup();
        var popups = Show(new PopupController(popup));
        popups.LoadPopups();
        var queue = new JackpotQueue(popups);
        long[] amounts = [1000, 2000, 3000];
        Array.ForEach(amounts, amount => _ = queue.Show("MINI", amount));

        foreach (long amount in amounts)
        {
            Advance(3);
            Assert.Equal(($"{amount:N0}", false), (popup.AmountText.Text, queue.Shown.IsOver));
            Tap(popup.Button);
        }
        Headless.Finish(queue.Shown, atMost: 1);
        Advance(0.1f);
        Assert.False(popup.Active || PauseGameHandler.IsPausing.Value);
    }

    private static string[] Amounts(JackpotBoard board) => [.. board.FindAll<TextSprite>().Select(text => text.Text)];
}

public sealed class JackpotBetTests : MachineTest
{
    [Fact]
    public void BetChange_UpdatesJackpotAmounts()
    {
        Enter();
        var board = new SampleJackpotBoard();
        Machine.Add(board);
        board.SetTiers(SampleMachine.Model.Jackpots);
        board.Follow(Machine);
        Assert.Equal(10 * Bet, board.GetWinValue("MINI"));
        Machine.SetMaxBet();
        Assert.Equal((10 * Machine.GetCurBetElement().TotalBet).ConvertFormatWithComma(), board.FindAll<TextSprite>()[0].Text);
    }
}
