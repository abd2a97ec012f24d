using Slot.Kit;
using Slot.Lobby;

namespace Gallery.Lobby;

/// <summary>Shows the tutorial, from the greeting to the hint at the spin button.</summary>
public class TutorialPage : GamePage
{
    public override void Pose(Film film)
    {
        foreach (string button in (string[])["HELLO!", "NEXT", "OPEN", "COLLECT"])
        {
            film.Headless.Advance(1.9f);
            Take(film);
            film.Press(button);
        }
        film.Take(after: 1.2f);
        film.Headless.Advance(4);
        Take(film);
        film.Headless.Tap(MainMenu_GameModeScroller.Instance!.FindAll<MainMenu_GameModeItemView>()[0]);
        film.Headless.AdvanceUntil(() => Staging.IsIdle);
        film.Headless.Advance(1);
        Take(film);
    }

    protected override void Arrange() => Sandbox.KeepsTutorial = true;

    protected virtual void Take(Film film) => film.Take();
}

public sealed class TutorialShapesPage : TutorialPage
{
    protected override void Take(Film film)
    {
        foreach (var (width, height) in new[] { (1024, 768), (1680, 720) })
        {
            film.Headless.Resize(width, height);
            film.Take(after: 0.3f);
        }
    }
}

public sealed class MascotPage : ViewPage
{
    protected override string[] MoreLabels => [Mascot.Label];

    protected override void Build()
    {
        foreach (var (place, pose) in Enum.GetValues<MascotPose>().Index())
            Add(new Mascot(pose) { Scale = 0.62f, Position = new(place % 2 * 800 - 400, place < 2 ? 550 : 10) });
    }
}
