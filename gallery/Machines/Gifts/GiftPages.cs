using Protocol.Models;
using Protocol.SlotGroup5;
using Slot.Kit;
using static Playtesting.GiftOutcomes;

namespace Gallery.Machines;

/// <summary>Shows a machine with gifts, at rest.</summary>
public abstract class GiftPage(string gameId) : MachinePage(gameId)
{
    protected static GiftBoard Board => GiftController.Instance.Board;

    protected override Flow BeforeEntering() => Staging.SpinUnseen(Brings(lines: true, gifts: 1, scatters: 1));

    protected async Flow SpinUntilReelsRest(Predicate<Trial> condition)
    {
        await Until(() => Staging.IsIdle);
        Staging.Spin(condition);
        await Until(() => Board.IsResultAssigned.Value && Board.AreReelsAtRest);
    }
}

/// <summary>Shows a machine with gifts at rest, in window shapes from half a screen to 21:9.</summary>
public abstract class GiftShapesPage(string gameId) : GiftPage(gameId)
{
    protected override void Take(Film film) => film.TakeShapes();
}

public abstract class GiftLineWinPage(string gameId) : GiftPage(gameId)
{
    protected override Flow Play() => SpinUntilWin(Lines);

    protected override void Take(Film film) => film.Take(after: 0.7f);
}

public abstract class GiftBigWinPage(string gameId) : GiftPage(gameId)
{
    protected override Flow Play() => SpinUntilWin(RichLines);

    protected override void Take(Film film) => film.TakeStrip(4, every: 2.2f);
}

public abstract class GiftOpeningPage(string gameId) : GiftPage(gameId)
{
    protected override Flow Play() => SpinUntilWin(Brings(gifts: 2));

    protected override void Take(Film film) => film.TakeStrip(4, every: 1.58f);
}

/// <summary>Shows how three scatters win free spins on a machine with gifts: the last reel turns longer, and then the scatters win.</summary>
public abstract class GiftTeasePage(string gameId) : GiftPage(gameId)
{
    protected override Flow Play()
    {
        Staging.Spin(FreeSpins);
        return Until(() => Board.SlotGroups[^1].IsAnticipating);
    }

    protected override void Take(Film film)
    {
        film.Take(after: 0.8f, "The last reel teases");
        film.Headless.AdvanceUntil(() => Staging.Machine.GameModeState == EGameModeState.ShowWin);
        film.Take(after: 0.8f, "The scatters win");
    }
}

/// <param name="every">The seconds between the screenshots of the jackpot draw.</param>
public abstract class GiftDrawPage(string gameId, float every) : GiftPage(gameId)
{
    protected override async Flow Play()
    {
        await SpinUntilReelsRest(Brings(jackpot: JackpotConstants.MAJOR));
        await ReachDraw();
    }

    /// <summary>Waits for the moment of the first screenshot of the draw. Called when the reels have come to rest.</summary>
    protected virtual Flow ReachDraw() => Flow.Done;

    protected override void Take(Film film) => film.TakeStrip(6, every);
}

public abstract class GiftJackpotPage(string gameId) : GiftPage(gameId)
{
    protected override async Flow Play()
    {
        await SpinUntilReelsRest(Brings(jackpot: JackpotConstants.MINOR));
        await Staging.Popup<JackpotPopup>();
    }
}

/// <summary>Shows the popup for won free spins during endless auto-spin. Its button fills up, and then presses itself.</summary>
public abstract class GiftSpinsWonPage(string gameId) : GiftPage(gameId)
{
    protected override Flow Play()
    {
        Staging.Next(FreeSpins);
        Staging.Machine.StartSpin(EAutoSpinType.Infinity);
        return Staging.Popup<FreeSpinPopup>();
    }

    protected override void Take(Film film) => film.Take(after: 2.5f);
}

public abstract class GiftFreeSpinPage(string gameId) : GiftPage(gameId)
{
    protected override async Flow Play()
    {
        Staging.Spin(FreeSpins, Brings(lines: true, gifts: 1));
        await Staging.Confirm<FreeSpinPopup>();
        await Until(() => Board is { IsFreeSpin: true, Wins.IsWinComplete.Value: false });
    }

    protected override void Take(Film film) => film.Take(after: 0.7f);
}

/// <summary>Shows the last free spin on a machine with gifts, with amounts of twelve digits.</summary>
public abstract class GiftRichRunPage(string gameId) : MachinePage(gameId)
{
    protected override Flow BeforeEntering()
    {
        Staging.Next(Brings(gifts: 1));
        int spins = ((Group5Model)Staging.Rules.Model).FreeSpins.Spins;
        return Staging.Place(InRun(left: 1, spins, won: 864_208_642_000, gift: 123_400_000_000));
    }

    protected override async Flow Play()
    {
        await Until(() => Stage.FindAll<GiftEffect>().Any(gift => gift.ValueText.IsLive));
        await GameSeconds(0.9f);
        Stage.FindAll<JackpotRushDisplay>()[0].SetBet(2_000_000_000);
    }

    protected override void Take(Film film)
    {
        using (PauseGameHandler.Pause(this))
            film.TakeShapes();
    }
}

public abstract class GiftRunOverPage(string gameId) : GiftRichRunPage(gameId)
{
    protected override Flow Play() => Staging.Popup<ResultFreeSpinPopup>();

    protected override void Take(Film film) => film.Take(after: 1);
}

/// <param name="every">The seconds between the screenshots of the popup closing and the board returning to paid spins.</param>
public abstract class GiftRunClosingPage(string gameId, float every) : GiftRichRunPage(gameId)
{
    protected override async Flow Play() => (await Staging.Popup<ResultFreeSpinPopup>()).Button.Button.Click();

    protected override void Take(Film film) => film.TakeStrip(4, every);
}
