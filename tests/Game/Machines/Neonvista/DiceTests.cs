using Protocol.Models;
using Protocol.SlotGroup1;
using Slot.Kit;
using Slot.Machines.Neonvista;
using static Playtesting.Group1Outcomes;
using static Playtesting.NeonvistaOutcomes;

namespace Slot.Tests.Machines.Neonvista;

public sealed class DiceTests() : Group1BonusTests<NeonvistaController, NeonvistaModel>(NeonvistaScope.GameId, meterSize: 40)
{
    private const long Pool = 120_000;

    protected override int LastCoin => 30;

    protected override long Prize => 8 * 81_000;

    private NeonvistaBonus Bonus => Find<NeonvistaBonus>();

    private IEnumerable<string> Loops => LoopsOf(typeof(NeonvistaSoundDefine.SoundSO));

    [Theory]
    [InlineData(2, 0)]
    [InlineData(5, 2)]
    [InlineData(7, 0)]
    [InlineData(12, 2)]
    public void Throw_ShowsServerSumAndPaysOnce(int sum, float responseDelay)
    {
        EnterWithFullMeter(responseDelay);
        var before = Player.CoinDisplay.Value;
        Headless.Tap(Confirm<DiceStartPanel>().Button);
        Headless.Tap(Roll(sum).Button);
        Assert.Equal("120,000", Bonus.Sign.Amount.Text);

        var finish = WaitFor<DiceFinishPanel>();
        Assert.Equal([NeonvistaSoundDefine.SoundSO.BGM_BONUS], Loops);
        string prize = (Pool * sum).ToString("N0");
        Assert.Equal(sum, Bonus.Roller.dicesList.Sum(die => die.diceRoll));
        Assert.Equal(Bonus.Roller.dicesList.Select((die, index) => Skin.Get(NeonvistaArt.Bonus.DieSide((DieColour)index, die.diceRoll))),
            Bonus.Roller.dicesList.Select(die => die.Model.Faces[die.diceRoll - 1].Sprite));
        Assert.Equal([$"X{sum}", prize, $"X{sum}", prize, $"120000 X {sum} = {Pool * sum}"],
            new Writing[] { Bonus.Sum.Times, Bonus.Sign.Amount, finish.Sum.Times, finish.TotalText, finish.SequenceText }.Select(it => it.Text));
        Assert.Equal(Bonus.Roller.dicesList.Select((die, index) => Skin.Get(NeonvistaArt.Bonus.DieIcon((DieColour)index, die.diceRoll))),
            finish.Sum.FindAll<Image>().Select(face => face.Sprite));
        Assert.Equal(before, Player.CoinDisplay.Value);
        Confirm<DiceFinishPanel>();
        AssertCelebratedAmount(() => prize);

        Assert.Equal(before + Pool * sum, AssertIdle());
        Assert.Equal((0, "12,000"), (Meter.ProgressBar.Size.X, Meter.ScoreText!.Text));
        Assert.Single(Network.SentTo("/play-bonus-game"));
        Assert.Equal([NeonvistaSoundDefine.SoundSO.BGM], Loops);
    }

    [Fact]
    public void StoppingEndlessAutoSpin_LeavesThrowToPlayer()
    {
        Enter();
        WaitUntilIdle();
        Staging.Next(Coins(LastCoin));
        Machine.StartSpin(EAutoSpinType.Infinity);
        WaitFor<DiceButtonPanel>();
        Advance(3);
        Machine.StopSpin();
        Advance(10);
        Assert.Empty(Network.SentTo("/play-bonus-game"));

        var before = Player.Coin;
        RestartAndEnter(responseDelay: 2);
        PlayThrough(8);
        Assert.Equal(before + Prize, AssertIdle());
    }

    [Fact]
    public void TwoDiceGamesAfterReentry_StartAfreshAndPayBothPrizes()
    {
        EnterWithFullMeter(dice: 79);
        Game.AdvanceUntil(() => Find<NeonBanner>().Active);
        var before = Player.Coin;
        Press("Back");
        Game.AdvanceUntil(() => !GameModeManager.Instance.IsPlaying);
        AssertPlayable();
        Enter();
        PlayThrough(3);
        Assert.Equal(before += Pool * 3, AssertIdle());

        Spin(Coins(4));
        Game.AdvanceUntil(() => Machine.GameModeState == EGameModeState.ApplySpinResult);
        Press("Stop");
        WaitFor<DiceStartPanel>();
        Assert.Empty(Bonus.Roller.Meshes);
        Assert.False(Bonus.Sign.IsLive || Bonus.Sum.IsLive);
        Confirm<DiceStartPanel>();
        WaitFor<DiceButtonPanel>();
        Assert.Equal("12,400", Bonus.Sign.Amount.Text);
        Roll(11);
        Confirm<DiceFinishPanel>();
        Assert.Equal(before - Bet + 12_400 * 11, AssertIdle());
    }

    protected override void WaitForGame() => WaitFor<DiceStartPanel>();

    protected override void Play()
    {
        Confirm<DiceStartPanel>();
        Roll(8);
    }

    protected override ConfirmPopup WaitForPrize() => WaitFor<DiceFinishPanel>();

    protected override void AssertGameIsGone()
    {
        Advance(3);
        Assert.Equal(["another"], Loops);
    }

    /// <param name="dice">How many dice the meter holds. Those beyond 40 count for the next dice game.</param>
    private void EnterWithFullMeter(float responseDelay = 0, int dice = 40)
    {
        Headless.Finish(Staging.Place(MeterFull(dice, Pool)));
        Enter(responseDelay);
    }

    private DiceButtonPanel Roll(int sum)
    {
        Staging.Next(DiceShow(sum));
        return Confirm<DiceButtonPanel>();
    }

    private void PlayThrough(int sum)
    {
        Confirm<DiceStartPanel>();
        Roll(sum);
        Confirm<DiceFinishPanel>();
    }
}

public sealed class DiceResultTests
{
    [Theory]
    [InlineData(0, 500, 5, "14 23 32 41")]
    [InlineData(1, 700, 7, "61")]
    [InlineData(9, 1100, 11, "65")] // not in the table, so the sum is calculated from the payment
    [InlineData(2, 2000, 20, "")]
    public void PaidMultiplier_DeterminesDiceFaces(int multiplierId, long totalWin, int sum, string possibleFaces)
    {
        Multiplier[] table = [.. new[] { 5, 7, 20 }.Select((times, index) => new Multiplier { Id = index, MultiplierValue = times })];
        var paid = new Neonvista_MachinePlayBonusGameData { Multiplier = multiplierId, Amount = 100, TotalWin = totalWin };
        var random = new Random(1);
        DiceResult[] results = [.. Enumerable.Range(0, 50).Select(_ => DiceResult.From(table, paid, random))];

        Assert.All(results, result => Assert.Equal(sum, result.Sum));
        Assert.Equal(possibleFaces, string.Join(' ', results.Select(result => string.Concat(result.Faces)).Distinct().Order()));
    }

    [Fact]
    public void SimulatedThrow_EndsFlatAndInView()
    {
        var ends = Enumerable.Range(0, 40)
            .SelectMany(seed => DiceThrow.Simulate(DeterministicDiceRollerNeonvista.Road, dice: 2, seed).Tracks)
            .Select(track => track[^1].recordedPosition).ToArray();

        Assert.All(ends, end => Assert.True(end is { Y: < 0.52f, Z: < 1 }, $"A die lies at {end}"));
    }
}
