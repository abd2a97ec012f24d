using Protocol.Treasure;
using Slot.Treasure;

namespace Gallery.Treasure;

/// <summary>A page about the treasure hub, which it opens with the hub's button in the lobby.</summary>
/// <param name="megaChests">How many Mega chests already count towards the next lucky wheel.</param>
/// <param name="wheels">How many lucky wheels already count towards the Super Spin.</param>
public abstract class GoldcairnPage(int megaChests, int wheels) : GamePage
{
    protected T Shown<T>() where T : Node => Stage.FindAll<T>().First(node => node.GetType() == typeof(T) && node.IsLive);

    protected void Enter(Film film)
    {
        Sandbox.PlaceOnTrail(megaChests, wheels);
        film.Headless.Advance(1);
        film.Headless.TapWhenFree(Shown<GoldcairnButton>());
        film.Headless.AdvanceUntil(() => Stage.FindAll<GoldcairnWindow>().Count > 0);
        film.Headless.Advance(1.5f);
    }

    protected void Enter<TTile>(Film film) where TTile : BaseTreasure
    {
        Enter(film);
        film.Headless.TapWhenFree(Shown<TTile>().CollectButton);
        film.Headless.Advance(4);
    }
}

public sealed class TreasureHubPage() : GoldcairnPage(megaChests: 3, wheels: 1)
{
    public override void Pose(Film film)
    {
        Enter(film);
        film.Take();
    }
}

public sealed class TreasureChestsPage() : GoldcairnPage(megaChests: 4, wheels: 3)
{
    public override void Pose(Film film)
    {
        Enter(film);
        film.Headless.TapWhenFree(Shown<MegaTreasure>().CollectButton);
        film.Take(after: 0.5f, "The fifth Mega chest");
        film.Take(after: 9, "It waits, and offers an ad");
        film.Headless.TapWhenFree(Stage.FindAll<Slot.Kit.RoundButton>().First(button => button is { Name: "Back", IsLive: true }));
        film.Take(after: 3, "The lobby's button names the best treasure");
        film.Headless.Drag(Shown<Slot.Lobby.MainMenu_BannerView>(), new(-300, 0));
        film.Take(after: 1, "Its banner");
    }
}

/// <summary>Shows the treasure hub in several window shapes, with a countdown on both chests and amounts of twelve digits.</summary>
public sealed class TreasureShapesPage() : GoldcairnPage(megaChests: 5, wheels: 0)
{
    public override void Pose(Film film)
    {
        Enter(film);
        long inTwoHours = Sandbox.Time.GetUtcNow().AddHours(2).ToUnixTimeMilliseconds();
        var rich = new GoldcairnData { Value = "888888888888", Progress = 2, Countdown = inTwoHours };
        Shown<GoldcairnWindow>().SetData(new(new(rich), new(rich with { CountAds = TreasureLimits.MegaAdsADay }), new(rich), new(rich)));
        film.TakeShapes();
    }
}

public sealed class LuckyWheelPage() : GoldcairnPage(megaChests: 5, wheels: 0)
{
    public override void Pose(Film film)
    {
        Enter<LuckyWheelTreasure>(film);
        film.Take();
    }
}

public sealed class LuckyWheelShapesPage() : GoldcairnPage(megaChests: 5, wheels: 0)
{
    public override void Pose(Film film)
    {
        Enter<LuckyWheelTreasure>(film);
        film.TakeShapes();
    }
}

public sealed class LuckyWheelSpinPage() : GoldcairnPage(megaChests: 5, wheels: 0)
{
    public override void Pose(Film film)
    {
        Enter<LuckyWheelTreasure>(film);
        var window = Shown<LuckyWheelWindow>();
        film.Headless.TapWhenFree(window.SpinButton);
        film.Take(after: 1.5f, "It turns");
        film.Headless.AdvanceUntil(() => window.LuckyWheel.Wheel.Pointed.Scale > 1.2f);
        film.Take(after: 0, "It rests");
        film.Take(after: 2, "The prize");
        film.Headless.TapWhenFree(window.CollectButton);
        film.Take(after: 0.7f, "Collected");
    }
}

public sealed class SuperSpinPage() : GoldcairnPage(megaChests: 0, wheels: 3)
{
    public override void Pose(Film film)
    {
        Enter<SuperSpinTreasure>(film);
        film.Take();
    }
}

public sealed class SuperSpinShapesPage() : GoldcairnPage(megaChests: 0, wheels: 3)
{
    public override void Pose(Film film)
    {
        Enter<SuperSpinTreasure>(film);
        film.TakeShapes();
    }
}

public sealed class SuperSpinPlayPage() : GoldcairnPage(megaChests: 0, wheels: 3)
{
    public override void Pose(Film film)
    {
        var finger = film.Headless;
        Enter<SuperSpinTreasure>(film);
        finger.TapWhenFree(Stage.FindAll<Slot.Kit.RoundButton>().First(button => button.Name == "Rules"));
        film.Take(after: 1, "The rules");
        Shown<SuperSpinRulesPopup>().CloseSelf();
        finger.TapWhenFree(Shown<SuperSpinMainController>().SpinButton);
        film.Take(after: 1, "The empty cells turn");
        var foreGround = Shown<SuperSpinGameForeGroundController>();
        finger.AdvanceUntil(() => foreGround.Prize.Active, atMost: 150);
        film.Take(after: 1.6f, "The coins are added up");
        finger.AdvanceUntil(() => foreGround.CloseButton.Active);
        film.Take(after: 0.6f, "Paid");
    }
}
