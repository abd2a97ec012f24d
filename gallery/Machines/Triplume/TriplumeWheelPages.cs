using Slot.Machines.Triplume;
using static Playtesting.TriplumeOutcomes;
using static Slot.Machines.Triplume.TriplumeScope;

namespace Gallery.Machines.Triplume;

public sealed class TriplumePlumesPage() : MachinePage(GameId)
{
    protected override Flow Play() => SpinUntilWin(Plumes);

    protected override void Take(Film film) => film.Take(after: 1);
}

/// <summary>Opens Triplume with its wheel still to be turned. It will stop on the piece of this kind and value.</summary>
public abstract class TriplumeWheelScene(string kind, string value) : MachinePage(GameId)
{
    protected override Flow BeforeEntering()
    {
        Staging.Next(Feather(kind, value));
        return Staging.Place<Server.Machines.Group10.TriplumeState>(AtWheel);
    }

    protected override Flow Play() => Staging.Popup<Triplume_Wheel>();

    protected Triplume_Wheel Wheel => Stage.FindAll<Triplume_Wheel>()[0];
}

public sealed class TriplumeTailPage() : TriplumeWheelScene("BLUE", "16")
{
    protected override void Take(Film film) => film.TakeStrip(12, every: 0.15f);
}

public sealed class TriplumeWheelPage() : TriplumeWheelScene("YELLOW", "30")
{
    protected override void Take(Film film)
    {
        film.Take(after: 3, "It waits");
        Wheel.SpinButton.Button.Click();
        film.Take(after: 1.5f, "At full speed");
        film.Headless.AdvanceUntil(() => Wheel.Result.Active);
        film.Take(after: 1, "The result");
    }
}

public sealed class TriplumeWheelShapesPage() : TriplumeWheelScene("BLUE", "16")
{
    protected override void Take(Film film)
    {
        film.Headless.AdvanceUntil(() => Wheel.SpinButton.Active);
        film.TakeShapes();
    }
}

public sealed class TriplumeJackpotPage() : TriplumeWheelScene("JACKPOT", "GRAND")
{
    protected override void Take(Film film)
    {
        film.Headless.AdvanceUntil(() => Wheel.IsWon);
        film.Take(after: 0.5f, "The feather and its sign light up");
        film.Headless.AdvanceUntil(() => Wheel.Result.Active);
        film.Take(after: 1.4f, "The result");
    }
}

/// <summary>Shows Triplume's wheel as it slows down, and its pieces knock against the pointer.</summary>
public sealed class TriplumeStopPage() : TriplumeWheelScene("RED", "21")
{
    protected override void Take(Film film)
    {
        film.Headless.AdvanceUntil(() => Wheel.SpinButton.Active);
        Wheel.SpinButton.Button.Click();
        film.Headless.Advance(6.2f);
        film.TakeStrip(12, every: 0.09f);
    }
}
