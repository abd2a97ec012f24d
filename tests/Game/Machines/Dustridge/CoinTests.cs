using Slot.Kit;
using Slot.Machines.Dustridge;
using static Playtesting.DustridgeOutcomes;

namespace Slot.Tests.Machines.Dustridge;

public sealed class CoinTests() : PlayedMachineTest<DustridgeController>(DustridgeScope.GameId)
{
    private IEnumerable<Dustridge_WinLockBonusBehavior> Wheels => Stage.FindAll<Dustridge_WinLockBonusBehavior>().Where(wheel => wheel.IsLive);

    [Theory]
    [InlineData(2, null, 0)]
    [InlineData(3, "winall", 2)]
    public void Wheels_StopOnPaidValuesThatPopupAddsUp(int count, string? value, float responseDelay)
    {
        Enter(responseDelay);
        WaitUntilIdle();
        Machine.SetCurBetElementIndex(4);
        var before = Player.CoinDisplay.Value;
        string[] paid = [];
        Spin(step =>
        {
            if (!Coins(count, value)(step))
                return false;
            paid = [.. ResultOf(step).Features.Select(coin => coin.Value)];
            return true;
        });

        var popup = WaitFor<Dustridge_MiniLockBonusPopup>();
        Assert.Equal(paid.Order(), Wheels.Select(wheel => wheel.Pointed).Order());
        Assert.DoesNotContain(DustridgeSoundDefine.AudioClip.SPIN_LOOP, LoopsOf(typeof(DustridgeSoundDefine.AudioClip)));
        long points = (long)Wheels.Aggregate((LargeNumber)0, (sum, wheel) => sum + wheel.Amount);
        LargeNumber total = points * 4_000;
        string formula = $"Scatter Coins x Multiplier = Total Win\n{points} x 4000 = {AmountFormat.Full.Text(total)}";
        Assert.Contains(popup.FindAll<Label>(), label => label.Text == formula);

        Confirm<Dustridge_MiniLockBonusPopup>();
        Advance(0.8f);
        Assert.Equal(before - 200_000 + total, Player.CoinDisplay.Value); // the win is credited after the press
        Assert.Equal(before - 200_000 + total, AssertIdle());
        Assert.Empty(Wheels);
    }

    /// <summary>Presses STOP while the reels still turn, while all wheels turn, or while the first wheel shows its result.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    [InlineData(6)]
    public void QuickStop_StopsAllTurningWheelsTogether(float pressAfter)
    {
        Enter();
        string[] paid = [];
        Spin(step =>
        {
            if (!Coins(4)(step))
                return false;
            paid = [.. ResultOf(step).Features.Select(coin => coin.Value)];
            return true;
        });
        Game.AdvanceUntil(() => Machine.GameModeState == EGameModeState.ApplySpinResult);
        Advance(pressAfter);
        Press("Stop");
        Game.AdvanceUntil(() => Stage.FindAll<Dustridge_MiniLockBonusPopup>().Any(popup => popup.Active), atMost: 7);
        Assert.Equal(paid.Order(), Wheels.Select(wheel => wheel.Pointed).Order());
        Confirm<Dustridge_MiniLockBonusPopup>();
        AssertIdle();
    }

    [Fact]
    public void EachSpinWithCoins_PlaysPointingAnimationOfProspector()
    {
        Enter();
        for (int spin = 0; spin < 2; spin++)
        {
            Spin(Coins(2));
            Game.AdvanceUntil(() => Stage.FindAll<Performer>().Any(figure => figure.Current()?.Name == "Point"), atMost: 5);
            Confirm<Dustridge_MiniLockBonusPopup>();
        }
    }

    [Fact]
    public void SingleCoin_TurnsNoWheel()
    {
        Enter();
        Spin(Coins(1));
        AssertIdle();
        Assert.Empty(Stage.FindAll<Dustridge_WinLockBonusBehavior>());
    }

    [Theory]
    [InlineData(EAutoSpinType.Infinity)]
    [InlineData(EAutoSpinType.InfinityFast)]
    public void EndlessAutoSpin_ContinuesAfterCoins(EAutoSpinType autoSpin)
    {
        Enter();
        WaitUntilIdle();
        Staging.Next(Coins(2), Outcomes.Nothing);
        Machine.StartSpin(autoSpin);
        WaitFor<Dustridge_MiniLockBonusPopup>();
        Game.AdvanceUntil(() => SpinsSent == 2, atMost: 30);
        Machine.StopSpin();
        AssertIdle();
    }

    [Fact]
    public void ValueMissingOnWheel_IsLoggedAndBonusContinues()
    {
        Enter();
        WaitUntilIdle();
        Network.ChangeResponse = response => response.Replace("\"triggerType\":\"OAK\"", "\"triggerType\":\"RUBY\"");
        Spin(Coins(2, "95"));
        Confirm<Dustridge_MiniLockBonusPopup>();
        Network.ChangeResponse = null;
        AssertIdle();
        Assert.Contains(Logged, line => line.StartsWith("Result not found in segments!", StringComparison.Ordinal));
    }
}
