using Slot.MiniGames;

namespace Benchmarks;

/// <summary>Measures complete frames of the three mini-games, drawn without a graphics card.</summary>
internal sealed class MiniGamesBenchmark : IBenchmark
{
    private const int Width = 1280, Height = 720;

    public void Measure(Table table)
    {
        using var game = new Playtest(Width, Height).ReachLobby();
        using var frames = new FrameMeter(game, Width, Height);
        var finger = game.Headless;
        var stage = finger.Stage;
        var taskTimeout = stage.TaskTimeout;

        finger.Open<RandomDiceButton, RandomDiceController>();
        finger.WaitForButton("COLLECT");
        stage.TaskTimeout = TimeSpan.Zero;
        table.Row("a throw of the die, from the cup to rest, a frame: median / 95 % / worst", FrameMeter.Figures(Throw), "8 ms; worst 16 ms");
        int seed = 0;
        table.Row("simulating a throw, which the game does on another thread",
            Table.Measure(10, () => Slot.Kit.DiceThrow.Simulate(DiceTable.Tray, 1, seed++)));
        stage.TaskTimeout = taskTimeout;
        finger.PressWhenOffered("COLLECT");
        game.AdvanceUntil(() => finger.FindLive<DiceTable>() == null && !Gate.IsBusy);

        finger.Open<LottoButton, GameController_LottosBonus>();
        finger.PressWhenOffered("SKIP");
        finger.PressWhenOffered("SHUFFLE");
        finger.Advance(1);
        table.Row("the lotto's drum with 20 tumbling balls, a frame", FrameMeter.Figures(() => frames.Play(stage.RealSeconds(2))), "8 ms");
        finger.PressWhenOffered("COLLECT");
        game.AdvanceUntil(() => finger.FindLive<LottoDrum>() == null && !Gate.IsBusy);

        var card = finger.Open<TwinMatchButton, GameController_TwinMatch>().Cards[5];
        finger.PressWhenOffered("PICK NOW");
        finger.Advance(4);
        table.Row("Twin Match while a card rises and drops back, a frame", FrameMeter.Figures(() => frames.Play(LiftCard())), "8 ms");

        async Flow LiftCard()
        {
            await card.Rise(seconds: 2);
            await card.Settle();
        }

        // The same throw in each round, so that its frames can be compared.
        List<Cost> Throw()
        {
            stage.Random = new(1);
            return frames.Play(finger.FindLive<DiceTable>()!.Throw(face: 6));
        }
    }
}
