using Play;
using Protocol.Models;
using Server.Machines;
using Slot.Machines.Orchardine;

namespace Tests.Machines.Orchardine;

public sealed class PlayingTests : OrchardineTest
{
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void ALossALineAndABigWinEndWithTheServersBalance(float answersAfter)
    {
        Enter(answersAfter);
        var balance = AssertIdle();
        Spin(Draws.Nothing);
        Assert.Equal(balance -= Bet, AssertIdle());

        Spin(Draws.FourApples);
        Game.PassUntil(() => Machine.GameModeState == EGameModeState.ApplySpinResult);
        Press("Stop");
        Assert.Equal(balance += 3 * Bet, AssertIdle());
        Assert.Equal([5, 11, 12, 13], Enumerable.Range(0, 15).Where(cell => Machine.Board.GetSlotSymbolByPosition(cell).HasWinEffects));

        Spin(Draws.FiveBaskets);
        Game.PassUntil(() => Views.IsSpecificViewShown(GUIWinPopUp.Id, out _));
        Assert.Equal(balance - Bet + Machine.WinAmount, AssertIdle());
    }

    [Fact]
    public void AnAnswerThatCannotBeReadReloadsTheMachine()
    {
        Enter();
        var first = Machine;
        Line.Impostor = path => path.EndsWith("/spin", StringComparison.Ordinal) ? """{"isSuccess":true,"data":{}}""" : null;
        Spin();
        Game.Answer(NotifPopup.Ok);
        AssertFailed("The server's answer has no machineData");
        AssertIdle();
        Assert.NotSame(first, Machine);
    }

    [Fact]
    public void ThePayTableTellsWhateverTheModelSays()
    {
        Enter();
        Headless.Finish(Staging.OpenPayTable());
        AssertTells(Find<GameRulesPopup>(), "×30", "×0.35", "reels 2, 3, 4 and 5", "2, 3, 5 or 10 spins", "60 fill", "95%", "1 in 142 spins");

        var model = Machine.Model;
        AssertTells(new Orchardine_PayTable(model with
        {
            Unit = 50,
            Wheel = [1, 2, 3],
            Meter = model.Meter with { Size = 44 },
            FreeSpins = model.FreeSpins with { Needed = 4, SpinsEach = new Odds([8], [1]) },
            Figures = model.Figures with { Return = 0.9125, HitRate = 0.3 },
        }), "×60", "4% to 40%", "1 to 3 times", "44 fill", "4 or more anywhere", "brings 8 spins", "91.25%", "30 in 100 spins");
    }

    private static void AssertTells(Node table, params string[] facts) =>
        Assert.All(facts, fact => Assert.Contains(table.FindAll<Writing>(), writing => writing.Text.Contains(fact)));
}
