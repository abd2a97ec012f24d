using Protocol.Twins;
using Slot.MiniGames;

namespace Gallery.MiniGames;

/// <summary>A page that opens the twin-match mini-game with prepared responses in place of the server's.</summary>
/// <param name="unit">The base prize, in coins. The jackpots are multiples of it.</param>
/// <param name="open">The cards that are open already.</param>
public abstract class TwinPage(long unit, params SelectedItem[] open) : GamePage
{
    protected MatchTwinData PickResponse { get; set; } = new();

    protected override void Build()
    {
        var game = new MatchTwinData
        {
            BaseReward = unit, SelectedItems = open, Jackpot = new($"{10 * unit}", $"{20 * unit}", $"{40 * unit}", $"{100 * unit}", $"{300 * unit}"),
        };
        Sandbox.Network.MockResponse = path => path switch
        {
            Paths.MATCH_TWIN_START => Success(game),
            Paths.PICK_MATCH_TWIN => Success(PickResponse),
            _ => null,
        };
        Run(TwinMatchManager.Instance.Play());
    }

    protected static void WaitForPond(Film film) =>
        film.Headless.AdvanceUntil(() => film.Headless.FindLive<GameController_TwinMatch>() != null && !Gate.IsBusy);

    private static string Success(MatchTwinData data) => Json.Write(new MatchTwinResponse { IsSuccess = true, StatusCode = 200, Data = data });
}

public sealed class TwinIntroPage() : TwinPage(50_000)
{
    public override void Pose(Film film)
    {
        WaitForPond(film);
        film.Take(after: 1.4f, "The logo");
        var pickNow = film.Headless.WaitForButton("PICK NOW");
        film.Take(caption: "The rules");
        film.Headless.TapWhenFree(pickNow);
        film.Take(after: 1, "A new board");
    }
}

public sealed class TwinPickPage() : TwinPage(50_000, new(0, 0, "coin1", 5), new(6, 5, TwinItems.Double, 2), new(11, 4, TwinItems.Grand, 100))
{
    public override void Pose(Film film)
    {
        WaitForPond(film);
        PickResponse = new() { SelectedItem = new(9, 5, TwinItems.Double, 2) };
        film.Headless.PickCards(9);
        film.Take(after: 0.5f, "A card rises");
        film.Take(after: 2.3f, "Two fans double the next card");
    }
}

public sealed class TwinJackpotPage() : TwinPage(50_000, new(0, 0, "coin1", 5), new(6, 4, TwinItems.Major, 40))
{
    public override void Pose(Film film)
    {
        WaitForPond(film);
        RemainingItem[] pairs = [new("coin2", 1, 6), new("coin3", 2, 7), new("coin4", 3, 8), new(TwinItems.Triple, 5, 3)];
        PickResponse = new()
        {
            SelectedItem = new(9, 4, TwinItems.Major, 40), IsCompleted = true, TotalReward = "2000000", UserBalance = "12000000",
            RemainingItems = [.. pairs, new("coin1", 0, 5), .. pairs],
        };
        film.Headless.PickCards(9);
        film.Take(after: 2.8f, "Twins");
        var collect = film.Headless.WaitForButton("COLLECT");
        film.Take(caption: "The prize");
        film.Headless.TapWhenFree(collect);
        film.Headless.AdvanceUntil(() => film.Headless.FindLive<PondScroll>() == null);
        film.Take(after: 2, "What the others were");
        film.Headless.WaitForButton("BACK TO LOBBY");
        film.Take(caption: "The way out");
    }
}

/// <summary>Shows the board of the twin-match mini-game with the longest amounts, in several window shapes.</summary>
public sealed class TwinShapesPage()
    : TwinPage(2_500_000_000, new(0, 0, "coin1", 5), new(3, 1, "coin2", 6), new(5, 3, "coin4", 8), new(10, 4, TwinItems.Super, 300))
{
    public override void Pose(Film film)
    {
        WaitForPond(film);
        film.Headless.Advance(3);
        film.TakeShapes();
    }
}
