using Slot.Kit;
using Slot.Machines.Herdrush;
using static Playtesting.HerdrushOutcomes;

namespace Gallery.Machines.Herdrush;

/// <summary>Opens Herdrush with a race due, and picks the third runner, which will finish in the given place.</summary>
public abstract class HerdrushRaceScene(int rank, string? jackpot = null, long bet = 10_000) : MachinePage(HerdrushScope.GameId)
{
    protected RaceController Race { get; private set; } = null!;

    protected override Flow BeforeEntering()
    {
        Staging.Next(Finish(rank, jackpot));
        return Staging.Place(RaceDue(bet));
    }

    protected override async Flow Play() => Race = await Staging.PickRunner(2);

    protected void RunTo(Film film, float distance) => film.Headless.AdvanceUntil(() => Race.ControlBuffalo.X >= distance, atMost: 40);
}

public sealed class HerdrushRaceStartPage() : HerdrushRaceScene(rank: 2)
{
    protected override void Take(Film film)
    {
        film.Take(after: 0.1f, "The doors");
        film.Take(after: 1.6f, "The countdown");
        RunTo(film, 60);
        film.Take(caption: "Go");
        film.Take(after: 1.2f, "Away");
    }
}

public sealed class HerdrushRacePage() : HerdrushRaceScene(rank: 1, "MAJOR")
{
    protected override void Take(Film film)
    {
        RunTo(film, Race.Item!.X - 170);
        film.Take();
    }
}

public sealed class HerdrushGallopPage() : HerdrushRaceScene(rank: 3)
{
    protected override void Take(Film film)
    {
        RunTo(film, 2400);
        film.TakeStrip(4, every: 0.11f);
    }
}

public sealed class HerdrushRaceShapesPage() : HerdrushRaceScene(rank: 6)
{
    protected override void Take(Film film)
    {
        RunTo(film, 6000);
        film.TakeShapes();
    }
}

public sealed class HerdrushFinishPage() : HerdrushRaceScene(rank: 1)
{
    protected override void Take(Film film)
    {
        RunTo(film, RacePlanner.RaceDistance - 700);
        film.Take(caption: "The home straight");
        RunTo(film, RacePlanner.RaceDistance - 20);
        film.Take(caption: "On the line");
        film.Take(after: 0.9f, "The place");
        film.Take(after: 1.6f, "The winner");
    }
}

/// <summary>Shows a race on Herdrush in which the runner catches the Grand jackpot, with amounts of twelve digits.</summary>
public sealed class HerdrushJackpotPage() : HerdrushRaceScene(rank: 2, "GRAND", bet: 987_650_000)
{
    protected override void Take(Film film)
    {
        RunTo(film, Race.Item!.X);
        film.Take(after: 0.1f, "Snatched");
        film.Take(after: 1, "The jackpot");
        film.Headless.Finish(Staging.Confirm<JackpotPopup>());
        film.Take(after: 0.5f, "The race goes on");
        film.Headless.Finish(Staging.Popup<Herdrush_MiniGameRewardPopup>(), atMost: 40);
        film.Take(after: 3, "The prize");
    }
}
