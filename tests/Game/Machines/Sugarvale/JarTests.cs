using Server.Machines.Group12;
using Slot.Machines.Sugarvale;
using Slot.TS;
using static Playtesting.SugarvaleOutcomes;
using static Protocol.SlotGroup12.SlotConstants;

namespace Slot.Tests.Machines.Sugarvale;

public sealed class JarTests() : PlayedMachineTest<SugarvaleController>(GameId)
{
    private Sugarvale_SlotMachineController Board => Find<Sugarvale_SlotMachineController>();

    private Sugarvale_BonusGameProgress Meter => Find<Sugarvale_BonusGameProgress>();

    private Node JarSign => Stage.FindAll<Node>().Single(node => node.Name == "BetBoost");

    private bool AreJackpotsLocked => Stage.FindAll<Image>().Any(it => it.IsLive && it.Sprite == Content.Get<Sprite>(SugarvaleArt.Jackpot.Lock));

    private (int Jars, LargeNumber Bet, bool IsMeterAwake) JarState => (Board.OpenJars, Machine.GetCurBetElement().TotalBet, Meter.IsAwake);

    [Fact]
    public void JarChoiceAndBet_ChangeTogether()
    {
        Headless.Finish(GameModeManager.Instance.PlayMode(GlobalBlackboard.Instance.gameModeConfig.GameModeConfigDict[GameId], null));
        Choose(tier: 2);
        Assert.Equal((3, 50_000, false), JarState);
        Assert.True(AreJackpotsLocked);

        Press("Plus");
        Press("Plus");
        Assert.Equal((5, 200_000, true), JarState);
        Assert.Equal("200K", JarSign.FindAll<TextSprite>().Single().Text);
        Assert.False(AreJackpotsLocked);
        Headless.Tap(JarSign);
        Choose(tier: 0);
        Assert.Equal((1, 10_000, false), JarState);
        Assert.Empty(Network.SentTo("/spin"));
    }

    [Fact]
    public void ChoosingAllJarsAtHigherBet_KeepsBet()
    {
        Headless.Finish(Staging.Place<SugarvaleState>(fresh => fresh with { Bet = 500_000 }));
        Enter();
        Headless.Tap(JarSign);
        Choose(tier: 4);
        Assert.Equal((5, 500_000, true), JarState);
    }

    [Fact]
    public void JarSignTappedDuringSpin_StaysVisibleAndOpensNoPopup()
    {
        Enter();
        var jarSign = Find<Sugarvale_ActiveReel>();
        Spin(Blank());
        Game.AdvanceUntil(() => Machine.GameModeState == EGameModeState.Spin);
        Headless.Tap(JarSign);
        Advance(0.6f);
        Assert.Equal((true, false), (jarSign.Active, Find<Sugarvale_PickReelPopup>().Active));
        AssertIdle();
    }

    [Fact]
    public void BigWinWithPartlyFilledMeter_IsCelebrated()
    {
        Headless.Finish(Staging.Place(WithCherries(20)));
        Enter();
        Assert.True(Meter.ProgressBar.Size.X > 0);
        Spin(Outcomes.Ranked(WinType.BIG_WIN));
        Game.AdvanceUntil(() => Stage.FindAll<GUIWinPopUp>().Any(popup => popup.IsLive), atMost: 20);
    }

    [Fact]
    public void WinningSweets_ShowAmountsThatAddUpToWin()
    {
        Headless.Finish(Staging.Place<SugarvaleState>(fresh => fresh));
        Enter();
        Spin(Sweets(least: 4));
        Game.AdvanceUntil(() => Machine.GameModeState == EGameModeState.ReadyToSpin && Machine.HasCurSpinResponse);
        var amounts = Board.SlotGroups.SelectMany(reel => reel.ResultSymbols).Cast<Sugarvale_SlotSymbol>().Where(cell => cell.SymbolValue!.Active);
        Assert.Equal(Machine.WinAmount, amounts.Aggregate(new LargeNumber(0), (sum, cell) => sum + Read(cell.SymbolValue!.Text)));
        AssertIdle();

        static LargeNumber Read(string text) => (long)(decimal.Parse(text.TrimEnd('K', 'M')) * (text[^1] == 'M' ? 1_000_000 : 1000));
    }

    private void Choose(int tier)
    {
        WaitFor<Sugarvale_PickReelPopup>();
        Headless.Tap(Stage.FindAll<Sugarvale_PickReel>().Single(item => item.Name == $"Jars{tier + 1}"));
        Advance(1);
    }
}
