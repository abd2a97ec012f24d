using Slot.Kit;
using static Playtesting.OrchardineOutcomes;
using static Slot.Machines.Orchardine.OrchardineScope;

namespace Gallery.Machines.Orchardine;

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
        film.Headless.AdvanceUntil(() => wheel.PrizeText.Text != pool);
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
