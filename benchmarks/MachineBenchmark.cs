using System.Diagnostics;
using Play;
using Server.Machines;
using Slot.Kit;
using Slot.Machines.Orchardine;

namespace Benchmarks;

/// <summary>The whole of Orchardine between its bars, played through the real server, without a graphics card.</summary>
internal sealed class MachineBenchmark : IBenchmark
{
    private const int Width = 1280, Height = 720, SpinsToWarmUp = 30, SpinsForPace = 300;
    private const float Minutes = 60;

    private static OrchardineController Machine => Staging.Machine;

    public void Measure(Table table)
    {
        MeasureFrames(table);
        MeasurePace(table);
    }

    private static void MeasureFrames(Table table)
    {
        using var game = new Playtest(Width, Height);
        using var frames = new FrameMeter(game.Headless.Stage, Width, Height);
        var staging = new Staging(game.Sandbox);
        game.ReachLobby().Headless.Finish(Staging.Enter());
        game.PassUntil(() => Staging.IsIdle);

        table.Row("Orchardine in auto-spin with the level bar moving: the reels turn", Twice(Turning), "8 ms, 0 B");
        table.Row("the same, from the answer to the last reel's stop", Twice(Stopping), "8 ms");
        table.Row("the same, while winning lines are shown", Twice(Lines), "8 ms");
        table.Row("the same, while the wheel turns", Twice(Wheel), "8 ms");
        table.Row("the same, in the biggest celebration", Twice(Celebration), "8 ms");

        string Turning() => AutoSpin(counts: () => Machine.GameModeState == EGameModeState.Spin);

        string Stopping() => AutoSpin(counts: () => Machine.GameModeState == EGameModeState.ApplySpinResult);

        string AutoSpin(Func<bool> counts)
        {
            staging.Chance.Add(Enumerable.Repeat(Draws.Nothing, 10).SelectMany(draws => draws));
            Machine.SetMaxBet();
            Machine.StartSpin(EAutoSpinType.Normal, 10);
            return frames.PlayUntil(() => Staging.IsIdle, counts);
        }

        string Lines()
        {
            Machine.SetCurBetElementIndex(0);
            staging.Spin(Draws.FiveBaskets);
            game.PassUntil(() => Staging.IsIdle);
            var shown = game.Headless.Stage.Meanwhile(staging.RealSeconds(8));
            return frames.PlayUntil(() => shown.IsOver);
        }

        string Wheel()
        {
            for (int spin = 0; spin < Staging.SpinsToFillMeter; spin++)
            {
                staging.Spin(Draws.FiveCoins);
                game.PassUntil(() => Staging.IsIdle || Machine.IsBonusGame);
            }
            game.Headless.Finish(staging.TurnWheel());
            string figures = frames.PlayUntil(() => Machine.Popups.GetView<LuckySpinPopup>()!.IsComplete);
            game.Headless.Finish(staging.Confirm<BonusGameWinPopup>());
            game.PassUntil(() => Staging.IsIdle);
            return figures;
        }

        string Celebration()
        {
            var shown = game.Headless.Stage.Meanwhile(GUIWinPopUpFactory.ShowAndWait(WinType.MEGA_WIN, 125_000_000));
            return frames.PlayUntil(() => shown.IsOver);
        }
    }

    /// <summary>The first time also compiles the code and scales the pictures, which a window does on other threads.</summary>
    private static string Twice(Func<string> measure)
    {
        measure();
        return measure();
    }

    /// <summary>An endless run confirms its popups by itself, so features and celebrations are played, too.</summary>
    private static void MeasurePace(Table table)
    {
        using var game = new Playtest(Width, Height);
        var stage = game.Headless.Stage;
        _ = new Staging(game.Sandbox);
        game.ReachLobby().Headless.Finish(Staging.Enter());
        game.PassUntil(() => Staging.IsIdle);
        int spins = 0;
        Machine.GameModeState.OnValueChanged.Listen(stage, state => spins += state == EGameModeState.ShowWin ? 1 : 0);
        Machine.StartSpin(EAutoSpinType.Infinity);
        game.PassUntil(() => spins >= SpinsToWarmUp, atMost: 10 * Minutes);

        (double from, long start) = (stage.RealTime.Now, Stopwatch.GetTimestamp());
        game.PassUntil(() => spins >= SpinsToWarmUp + SpinsForPace, atMost: 120 * Minutes);
        double pace = (stage.RealTime.Now - from) / Stopwatch.GetElapsedTime(start).TotalSeconds;
        table.Row($"{SpinsForPace} spins headless through the server, in steps of 1/60 s", $"{pace:0} times as fast as life", "100 times");
    }
}
