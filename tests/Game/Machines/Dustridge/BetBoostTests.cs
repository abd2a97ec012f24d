using Slot.Machines.Dustridge;
using Slot.TS;

namespace Slot.Tests.Machines.Dustridge;

public sealed class BetBoostTests : PlayedMachineTest<DustridgeController>
{
    public BetBoostTests() : base(DustridgeScope.GameId) => Staging.AnswersEntryQuestion = false;

    private Dustridge_ActiveWheel Rack => Find<Dustridge_ActiveWheel>();

    [Theory]
    [InlineData(0, 5)]
    [InlineData(3, 2)]
    [InlineData(4, 1)]
    public void OptionChosenAtEntry_SetsShownBet(int option, int litWheels)
    {
        Enter();
        var selector = WaitFor<Dustridge_PickScattersPopup>();
        Advance(2);
        Headless.Tap(selector.Options[option]);
        Headless.Tap(selector.Options[2]);
        AssertIdle();
        Assert.Equal((litWheels - 1, litWheels), (Machine.CurBetElementIndex, Rack.LitWheelCount));
        Assert.Equal(Machine.GetCurBetElement().TotalBet.ConvertFormatWithComma(), selector.Options[option].FindAll<TextSprite>().Single().Text);
        Machine.SetMaxBet();
        Assert.Equal(5, Rack.LitWheelCount);
    }

    [Fact]
    public void OpenSelector_HighlightsOptionsInTurnAndAcceptsEarlyChoice()
    {
        Enter();
        var options = WaitFor<Dustridge_PickScattersPopup>().Options;
        List<int> lit = [];
        for (int second = 0; second < 6; second++)
        {
            Advance(1);
            lit.Add(Array.FindIndex(options, option => option.IsHighlighted));
        }
        Assert.Equal([0, 1, 2, 3, 4, 0], lit);
        Headless.Tap(options[4]);
        AssertIdle();

        Machine.UpdateBetElements([.. Machine.Bet.Value.Bets, new() { TotalBet = 50 * Bet }]); // as at a higher level
        Machine.SetMaxBet();
        Headless.Tap(Rack.FindAll<ImageButton>()[0]);
        options = WaitFor<Dustridge_PickScattersPopup>().Options;
        Assert.Equal("500,000", options[0].FindAll<TextSprite>().Single().Text);
        Headless.Tap(options[0]); // before the other options are shown
        AssertIdle();
        Assert.Equal(5, Machine.CurBetElementIndex);
    }
}
