using System.Diagnostics;
using Slot.Kit;

namespace Benchmarks;

/// <summary>Measures complete frames of a machine, drawn without a graphics card, and how fast it can be played. The real server is used.</summary>
internal sealed class MachineBenchmark(string label) : IBenchmark
{
    private const int Width = 1280, Height = 720, SpinsToWarmUp = 30, SpinsForPace = 300;
    private const float Minutes = 60;

    private readonly string gameId = Shipped.Machines.Single(row => row.bundleLabel == label).id;

    private static BaseGameModeController Machine => Staging.Machine;

    public void Measure(Table table)
    {
        MeasureFrames(table);
        MeasurePace(table);
    }

    private void MeasureFrames(Table table)
    {
        using var game = new Playtest(Width, Height);
        using var frames = new FrameMeter(game, Width, Height);
        var staging = new Staging(game.Sandbox, gameId);
        game.ReachLobby().Headless.Finish(staging.Enter());
        game.AdvanceUntil(() => Staging.IsIdle);

        table.Row($"{label}: reels and level bar move in auto-spin, 1280 x 720: median / 95 % / worst", FrameMeter.Figures(Turning), "8 ms, 0 B");
        table.Row("the same, from the response to the last reel's stop", FrameMeter.Figures(Stopping), "8 ms");
        table.Row("the same, while a win is shown", FrameMeter.Figures(Lines), "8 ms");
        foreach (string part in StagedRound.RareParts(staging.Rules))
            table.Row($"the same, from the spin that wins \"{part}\" to the next", FrameMeter.Figures(() => Round(part)), "8 ms");
        table.Row("the same, in the biggest celebration", FrameMeter.Figures(Celebration), "8 ms");
        table.Row("the same, at rest: CPU time of all cores for a frame", FrameMeter.CpuTimePerFrame(() => frames.Play(staging.RealSeconds(6))));

        List<Cost> Turning() => AutoSpin(counts: () => Machine.GameModeState == EGameModeState.Spin);

        List<Cost> Stopping() => AutoSpin(counts: () => Machine.GameModeState == EGameModeState.ApplySpinResult);

        List<Cost> AutoSpin(Func<bool> counts)
        {
            staging.Chance.Next(Outcomes.Nothing, times: 10);
            Machine.SetCurBetElementIndex(2); // enough to move the level bar, and little enough for the balance to last
            Machine.StartSpin(EAutoSpinType.Normal, 10);
            return frames.PlayUntil(() => Staging.IsIdle, counts);
        }

        List<Cost> Lines()
        {
            Machine.SetCurBetElementIndex(0);
            var jackpots = staging.Rules.Model.Jackpots; // their popups would wait for a press
            staging.Spin(step => Outcomes.Wins(from: 3, below: 10)(step) && !jackpots.Any(jackpot => step.Begins(jackpot.Name)));
            game.AdvanceUntil(() => Staging.IsIdle);
            return frames.Play(staging.RealSeconds(8));
        }

        // Endless automatic play presses the feature's buttons by itself.
        List<Cost> Round(string part)
        {
            game.Headless.Finish(staging.Approach(Outcomes.Begins(part)));
            game.AdvanceUntil(() => Staging.IsIdle);
            bool isOver = false;
            Machine.GameModeState.OnValueChanged.Listen(Machine, state => isOver |= state == EGameModeState.ReadyToSpin && !Machine.IsFeatureSpin);
            Machine.StartSpin(EAutoSpinType.Infinity);
            var round = frames.PlayUntil(() => isOver);
            game.Sandbox.Network.WaitUntilIdle(); // the next spin must not be played in the state that is placed now
            game.Headless.Finish(staging.Place<Server.Machines.MachineState>(initial => initial));
            game.AdvanceUntil(() => Staging.IsIdle);
            return round;
        }

        List<Cost> Celebration() => frames.Play(GUIWinPopUpFactory.ShowAndWait(WinType.MEGA_WIN, 125_000_000));
    }

    /// <summary>Measures how much faster than real time the machine plays automatically, with its features and celebrations.</summary>
    private void MeasurePace(Table table)
    {
        using var game = new Playtest(Width, Height);
        var stage = game.Headless.Stage;
        var staging = new Staging(game.Sandbox, gameId);
        game.ReachLobby().Headless.Finish(staging.Enter());
        game.AdvanceUntil(() => Staging.IsIdle);
        int spins = 0;
        Machine.GameModeState.OnValueChanged.Listen(stage, state => spins += state == EGameModeState.ShowWin ? 1 : 0);
        Machine.StartSpin(EAutoSpinType.Infinity);
        game.AdvanceUntil(() => spins >= SpinsToWarmUp, atMost: 10 * Minutes);

        double from = stage.RealTime.Now;
        long start = Stopwatch.GetTimestamp();
        game.AdvanceUntil(() => spins >= SpinsToWarmUp + SpinsForPace, atMost: 120 * Minutes);
        double pace = (stage.RealTime.Now - from) / Stopwatch.GetElapsedTime(start).TotalSeconds;
        table.Row($"{SpinsForPace} spins headless through the server, in steps of 1/60 s", $"{pace:0} times as fast as real time", "100 times");
    }
}
