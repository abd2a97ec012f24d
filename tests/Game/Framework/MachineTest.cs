using Gallery.Framework;

namespace Slot.Tests.Framework;

/// <summary>Base class for tests with a player in the lobby, a machine without reels, and a server whose outcomes can be staged.</summary>
public abstract class MachineTest : GameTest
{
    protected const long Bet = 10_000;

    protected MachineTest()
    {
        Sandbox.Options = Sandbox.Options with { Chance = Chance };
        Game.ReachLobby();
        Register(() => new FaultyMachine(Faults));
    }

    protected StagedChance Chance { get; } = new();

    /// <summary>Flows that the machine runs in place of its steps, by the name of the step, such as "win". Each runs only once.</summary>
    protected Dictionary<string, Func<Flow>> Faults { get; } = [];

    protected static GameModeManager Manager => GameModeManager.Instance;

    protected static BaseGameModeController Machine => Manager.CurGameModeController ?? throw new InvalidOperationException("No machine is open");

    protected static GameplayMenu Bar => Machine.GameplayMenu!;

    protected static EGameModeState State => Machine.GameModeState;

    protected int SpinsSent => Network.SentTo("/game/spin").Count;

    protected static void Register(Func<Node> scene) => GameModeManager.Register(EmptyMachine.Row, scene, EmptyMachine.LoadingView);

    protected static Node Part(string name) => Bar.FindAll<Node>().Single(node => node.IsLive && node.Name == name);

    protected void Press(string name, float heldFor = 0) => Headless.Tap(Part(name), heldFor);

    protected void Enter(GameModeConfigData? row = null)
    {
        Sandbox.LeaveAtLowestBet(EmptyMachine.Row.id).Wait();
        Headless.Finish(Manager.PlayMode(row ?? EmptyMachine.Row, new() { name = "Empty Machine" }), atMost: 300);
        Game.AdvanceUntil(() => !Gate.IsBusy);
    }

    protected void WaitForState(EGameModeState state) => Game.AdvanceUntil(() => State == state, atMost: 200);

    protected void Spin(Predicate<Trial> outcome)
    {
        Chance.Next(outcome);
        Press("Spin");
        WaitForState(EGameModeState.ReadyToSpin);
    }

    /// <summary>Checks that the player can spin, and sees the balance that the server has.</summary>
    protected void AssertReady()
    {
        AssertPlayable();
        Assert.True(Manager.IsPlaying && !Machine.IsAutoSpin);
        Assert.Equal(EGameModeState.ReadyToSpin, State);
        AssertBalanceIsShown();
    }

    protected void AssertInLobby()
    {
        AssertPlayable();
        Assert.False(Manager.IsPlaying);
        Assert.Empty(SceneLoader.GetAllLoadedScenes());
        Assert.Equal("MainMenu", Assert.Single(Views.GetOpenedViewsInLayer(EUILayer.Menu)).Identifier);
        AssertBalanceIsShown();
    }

    private void AssertBalanceIsShown()
    {
        var shown = Player.CoinDisplay.Value;
        Assert.Equal(LargeNumber.Parse(Headless.Finish(MainNetworkService.GetList()).Data!.userBalance), shown);
    }

    private sealed class FaultyMachine(Dictionary<string, Func<Flow>> faults) : EmptyMachine
    {
        protected override Flow HandleInitAsync(StartResponse<BaseMachineDataStart> start) => Fault("init") ?? base.HandleInitAsync(start);

        protected override Flow HandleCompleteLoading() => Fault("loaded") ?? base.HandleCompleteLoading();

        protected override Flow ApplySpinResultAsync(SpinResponse<BaseMachineDataSpin> spin) => Fault("apply") ?? base.ApplySpinResultAsync(spin);

        protected override Flow HandleShowWinAsync() => Fault("win") ?? base.HandleShowWinAsync();

        protected override Flow CompleteSpin() => Fault("complete") ?? base.CompleteSpin();

        protected override void HandleSpin() => Do("spin", base.HandleSpin);

        protected override void HandleSnapSpin() => Do("stop", base.HandleSnapSpin);

        protected override void OnLeaveGame() => Do("leave", base.OnLeaveGame);

        private Flow? Fault(string step) => faults.Remove(step, out var fault) ? fault() : null;

        private void Do(string step, Action usual)
        {
            if (Fault(step) == null)
                usual();
        }
    }
}
