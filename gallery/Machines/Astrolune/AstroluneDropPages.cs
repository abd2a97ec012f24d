using Slot.Machines.Astrolune;
using static Playtesting.AstroluneOutcomes;
using static Playtesting.Group1Outcomes;

namespace Gallery.Machines.Astrolune;

/// <summary>Opens Astrolune with a full meter, so that the ball drop begins. The ball will fall into the yellow vase.</summary>
public abstract class AstroluneBonusPage(long pool = 52_000) : MachinePage(AstroluneScope.GameId)
{
    protected override async Flow BeforeEntering()
    {
        await Staging.Place(MeterFull(size: 25, pool));
        Staging.Next(InVase(YellowVase));
    }

    protected async Flow Release() => (await Staging.BallDrop()).Guns[1].OnPointerUp();
}

public sealed class AstroluneDropPage : AstroluneBonusPage
{
    protected override void Take(Film film)
    {
        film.Headless.AdvanceUntil(() => Stage.FindAll<PlinkoHole>().Count > 0);
        film.Take(after: 1.3f, "The entrance");
        var plinko = film.Headless.Finish(Staging.BallDrop());
        film.Take(after: 0.7f, "The choice");
        film.Headless.Finish(Release());
        film.Take(after: 2.4f, "The fall");
        film.Headless.AdvanceUntil(() => plinko.Board.Holes.Any(hole => hole.Score > 0));
        film.Take(after: 1.3f, "The ball is in");
    }
}

public sealed class AstroluneDropShapesPage() : AstroluneBonusPage(pool: 123_456_789_000)
{
    protected override async Flow Play()
    {
        await Staging.BallDrop();
        await GameSeconds(1);
    }

    protected override void Take(Film film) => film.TakeShapes();
}

public sealed class AstroluneRewardPage() : AstroluneBonusPage(pool: 123_456_789_000)
{
    protected override async Flow Play()
    {
        await Release();
        await Staging.Popup<Astrolune_MiniGameRewardPopup>();
    }

    protected override void Take(Film film) => film.Take(after: 1.5f);
}

/// <summary>Shows the ball's path from each telescope, with a dot for each frame, and a drop that is replayed from its record.</summary>
public sealed class AstroluneCoursesPage : Page
{
    protected override string[] Labels => ["common", "astrolune"];

    public override void Pose(Film film) => film.Take(after: 5.5f);

    protected override void Build()
    {
        var study = new DropStudy { AutoDrop = true, ReplayRecord = true, PlayRightRecords = true };
        var plinko = new PlinkoController(study) { Order = 0 };
        var field = plinko.Board.Field;
        var chance = new Random(1);
        Add(plinko);
        foreach (var (gun, start) in PegField.DropPoints.Index())
        {
            var course = BallCourse.Plan(field, BallData.Moon, start, field.Holes[(8 + 3 * gun) % PegField.HoleCount], chance);
            study.RightResultRecords.Record(course.Record);
            Plot(course, SkiaSharp.SKColor.FromHsv(50 + 120 * gun, 60, 100));
        }
    }

    private void Plot(BallCourse course, SkiaSharp.SKColor colour)
    {
        foreach (var hop in course.Hops)
            for (float time = 0; time < hop.Seconds; time += Headless.Frame)
                Add(new Box(colour, corner: 3) { Size = new(6), Position = hop.Throw.At(time) * PegField.PixelsPerUnit });
    }
}
