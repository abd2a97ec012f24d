using Server.Machines;
using Slot.Kit;

namespace Gallery.Machines.Orchardine;

/// <summary>The real machine at a real server, brought into one of its states. It can be played on from there.</summary>
public abstract class MachinePage : GamePage
{
    private Flow scene = null!;

    protected Staging Staging { get; private set; } = null!;

    /// <summary>How far earlier visits have filled the meter.</summary>
    protected virtual int SpinsWithCoins => 7;

    public sealed override void Pose(Film film)
    {
        film.Headless.Finish(scene, atMost: 120);
        Take(film);
    }

    protected override void Arrange() => Staging = new(Sandbox);

    protected sealed override void Build() => Run(scene = EnterAndPlay());

    /// <summary>Is over when the state is reached.</summary>
    protected virtual Flow Play() => Flow.Done;

    protected virtual void Take(Film film) => film.Take(after: 1);

    protected async Flow SpinUntilWin(params IEnumerable<int> draws)
    {
        Staging.Spin(draws);
        await Until(() => Staging.Machine.GameModeState == EGameModeState.ShowWin);
    }

    protected Flow StartRun()
    {
        Staging.Spin(Draws.SevenFreeSpins);
        return Staging.Confirm<FreeSpinPopup>();
    }

    private async Flow EnterAndPlay()
    {
        await Staging.CollectCoins(SpinsWithCoins);
        if (SpinsWithCoins < Staging.SpinsToFillMeter)
            await Staging.SpinUnseen(Draws.FourApples);
        await Staging.Enter();
        await Play();
    }
}

public sealed class OrchardinePage : MachinePage;

/// <summary>In windows from 4:3 to 21:9.</summary>
public class OrchardineShapesPage : MachinePage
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

public sealed class OrchardineLineWinPage : MachinePage
{
    protected override Flow Play() => SpinUntilWin(Draws.FourApples);

    protected override void Take(Film film) => film.Take(after: 0.62f);
}

public sealed class OrchardineBigWinPage : MachinePage
{
    protected override Flow Play() => SpinUntilWin(Draws.FiveBaskets);

    protected override void Take(Film film) => film.TakeStrip(4, every: 2);
}

public sealed class OrchardineCoinsPage : MachinePage
{
    protected override Flow Play() => SpinUntilWin(Draws.FiveCoins);

    protected override void Take(Film film) => film.TakeStrip(4, every: 0.62f);
}

/// <summary>In endless play the button fills, and then presses itself.</summary>
public sealed class OrchardineSpinsWonPage : MachinePage
{
    protected override Flow Play()
    {
        Staging.Chance.Add(Draws.SevenFreeSpins);
        Staging.Machine.StartSpin(EAutoSpinType.Infinity);
        return Staging.Popup<FreeSpinPopup>();
    }

    protected override void Take(Film film) => film.Take(after: 2.5f);
}

public sealed class OrchardineFreeSpinPage : MachinePage
{
    protected override Flow Play() => StartRun();

    protected override void Take(Film film) => film.TakeStrip(4, every: 1.7f);
}

public sealed class OrchardineRunOverPage : MachinePage
{
    protected override async Flow Play()
    {
        await StartRun();
        await Staging.Popup<ResultFreeSpinPopup>();
    }
}

public sealed class OrchardineWheelPage : MachinePage
{
    protected override int SpinsWithCoins => Staging.SpinsToFillMeter;

    protected override Flow Play()
    {
        Staging.Chance.Add(Draws.TimesSeven);
        return Staging.Popup<LuckySpinPopup>();
    }

    protected override void Take(Film film)
    {
        film.Take(after: 0.5f, "The meter is full");
        film.Take(after: 1.5f, "The wheel waits");
        film.Headless.Finish(Staging.TurnWheel());
        film.Take(after: 3, "At full speed");
        var wheel = Staging.Machine.Popups.GetView<LuckySpinPopup>()!;
        string pool = wheel.PrizeText.Text;
        film.Headless.PassUntil(() => wheel.PrizeText.Text != pool);
        film.Take(after: 0.7f, "The pool is multiplied");
    }
}

public sealed class OrchardineWheelResultPage : MachinePage
{
    protected override int SpinsWithCoins => Staging.SpinsToFillMeter;

    protected override async Flow Play()
    {
        Staging.Chance.Add(Draws.TimesSeven);
        await Staging.TurnWheel();
        await Staging.Popup<BonusGameWinPopup>();
    }
}

public sealed class OrchardinePayTablePage : MachinePage
{
    protected override Flow Play() => Staging.OpenPayTable();

    protected override void Take(Film film)
    {
        for (int page = 0; page < 4; page++)
        {
            film.Take(after: 0.7f, $"Page {page + 1}");
            Stage.FindAll<GameRulesPopup>()[0].Turn(1);
        }
    }
}
