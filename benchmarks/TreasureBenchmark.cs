using Slot.Treasure;

namespace Benchmarks;

/// <summary>Measures complete frames of the treasure hub and a Super Spin, drawn without a graphics card.</summary>
internal sealed class TreasureBenchmark : IBenchmark
{
    private const int Width = 1280, Height = 720, Seconds = 4;

    public void Measure(Table table)
    {
        using var game = new Playtest(Width, Height);
        var chance = new StagedChance();
        game.Sandbox.Options = game.Sandbox.Options with { Chance = chance };
        game.ReachLobby();
        using var frames = new FrameMeter(game, Width, Height);
        var stage = game.Headless.Stage;
        int[] draws = [.. Enumerable.Range(0, 13).Select(_ => 0), 0, 0, .. Enumerable.Repeat(999, 4 * 8)];

        EnterHub();
        table.Row("the treasure hub, a frame: median / 95 % / worst", FrameMeter.Figures(() => frames.Play(stage.RealSeconds(Seconds))), "8 ms");
        table.Row("a Super Spin from the press to its prize, a frame", FrameMeter.Figures(PlaySuperSpin), "8 ms");

        // Each round is the same game: one more coin, and then three spins without any.
        List<Cost> PlaySuperSpin()
        {
            chance.Add(draws);
            Tap(WaitFor<SuperSpinTreasure>().CollectButton);
            var scene = WaitFor<SuperSpinMainController>();
            game.Headless.Tap(scene.SpinButton);
            var costs = frames.PlayUntil(() => Gate.IsBusy);
            EnterHub();
            return costs;
        }

        void EnterHub()
        {
            game.ReachLobby().Sandbox.PlaceOnTrail(megaChests: 5, wheels: 3);
            game.Headless.Advance(1);
            Tap(WaitFor<GoldcairnButton>());
        }

        void Tap(Node button)
        {
            game.Headless.Tap(button);
            game.Headless.Advance(3);
        }

        T WaitFor<T>() where T : Node
        {
            game.AdvanceUntil(() => stage.FindAll<T>().Any(node => node.IsLive));
            return stage.FindAll<T>().First(node => node.IsLive);
        }
    }
}
