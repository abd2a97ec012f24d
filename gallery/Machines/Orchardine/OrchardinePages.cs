using Slot.Kit;
using Slot.Machines.Orchardine;
using static Playtesting.OrchardineOutcomes;

namespace Gallery.Machines.Orchardine;

public abstract class OrchardineScene() : MachinePage(OrchardineScope.GameId)
{
    /// <summary>How far earlier visits have filled the meter.</summary>
    protected virtual int CoinsInMeter => 35;

    /// <summary>The last spin of those visits.</summary>
    protected virtual Predicate<Trial> LastSpin => FourApples;

    protected override async Flow BeforeEntering()
    {
        await Staging.Place(MeterAt(CoinsInMeter));
        await Staging.SpinUnseen(LastSpin);
    }

    protected Flow StartRun()
    {
        Staging.Spin(SevenFreeSpins);
        return Staging.Confirm<FreeSpinPopup>();
    }
}

/// <summary>The machine is entered with a full meter.</summary>
public abstract class OrchardineWheelScene : OrchardineScene
{
    protected override int CoinsInMeter => 59;

    protected override Predicate<Trial> LastSpin => Coins(20);
}

public sealed class OrchardinePage : OrchardineScene;

/// <summary>In windows from 4:3 to 21:9.</summary>
public class OrchardineShapesPage : OrchardineScene
{
    protected override void Take(Film film) => film.TakeShapes();
}

public sealed class OrchardineDuskShapesPage : OrchardineShapesPage
{
    protected override async Flow Play()
    {
        await StartRun();
        await GameSeconds(3);
    }
}

public sealed class OrchardineLineWinPage : OrchardineScene
{
    protected override Flow Play() => SpinUntilWin(FourApples);

    protected override void Take(Film film) => film.Take(after: 0.62f);
}

public sealed class OrchardineBigWinPage : OrchardineScene
{
    protected override Flow Play() => SpinUntilWin(FiveBaskets);

    protected override void Take(Film film) => film.TakeStrip(4, every: 2);
}

public sealed class OrchardineCoinsPage : OrchardineScene
{
    protected override Flow Play() => SpinUntilWin(Coins(5, 20, 10));

    protected override void Take(Film film) => film.TakeStrip(4, every: 0.62f);
}

/// <summary>In endless play the button fills, and then presses itself.</summary>
public sealed class OrchardineSpinsWonPage : OrchardineScene
{
    protected override Flow Play()
    {
        Staging.Next(SevenFreeSpins);
        Staging.Machine.StartSpin(EAutoSpinType.Infinity);
        return Staging.Popup<FreeSpinPopup>();
    }

    protected override void Take(Film film) => film.Take(after: 2.5f);
}

public sealed class OrchardineFreeSpinPage : OrchardineScene
{
    protected override Flow Play() => StartRun();

    protected override void Take(Film film) => film.TakeStrip(4, every: 1.7f);
}

public sealed class OrchardineRunOverPage : OrchardineScene
{
    protected override async Flow Play()
    {
        await StartRun();
        await Staging.Popup<ResultFreeSpinPopup>();
    }
}

public sealed class OrchardineWheelPage : OrchardineWheelScene
{
    protected override Flow Play()
    {
        Staging.Next(TimesSeven);
        return Staging.Popup<LuckySpinPopup>();
    }

    protected override void Take(Film film)
    {
        film.Take(after: 0.5f, "The meter is full");
        film.Take(after: 1.5f, "The wheel waits");
        film.Headless.Finish(Staging.TurnWheel());
        film.Take(after: 3, "At full speed");
        var wheel = Stage.FindAll<LuckySpinPopup>()[0];
        string pool = wheel.PrizeText.Text;
        film.Headless.PassUntil(() => wheel.PrizeText.Text != pool);
        film.Take(after: 0.7f, "The pool is multiplied");
    }
}

public sealed class OrchardineWheelResultPage : OrchardineWheelScene
{
    protected override async Flow Play()
    {
        Staging.Next(TimesSeven);
        await Staging.TurnWheel();
        await Staging.Popup<BonusGameWinPopup>();
    }
}

public sealed class OrchardinePayTablePage : OrchardineScene
{
    protected override Flow Play() => Staging.OpenPayTable();

    protected override void Take(Film film) => TakePayTable(film, pages: 4);
}
