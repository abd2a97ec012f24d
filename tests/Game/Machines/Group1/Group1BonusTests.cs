using Protocol.Models;
using Slot.Kit;
using static Playtesting.Group1Outcomes;

namespace Slot.Tests.Machines;

public enum BonusStep { BeforePress, WhilePlaying, AtPrize }

/// <summary>The tests of bonus games that are decided by a single call. When a test begins, the meter lacks one coin.</summary>
public abstract class Group1BonusTests<TController, TModel> : Group1Test<TController, TModel>
    where TController : Group1Controller<TModel> where TModel : Group1Model
{
    private readonly int meterSize;

    protected Group1BonusTests(string gameId, int meterSize) : base(gameId)
    {
        this.meterSize = meterSize;
        Headless.Finish(Staging.Place(MeterAt(meterSize - 1)));
    }

    /// <summary>How much <see cref="Play"/> pays the player, after <see cref="LastCoin"/> has filled the meter.</summary>
    protected abstract long Prize { get; }

    /// <summary>The value of the coin that fills the meter, in the model's units (parts of a bet). The model must have such a coin.</summary>
    protected virtual int LastCoin => 20;

    [Theory]
    [InlineData(BonusStep.BeforePress, 0)]
    [InlineData(BonusStep.BeforePress, 2)]
    [InlineData(BonusStep.WhilePlaying, 0)]
    [InlineData(BonusStep.WhilePlaying, 2)]
    [InlineData(BonusStep.AtPrize, 0)]
    public void RestartAtAnyStep_PaysPrizeOnce(BonusStep step, float responseDelay)
    {
        Enter(responseDelay);
        Spin(Coins(LastCoin));
        WaitForGame();
        var before = Player.Coin;
        if (step > BonusStep.BeforePress)
            Play();
        Advance(1);
        if (step == BonusStep.AtPrize)
            WaitForPrize();

        RestartAndEnter(responseDelay);
        if (step == BonusStep.BeforePress)
            PlayAndCollect();
        Assert.Equal(before + Prize, AssertIdle());
    }

    [Theory]
    [InlineData("/start-bonus-game", false)]
    [InlineData("/start-bonus-game", true)]
    [InlineData("/play-bonus-game", false)]
    [InlineData("/play-bonus-game", true)]
    public void FailedRequest_ReturnsToLobbyAndKeepsBonusGame(string call, bool isRefused)
    {
        Enter();
        WaitUntilIdle();
        Network.LosesRequest = path => !isRefused && path.EndsWith(call, StringComparison.Ordinal);
        Network.MockResponse = path => path.EndsWith(call, StringComparison.Ordinal) ? """{"isSuccess":false,"statusCode":500}""" : null;
        Staging.Next(Coins(LastCoin));
        Machine.StartSpin(EAutoSpinType.InfinityFast);
        Assert.Equal(isRefused ? NotifPopup.SomethingWentWrong : Text("NO_INTERNET"), Game.AnswerNotice(NotifPopup.Ok));
        AssertPlayable();
        Assert.Equal((false, 1), (GameModeManager.Instance.IsPlaying, SpinsSent));
        AssertGameIsGone();

        Network.LosesRequest = null;
        Network.MockResponse = null;
        var before = Player.Coin;
        Enter();
        PlayAndCollect();
        Assert.Equal(before + Prize, AssertIdle());
    }

    [Fact]
    public void SecondBonusGame_WaitsForPressAndPaysItsOwnPrize()
    {
        // The first game leaves the meter as a test usually finds it: one coin is missing, and a tenth of the pool is left.
        Headless.Finish(Staging.Place(MeterFull(size: 2 * meterSize - 1, pool: 10 * 2000 * (meterSize - 1))));
        Enter();
        PlayAndCollect();
        Spin(Coins(LastCoin));
        WaitForGame();
        Advance(5);
        Assert.Single(Network.SentTo("/play-bonus-game"));
        var before = Player.Coin;
        PlayAndCollect();
        Assert.Equal(before + Prize, AssertIdle());
    }

    [Theory, InlineData(false), InlineData(true)]
    public void FreeSpinsOfSameSpin_StartAfterBonusGame(bool isRestarted)
    {
        Enter();
        Spin(step => step.Outcome.FeaturesStarted == 2 && ResultOf(step).TotalFreeSpins == 6);
        WaitForGame();
        if (isRestarted)
            RestartAndEnter(responseDelay: 0);
        PlayAndCollect();
        if (!isRestarted)
            Confirm<FreeSpinPopup>();
        Assert.Equal("6", Confirm<ResultFreeSpinPopup>().FreeSpinText!.Text);
        AssertIdle();
    }

    [Fact]
    public void EndlessAutoSpin_PlaysBonusGameThenFreeSpins()
    {
        Enter();
        WaitUntilIdle();
        Staging.Next(step => step.Outcome.FeaturesStarted == 2);
        Machine.StartSpin(EAutoSpinType.Infinity);
        WaitForPrize();
        WaitFor<ResultFreeSpinPopup>();
        Staging.Next(Outcomes.Nothing);
        int spins = SpinsSent;
        Game.AdvanceUntil(() => SpinsSent > spins);
        Machine.StopSpin();
        AssertIdle();
    }

    /// <summary>Waits until the bonus game needs a press by the player.</summary>
    protected abstract void WaitForGame();

    /// <summary>Waits for the game, stages its outcome and makes the press that decides it.</summary>
    protected abstract void Play();

    /// <summary>Waits until the prize can be collected, and returns its popup.</summary>
    protected abstract ConfirmPopup WaitForPrize();

    protected abstract void AssertGameIsGone();

    private void PlayAndCollect()
    {
        Play();
        Headless.Tap(WaitForPrize().Button);
    }
}
