using Slot.Machines.Ghoulmarch;
using static Playtesting.GhoulmarchOutcomes;
using static Protocol.SlotGroup14.SlotConstants;

namespace Gallery.Machines.Ghoulmarch;

/// <summary>Shows how three ghouls on Ghoulmarch win free spins: the symbols, the popup, and the first free spin by moonlight.</summary>
public sealed class GhoulmarchGhoulsPage() : MachinePage(GameId)
{
    protected override Flow Play() => SpinUntilWin(Ghouls, Ways, Ways);

    protected override void Take(Film film)
    {
        film.Headless.Finish(Staging.ReadyPopup<PopupFreeSpin>());
        film.Take(after: 1, "The run is announced");
        film.Headless.Finish(Staging.PressPopup<PopupFreeSpin>());
        film.Take(after: 2.5f, "The moon comes out");
        film.Take(after: 1.2f, "A win");
    }
}

/// <summary>Shows the popup for two more ghouls during Ghoulmarch's free spins, which add further spins.</summary>
public sealed class GhoulmarchMoreGhoulsPage() : MachinePage(GameId)
{
    protected override Flow BeforeEntering()
    {
        Staging.Next(Ghouls);
        return Staging.Place(InRun(left: 4));
    }

    protected override async Flow Play() => await Staging.ReadyPopup<PopupFreeSpin>();
}

/// <summary>Shows the result of Ghoulmarch's free spins, with a total of twelve digits.</summary>
public sealed class GhoulmarchRunOverPage() : MachinePage(GameId)
{
    protected override Flow BeforeEntering()
    {
        Staging.Next(Blank);
        return Staging.Place(InRun(left: 1, won: 987_654_321_000));
    }

    protected override async Flow Play() => await Staging.ReadyPopup<PopupFreeSpinResult>();
}

/// <summary>Shows how Ghoulmarch's cannon fires the complete army of soldiers, which wins free spins.</summary>
public sealed class GhoulmarchArmyPage() : MachinePage(GameId)
{
    protected override Flow BeforeEntering() => Staging.Place(WithArmy(39));

    protected override async Flow Play()
    {
        await SpinUntilWin(Marches(startsRespins: false));
        await Staging.ReadyPopup<PopupProgressFreeSpin>();
    }

    protected override void Take(Film film)
    {
        film.Take(after: 0.6f, "Ready");
        film.Headless.Finish(Staging.PressPopup<PopupProgressFreeSpin>());
        film.Take(after: 1.2f, "Fire!");
        film.Take(after: 0.6f, "The army flies");
        film.Take(after: 1, "It comes down");
        film.Take(after: 1.4f, "It has landed");
        film.Take(after: 2.5f, "It marches");
    }
}

/// <summary>Shows how the complete army of soldiers on Ghoulmarch opens the bonus game.</summary>
public sealed class GhoulmarchArmyPatchPage() : MachinePage(GameId)
{
    protected override Flow BeforeEntering() => Staging.Place(WithArmy(39));

    protected override async Flow Play()
    {
        await SpinUntilWin(Marches(startsRespins: true));
        await Staging.PressPopup<PopupProgressMiniGame>();
    }

    protected override void Take(Film film) => film.Take(after: 7.5f);
}

public sealed class GhoulmarchPumpkinsPage() : MachinePage(GameId)
{
    protected override Flow Play() => SpinUntilWin(Pumpkins);

    protected override void Take(Film film)
    {
        film.Headless.Finish(Staging.ReadyPopup<PopupMiniGame>());
        film.Take(after: 1, "The patch is announced");
        film.Headless.Finish(Staging.PressPopup<PopupMiniGame>());
        film.Take(after: 2.4f, "Fog rolls in");
        film.Take(after: 1.6f, "It is thick");
        film.Take(after: 1, "It clears");
        film.Take(after: 1.2f, "Let's spin!");
        film.Take(after: 4, "Respins");
    }
}

public class GhoulmarchPatchPage() : MachinePage(GameId)
{
    protected override Flow BeforeEntering()
    {
        Staging.Next(Holds(9), Holds(10), Holds(10), Holds(10), Holds(10));
        return Staging.Place(InPatch(2, Pumpkin, Pumpkin, Pumpkin, MajorPumpkin, Pumpkin, Pumpkin, Pumpkin, MiniPumpkin));
    }

    protected override async Flow Play()
    {
        var respins = Stage.FindAll<GhoulmarchMiniGameController>()[0];
        await Until(() => respins.Game is { StickyData.Count: 10 });
    }

    protected override void Take(Film film) => film.Take(after: 0.5f);
}

public sealed class GhoulmarchPatchShapesPage : GhoulmarchPatchPage
{
    protected override void Take(Film film) => film.TakeShapes();
}

/// <summary>Shows how Ghoulmarch's bonus game is paid if its board is full: each pumpkin is picked, and the Grand jackpot comes last.</summary>
public sealed class GhoulmarchHarvestPage() : MachinePage(GameId)
{
    protected override Flow BeforeEntering()
    {
        Staging.Next(Holds(16));
        return Staging.Place(InPatch(3, [MiniPumpkin, MajorPumpkin, .. Enumerable.Repeat(Pumpkin, 13)]));
    }

    protected override async Flow Play() => await Staging.ReadyPopup<PopupJackpot>();

    protected override void Take(Film film)
    {
        film.Take(after: 0.5f, "The Mini");
        film.Headless.Finish(Staging.PressPopup<PopupJackpot>());
        film.Take(after: 3.5f, "Picking");
        film.Headless.Finish(Staging.PressPopup<PopupJackpot>(), 60);
        film.Headless.Finish(Staging.ReadyPopup<PopupJackpot>(), 60);
        film.Take(after: 0.5f, "The Grand");
        film.Headless.Finish(Staging.PressPopup<PopupJackpot>());
        film.Headless.Finish(Staging.ReadyPopup<PopupMiniGameResult>(), 60);
        film.Take(after: 1.2f, "The total");
    }
}
