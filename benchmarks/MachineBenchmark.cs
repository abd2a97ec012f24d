using System.Diagnostics;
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
        using var frames = new FrameMeter(game, Width, Height);
        var staging = new Staging(game.Sandbox);
        game.ReachLobby().Headless.Finish(Staging.Enter());
        game.PassUntil(() => Staging.IsIdle);

        table.Row("reels and level bar move in auto-spin, 1280 x 720: median / 95 % / worst", FrameMeter.Figures(Turning), "8 ms, 0 B");
        table.Row("the same, from the answer to the last reel's stop", FrameMeter.Figures(Stopping), "8 ms");
        table.Row("the same, while winning lines are shown", FrameMeter.Figures(Lines), "8 ms");
        table.Row("the same, while the wheel turns", FrameMeter.Figures(Wheel), "8 ms");
        table.Row("the same, in the biggest celebration", FrameMeter.Figures(Celebration), "8 ms");

        List<Cost> Turning() => AutoSpin(counts: () => Machine.GameModeState == EGameModeState.Spin);

        List<Cost> Stopping() => AutoSpin(counts: () => Machine.GameModeState == EGameModeState.ApplySpinResult);

        List<Cost> AutoSpin(Func<bool> counts)
        {
            staging.Chance.Add(Enumerable.Repeat(Draws.Nothing, 10).SelectMany(draws => draws));
            Machine.SetMaxBet();
            Machine.StartSpin(EAutoSpinType.Normal, 10);
            return frames.PlayUntil(() => Staging.IsIdle, counts);
        }

        List<Cost> Lines()
        {
            Machine.SetCurBetElementIndex(0);
            staging.Spin(Draws.FiveBaskets);
            game.PassUntil(() => Staging.IsIdle);
            return frames.Play(staging.RealSeconds(8));
        }

        List<Cost> Wheel()
        {
            for (int spin = 0; spin < Staging.SpinsToFillMeter; spin++)
            {
                staging.Spin(Draws.FiveCoins);
                game.PassUntil(() => Staging.IsIdle || Machine.IsBonusGame);
            }
            game.Headless.Finish(staging.TurnWheel());
            var turn = frames.PlayUntil(() => Machine.Popups.GetView<LuckySpinPopup>()!.IsComplete);
            game.Headless.Finish(staging.Confirm<BonusGameWinPopup>());
            game.PassUntil(() => Staging.IsIdle);
            return turn;
        }

        List<Cost> Celebration() => frames.Play(GUIWinPopUpFactory.ShowAndWait(WinType.MEGA_WIN, 125_000_000));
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

        double from = stage.RealTime.Now;
        long start = Stopwatch.GetTimestamp();
        game.PassUntil(() => spins >= SpinsToWarmUp + SpinsForPace, atMost: 120 * Minutes);
        double pace = (stage.RealTime.Now - from) / Stopwatch.GetElapsedTime(start).TotalSeconds;
        table.Row($"{SpinsForPace} spins headless through the server, in steps of 1/60 s", $"{pace:0} times as fast as life", "100 times");
    }
}
