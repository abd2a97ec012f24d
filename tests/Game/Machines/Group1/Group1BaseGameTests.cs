using Protocol.Models;
using Slot.Kit;
using static Playtesting.Group1Outcomes;

namespace Slot.Tests.Machines;

/// <summary>The tests of a <c>Group1Machine</c>, except for its bonus game. A derived class runs them for one machine.</summary>
public abstract class Group1BaseGameTests<TController, TModel>(string gameId) : Group1Test<TController, TModel>(gameId)
    where TController : Group1Controller<TModel> where TModel : Group1Model
{
    /// <summary>The texts on the screen that show how many free spins are left.</summary>
    protected virtual IEnumerable<Writing> Counters => [Find<FreeSpinBoard>().AmountText];

    protected string Counter => Counters.Select(counter => counter.Text).Distinct().Single();

    /// <summary>The name of the symbols' animation for a fast win, which some machines spell differently.</summary>
    protected virtual string FastWinClip => "Win_fast";

    protected virtual string HoldClip => "Change_hold";

    [Fact]
    public void EverySymbol_HasPicturesAndClips()
    {
        Enter();
        Assert.All(Machine.Model.Symbols, ofModel =>
        {
            var symbol = Machine.Board.SlotSettings.Symbols.GetSymbolById(ofModel.Id);
            string[] asHeldWild = symbol.IsWildFreeSpin ? ["Change", HoldClip] : [];
            Assert.Equal(symbol.Puppet!.Size, symbol.IconSprite!.Size);
            Assert.Equal(symbol.Puppet.Size, symbol.BlurredSprite!.Size);
            Assert.All(["Win", FastWinClip, "Land", .. asHeldWild],
                (string clip) => Assert.True(symbol.Puppet.HasClip(clip), $"{symbol.Name} has no clip '{clip}'"));
        });
    }

    [Theory, InlineData(0), InlineData(2)]
    public void PaidSpins_ShowLineWinMeterProgressAndBigWin(float responseDelay)
    {
        Enter(responseDelay);
        var balance = AssertIdle();
        Spin(LineOfFour);
        Assert.Equal(AssertIdle(), balance += Machine.WinAmount - Bet);
        Assert.Equal(4, Machine.Board.SlotSettings.Positions.Count(cell => Machine.Board.GetSlotSymbolByPosition(cell).HasWinEffects));

        Spin(AnyCoins(2));
        Assert.Equal(balance -= Bet, AssertIdle());
        Advance(4);
        Assert.Equal(Meter.MaxProgressWidth * 2 / Machine.Model.Meter.Size, Meter.ProgressBar.Size.X, tolerance: 0.01f);

        Spin(RichLines);
        Game.AdvanceUntil(() => Views.IsSpecificViewShown(GUIWinPopUp.Id, out _));
        Assert.Equal(balance - Bet + Machine.WinAmount, AssertIdle());
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(3, 0)]
    [InlineData(3, 2)]
    [InlineData(5, 2)]
    public void RestartDuringFreeSpins_PlaysRemainingSpinsAndShowsTotal(int played, float responseDelay)
    {
        Enter(responseDelay);
        Spin(step => FreeSpins()(step) && ResultOf(step).TotalFreeSpins > played);
        var start = WaitFor<FreeSpinPopup>();
        Advance(3);
        int spins = int.Parse(start.AmountText.Text);
        var before = Player.Coin;
        if (played > 0)
        {
            Confirm<FreeSpinPopup>();
            Game.AdvanceUntil(() => SpinsSent == 1 + played && Machine.GameModeState == EGameModeState.ApplySpinResult);
            Assert.Equal($"{spins - played}", Counter);
        }

        RestartAndEnter(responseDelay);
        Assert.Equal(($"{spins - played}", 0), (Counter, SpinsSent));
        Assert.Equal(2, Machine.Board.FindAll<FreeSpinOverlay>().Count(wild => wild.IsLive));
        Assert.Equal((Player.Coin - before).ConvertFormatWithComma(), BarWin);
        var result = Confirm<ResultFreeSpinPopup>();
        Assert.Equal(result.AmountText.Text, BarWin);
        Assert.Equal(((AssertIdle() - before).ConvertFormatWithComma(), $"{spins}"), (result.AmountText.Text, result.FreeSpinText!.Text));
        Assert.Equal(spins - played, SpinsSent);
        Assert.DoesNotContain(Counters, counter => counter.IsLive);
        Assert.DoesNotContain(Machine.Board.FindAll<FreeSpinOverlay>(), wild => wild.IsLive);
        AssertUsualScenery();
    }
}
