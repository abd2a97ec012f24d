using Slot.Kit;
using static Playtesting.OrchardineOutcomes;
using static Slot.Machines.Orchardine.OrchardineScope;

namespace Gallery.Machines.Orchardine;

public sealed class OrchardinePage() : Group1Page(GameId);

public sealed class OrchardineShapesPage() : Group1ShapesPage(GameId);

public sealed class OrchardineDuskShapesPage() : Group1ShapesPage(GameId, isInRun: true);

public sealed class OrchardineLineWinPage() : Group1LineWinPage(GameId);

public sealed class OrchardineBigWinPage() : Group1BigWinPage(GameId);

public sealed class OrchardineCoinsPage() : Group1CoinsPage(GameId);

public sealed class OrchardineSpinsWonPage() : Group1SpinsWonPage(GameId);

public sealed class OrchardineFreeSpinPage() : Group1FreeSpinPage(GameId);

public sealed class OrchardineRunOverPage() : Group1RunOverPage(GameId);

public sealed class OrchardinePayTablePage() : Group1PayTablePage(GameId);

public sealed class OrchardineWheelPage() : Group1Page(GameId)
{
    protected override bool IsBonusDue => true;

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

public sealed class OrchardineWheelShapesPage() : Group1Page(GameId)
{
    protected override bool IsBonusDue => true;

    protected override async Flow Play()
    {
        await Staging.Popup<LuckySpinPopup>();
        await Staging.RealSeconds(2);
    }

    protected override void Take(Film film) => film.TakeShapes();
}

public sealed class OrchardineWheelResultPage() : Group1Page(GameId)
{
    protected override bool IsBonusDue => true;

    protected override async Flow Play()
    {
        Staging.Next(TimesSeven);
        await Staging.TurnWheel();
        await Staging.Popup<BonusGameWinPopup>();
    }
}
