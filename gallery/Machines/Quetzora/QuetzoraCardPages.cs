using Protocol.SlotGroup6;
using Server.Machines.Group6;
using Slot.Machines.Quetzora;
using static Playtesting.QuetzoraOutcomes;
using static Slot.Machines.Quetzora.QuetzoraScope;

namespace Gallery.Machines.Quetzora;

/// <summary>Shows a ball on Quetzora that flies to a treasure tile of the bingo card, and so lights a step of the stairs.</summary>
public sealed class QuetzoraBallPage() : MachinePage(GameId)
{
    protected override Flow BeforeEntering() => Staging.Place<QuetzoraState>(fresh => OnStair(2)(WithBalls(0, 6, 9, 16, 12)(fresh)));

    protected override Flow Play() => SpinUntilWin(Ball(SlotConstants.SLOT_SYMBOL_TREASURE_BALL_ID));

    protected override void Take(Film film)
    {
        film.Take(after: 0.6f, "The ball is lifted off");
        film.Take(after: 0.6f, "It flies");
        film.Take(after: 1.35f, "It hits its tile");
        film.Take(after: 0.35f, "The sparkle flies on");
        film.Take(after: 0.6f, "The step lights");
    }
}

/// <summary>Shows a bingo on Quetzora: the full line hops, the tiles turn over, and a popup shows the prize.</summary>
public sealed class QuetzoraBingoPage() : MachinePage(GameId)
{
    protected override Flow BeforeEntering() => Staging.Place(WithBalls(0, 6, 18, 5, 7, 8, 9, 2, 22, 17));

    protected override Flow Play() => SpinUntilWin(WinsBingo);

    protected override void Take(Film film)
    {
        film.Take(after: 3.3f, "The line hops");
        film.Take(after: 0.8f, "The tiles turn over");
        film.Take(after: 0.9f, "Bingo");
        film.Headless.Finish(Staging.Popup<QuetzoraBingoPopup>());
        film.Take(after: 1, "The ticket is paid");
        film.Headless.Finish(Staging.Confirm<QuetzoraBingoPopup>());
        film.Take(after: 1, "Before the new card");
    }
}

/// <summary>Opens Quetzora in the middle of its treasure game, in which the player has already found a jackpot.</summary>
public abstract class QuetzoraCaveScene(long bet = 10_000) : MachinePage(GameId)
{
    protected override Flow BeforeEntering() =>
        Staging.Place<QuetzoraState>(fresh => AtAltar(new Find(20 * bet, null), new Find(125 * bet, "MAJOR"))(fresh with { Bet = bet }));

    protected override async Flow Play()
    {
        await Staging.Confirm<TreasureStartPanel>();
        await Staging.Totem(2);
    }
}

public sealed class QuetzoraCavePage : QuetzoraCaveScene
{
    protected override void Take(Film film)
    {
        film.Take(after: 1);
        film.Headless.Finish(Staging.PickTotem(4));
        film.Take(after: 0.4f, "A totem bursts");
        film.Take(after: 0.8f, "Its gold");
        film.Take(after: 4, "The whole treasure");
    }
}

/// <summary>Shows how the greatest jackpot is celebrated in Quetzora's treasure game, from its first step to the return to its totem.</summary>
public sealed class QuetzoraJackpotPage() : MachinePage(GameId)
{
    protected override Flow BeforeEntering() => Staging.Place(AtAltar());

    protected override async Flow Play()
    {
        await Staging.Confirm<TreasureStartPanel>();
        Staging.Next(Outcomes.Begins("GRAND"));
        await Staging.PickTotem(1);
    }

    protected override void Take(Film film)
    {
        film.Take(after: 0.9f, "MINI");
        film.Take(after: 0.35f, "MAJOR");
        film.Take(after: 0.7f, "GRAND");
        film.Take(after: 1.3f, "The next pick");
    }
}

public sealed class QuetzoraCaveShapesPage : QuetzoraCaveScene
{
    protected override void Take(Film film) => film.TakeShapes();
}

public sealed class QuetzoraTreasureStartPage() : MachinePage(GameId)
{
    protected override Flow BeforeEntering() => Staging.Place(AtAltar());

    protected override Flow Play() => Staging.Popup<TreasureStartPanel>();
}

/// <summary>Shows the result of Quetzora's treasure game, with a prize of twelve digits.</summary>
public sealed class QuetzoraTreasureEndPage() : QuetzoraCaveScene(bet: 2_500_000_000)
{
    protected override async Flow Play()
    {
        await base.Play();
        await Staging.PickTotem(6);
        await Staging.Popup<TreasureEndPanel>();
    }

    protected override void Take(Film film) => film.Take(after: 2.5f);
}
