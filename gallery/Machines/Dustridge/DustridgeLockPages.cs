using Server.Machines.Group3;
using Slot.Machines.Dustridge;
using static Playtesting.DustridgeOutcomes;
using static Slot.Machines.Dustridge.DustridgeScope;

namespace Gallery.Machines.Dustridge;

public sealed class DustridgeDynamitePage() : MachinePage(GameId)
{
    protected override async Flow Play()
    {
        await Until(() => Staging.IsIdle);
        Staging.Spin(Dynamite);
        await Until(() => Stage.FindAll<FX_Dustridge_WinBoom>().Any(boom => boom.IsLive));
    }

    protected override void Take(Film film) => film.TakeStrip(4, every: 0.12f);
}

/// <summary>The machine is entered in the middle of a pick that has one stone left, a third diamond.</summary>
public abstract class DustridgeLockScene(long bet = 10_000) : MachinePage(GameId)
{
    protected override Flow BeforeEntering()
    {
        Staging.Next(Stone("DIAMOND"));
        return Staging.Place<DustridgeState>(fresh => InShaft(6, (2, 12), (0, 400), (1, 475), (2, 15), (1, 500))(fresh) with { Bet = bet });
    }

    protected override async Flow Play()
    {
        var shaft = await Staging.Popup<Dustridge_GoldenLockBonusPick>();
        shaft.PickSymbols[4].Button.Click();
    }
}

public sealed class DustridgeShaftPage : DustridgeLockScene
{
    protected override void Take(Film film)
    {
        film.Take(after: 0.25f, "The stone is blasted");
        film.Take(after: 0.9f, "The diamond flies");
        film.Take(after: 1.2f, "It counts");
    }
}

public sealed class DustridgeShaftShapesPage : DustridgeLockScene
{
    protected override void Take(Film film) => film.TakeShapes();
}

public class DustridgeWheelhousePage : DustridgeLockScene
{
    protected override async Flow Play()
    {
        await base.Play();
        var wheelhouse = await Staging.Popup<Dustridge_GoldenLockBonusWheel>();
        wheelhouse.SpinButton.Click();
    }

    protected override void Take(Film film)
    {
        film.Take(after: 0.2f, "The plunger is pushed");
        film.Take(after: 4, "At full speed");
        film.Take(after: 6, "The pointers show what they have found");
    }
}

/// <summary>With a total of twelve digits.</summary>
public sealed class DustridgeLockTotalPage() : DustridgeLockScene(bet: 500_000_000)
{
    protected override async Flow Play()
    {
        await base.Play();
        (await Staging.Popup<Dustridge_GoldenLockBonusWheel>()).SpinButton.Click();
        await Staging.Popup<Dustridge_BonusGameReward>();
    }

    protected override void Take(Film film) => film.Take(after: 2.5f);
}
