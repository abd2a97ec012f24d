using Slot.Core;
using Slot.Profile;

namespace Benchmarks;

/// <summary>Whole frames of what a new player meets first, on the CPU at 1280 x 720.</summary>
internal sealed class TutorialBenchmark : IBenchmark
{
    private const int Width = 1280, Height = 720, Seconds = 3;

    public void Measure(Table table)
    {
        using var game = new Playtest(Width, Height);
        game.Sandbox.KeepsTutorial = true;
        game.ReachLobby();
        using var frames = new FrameMeter(game, Width, Height);

        foreach (string button in (string[])["HELLO!", "NEXT", "OPEN", "COLLECT"])
        {
            Row($"the tutorial's page with {button}");
            game.Press(button);
        }
        game.Headless.Pass(4);
        Row("the tutorial pointing at a tile");
        game.Press("SKIP");
        foreach (string view in (string[])[UserProfileUI.Id, GUIRatingPopup.Id])
        {
            var window = game.Headless.Finish(UIManager.Instance.OpenAsync(view))!;
            Row(view);
            window.CloseSelf();
        }

        void Row(string name) =>
            table.Row($"a frame of {name}: median / 95 % / worst", FrameMeter.Figures(() => frames.Play(game.Headless.Stage.RealSeconds(Seconds))), "8 ms");
    }
}
