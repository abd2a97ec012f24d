using Server.Machines;
using Server.Machines.Group1;
using Server.Machines.Group11;
using Server.Machines.Group12;
using Server.Machines.Group15;
using Server.Machines.Group4;
using Server.Machines.Group5;
using Server.Machines.Group6;
using Server.Machines.Group7;
using Server.Machines.Group8;
using Server.Machines.Group9;
using Server.Machines.Rules;
using Slot.Kit;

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
        var barWin = Staging.Machine.GameplayMenu!.FindAll<GameplayMenu_MessageGroup>()[0].FindAll<SpriteText>()[0];
        AssertCelebratedAmount(() => barWin.Text);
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
        Trial last = null!; // the last step that is tried is played
        Headless.Finish(staging.Approach(step => step.Call.Move == Move.PlayBonus && (last = step).Rank != WinType.NONE));
        Headless.Finish(staging.Enter());
        AssertCelebrated(staging);
        AssertCelebratedAmount(() => $"{last.Outcome.Celebrated:N0}");
    }

    [Theory]
    [InlineData("fjordhelm")]
    [InlineData("glacemint")]
    [InlineData("halvenmoor")]
    [InlineData("herdrush")]
    [InlineData("mellowpaw")]
    [InlineData("orchardine")]
    [InlineData("quetzora")]
    [InlineData("snowglade")]
    [InlineData("starwend")]
    [InlineData("sugarvale")]
    public void BigTotalOfFreeSpins_IsCelebrated(string label)
    {
        var staging = ReachLobby(label);
        Headless.Finish(staging.Place<MachineState>(BeforeLastFreeSpin));
        Trial last = null!; // the last step that is tried is played
        staging.Next(step => (last = step).Rank != WinType.NONE && step.Outcome.FeaturesStarted == 0);
        Headless.Finish(staging.Enter());
        Headless.Finish(staging.Confirm<ResultFreeSpinPopup>(), atMost: 60);
        Game.AdvanceUntil(() => GUIWinPopUpFactory.IsShowing || Staging.IsIdle);
        Assert.True(GUIWinPopUpFactory.IsShowing);
        AssertCelebratedAmount(() => $"{last.Outcome.Celebrated:N0}");
    }

    private static MachineState BeforeLastFreeSpin(MachineState fresh)
    {
        var run = new FreeRun(Total: 5, Left: 1, Won: 100 * fresh.Bet);
        return fresh switch
        {
            FjordhelmState state => state with { Series = new(run, RepeatWin: fresh.Bet) },
            GlacemintState state => state with { Run = run },
            HalvenmoorState state => state with { Run = run },
            HerdrushState state => state with { Run = run },
            MellowpawState state => state with { Run = run },
            Group1State state => state with { Run = run },
            QuetzoraState state => state with { Run = run },
            Group5State state => state with { Run = run, GiftInRun = fresh.Bet },
            StarwendState state => state with { Run = run },
            SugarvaleState state => state with { Run = run },
            _ => throw new ArgumentException("The machine has no free spins", nameof(fresh)),
        };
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
