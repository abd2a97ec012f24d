using Slot.Machines.Sugarvale;
using static Playtesting.SugarvaleOutcomes;
using static Protocol.SlotGroup12.FeatureConstants;
using static Protocol.SlotGroup12.SlotConstants;

namespace Gallery.Machines.Sugarvale;

/// <summary>Shows a whisk on Sugarvale that brings free spins, the popup, and the change from day to night.</summary>
public sealed class SugarvaleWhiskPage() : MachinePage(GameId)
{
    protected override Flow Play() => SpinUntilWin(Whisk(10), Sweets(least: 5));

    protected override void Take(Film film)
    {
        film.Take(after: 2.5f, "The whisk tells its spins");
        film.Headless.Finish(Staging.Popup<Sugarvale_FreeSpinPopup>());
        film.Take(after: 1.2f, "The run is announced");
        film.Headless.Finish(Staging.Confirm<Sugarvale_FreeSpinPopup>());
        film.Take(after: 0.3f, "The shutters close");
        film.Take(after: 1.3f, "At night");
    }
}

/// <summary>Shows the start of Sugarvale's free spins: the shutters close, and lights and sweets begin to glow.</summary>
public sealed class SugarvaleShuttersPage() : MachinePage(GameId)
{
    protected override Flow Play() => SpinUntilWin(Whisk(3), Sweets(least: 1));

    protected override void Take(Film film)
    {
        film.Headless.Finish(Staging.Confirm<Sugarvale_FreeSpinPopup>());
        film.TakeStrip(12, every: 0.14f);
    }
}

/// <summary>Shows the end of Sugarvale's free spins: the lights go out, and day returns.</summary>
public sealed class SugarvaleMorningPage() : MachinePage(GameId)
{
    protected override Flow BeforeEntering()
    {
        Staging.Next(Sweets(least: 1));
        return Staging.Place(InRun(left: 1, won: 420_000));
    }

    protected override void Take(Film film)
    {
        film.Headless.Finish(Staging.Confirm<Sugarvale_ResultFreeSpinPopup>());
        film.Headless.AdvanceUntil(() => SugarvaleController.Instance.Phase == Phase.Paid);
        film.TakeStrip(9, every: 0.14f);
    }
}

public class SugarvaleFreeSpinPage() : MachinePage(GameId)
{
    protected override Flow BeforeEntering()
    {
        Staging.Next(Sweets(least: 8));
        return Staging.Place(InRun(left: 6, won: 420_000));
    }

    protected override Flow Play() => Until(() => Staging.Machine.GameModeState == EGameModeState.ShowWin);

    protected override void Take(Film film) => film.Take(after: 0.7f);
}

public sealed class SugarvaleNightShapesPage : SugarvaleFreeSpinPage
{
    protected override void Take(Film film) => film.TakeShapes();
}

/// <summary>Shows the popup for another whisk during Sugarvale's free spins, which adds further spins.</summary>
public sealed class SugarvaleMoreSpinsPage() : MachinePage(GameId)
{
    protected override Flow BeforeEntering()
    {
        Staging.Next(step => step.State<Server.Machines.Group12.SugarvaleState>().Run.Total == 15);
        return Staging.Place(InRun(left: 4, won: 420_000));
    }

    protected override Flow Play() => Staging.Popup<Sugarvale_MoreFreeSpinPopup>();

    protected override void Take(Film film) => film.Take(after: 1);
}

/// <summary>Shows the result of Sugarvale's free spins, with a total of twelve digits.</summary>
public sealed class SugarvaleRunOverPage() : MachinePage(GameId)
{
    protected override Flow BeforeEntering()
    {
        Staging.Next(Sweets(least: 1));
        return Staging.Place(InRun(left: 1, won: 987_654_321_000));
    }

    protected override Flow Play() => Staging.Popup<Sugarvale_ResultFreeSpinPopup>();
}

/// <summary>Shows how the last cherry fills Sugarvale's meter, and the player picks one of five sweets for a jackpot.</summary>
public class SugarvalePickPage() : MachinePage(GameId)
{
    protected override Flow BeforeEntering() => Staging.Place<Server.Machines.Group12.SugarvaleState>(NearlyFull);

    protected override Flow Play() => SpinUntilWin(Blank(cherries: 1), Holds(FEATURE_TYPE_GRAND), Finds(jackpot: false));

    protected override void Take(Film film)
    {
        film.Take(after: 1.2f, "The last cherry");
        film.Headless.Finish(Staging.Popup<Sugarvale_MiniGamePopup>());
        film.Take(after: 0.3f, "Five sweets");
        film.Headless.Tap(Stage.FindAll<Node>().First(node => node.Name == "Sweet1"));
        film.Take(after: 0.5f, "One is unwrapped");
        film.Take(after: 1, "The jackpot");
        film.Take(after: 1.2f, "What the others held");
        film.Take(after: 1.5f, "The respins are announced");
        film.Headless.Finish(Staging.Confirm<Sugarvale_MiniGamePopup>());
        film.Take(after: 1.2f, "The search begins");
    }
}

public sealed class SugarvalePickShapesPage : SugarvalePickPage
{
    protected override async Flow Play()
    {
        await base.Play();
        await Staging.Popup<Sugarvale_MiniGamePopup>();
    }

    protected override void Take(Film film) => film.TakeShapes();
}

/// <summary>Shows a respin on Sugarvale in which a light moves from reel to reel, in search of the picked jackpot.</summary>
public sealed class SugarvaleSearchPage() : MachinePage(GameId)
{
    protected override Flow BeforeEntering()
    {
        Staging.Next(Finds(jackpot: false));
        return Staging.Place(InHunt(FEATURE_TYPE_MAJOR));
    }

    protected override Flow Play() => Until(() => Stage.FindAll<Sugarvale_SlotGroup>().Any(jar => jar.IsAnticipating));

    protected override void Take(Film film) => film.TakeStrip(6, every: 0.4f);
}

/// <summary>Shows how the picked jackpot lands on Sugarvale, at an average bet that makes it twelve digits long.</summary>
public sealed class SugarvaleJackpotPage() : MachinePage(GameId)
{
    protected override Flow BeforeEntering()
    {
        Staging.Next(Finds(jackpot: true));
        return Staging.Place(InHunt(FEATURE_TYPE_SUPER, won: 1_000_000, averageBet: 9_876_540_000));
    }

    protected override Flow Play() => Until(() => Staging.Machine.GameModeState == EGameModeState.ShowWin);

    protected override void Take(Film film)
    {
        film.Take(after: 0.8f, "It has landed");
        film.Headless.Finish(Staging.Popup<ShowJackpotPopup>());
        film.Take(after: 0.8f, "The jackpot");
        film.Headless.Finish(Staging.Confirm<ShowJackpotPopup>());
        film.Headless.Finish(Staging.Popup<Sugarvale_BonusGameWinPopup>());
        film.Take(after: 0.5f, "The total");
    }
}
