using Slot.Kit;

namespace Gallery.Framework;

/// <summary>The bottom bar in each of its states.</summary>
public sealed class BarStatesPage : ViewPage
{
    private const float Zoom = 0.75f, RowHeight = 180, Room = 1920;

    public override void Pose(Film film) => film.Take(after: 1);

    protected override void Build() => Add(new GridLayout(columns: 1)
    {
        Children =
        [
            Row("Ready, first spin", new(EGameModeState.ReadyToSpin)),
            Row("The reels turn", new(EGameModeState.ApplySpinResult)),
            Row("Auto-spin, 25 left", new(EGameModeState.Spin, EAutoSpinType.Normal)),
            Row("Auto-spin, endless", new(EGameModeState.ShowWin, EAutoSpinType.Infinity, win: 1_250_000)),
            Row("Free spins", new(EGameModeState.ShowWin, win: 248_750_000_000, isFeature: true)),
            Row("Too few coins, highest bet", new(EGameModeState.ReadyToSpin, bet: 2)),
        ],
    });

    private static Node Row(string caption, PosedMachine machine) => new()
    {
        Size = new(Room, RowHeight), Clips = true,
        Children =
        [
            new Label(TextStyles.Body.At(32), caption) { Anchor = new(0, 0.5f), Pivot = new(0, 0.5f), X = 40 },
            new Node { Anchor = new(1, 0), Pivot = new(1, 0), Size = new(Room, 1080), Scale = Zoom, Children = [machine] },
        ],
    };
}

/// <summary>Both bars and their small boards, in windows from 4:3 to 21:9.</summary>
public sealed class BarShapesPage : ViewPage
{
    public override void Pose(Film film)
    {
        film.Headless.Pass(0.1f);
        FindAll<AutoSpinBoardUI>().Single().Show((_, _) => { });
        FindAll<MenuBoard>().Single().Show();
        foreach (var (shape, width, height) in new[] { ("1920 x 1080", 1920, 1080), ("1280 x 720", 1280, 720), ("4:3", 1024, 768), ("21:9", 1680, 720) })
        {
            film.Headless.Resize(width, height);
            film.Take(after: 0.6f, shape);
        }
    }

    protected override void Build() => Add(new Node { Children = [new HallBackdrop(), new PosedMachine(EGameModeState.ReadyToSpin)] });
}

/// <summary>A controller that stands in one state, with a bar of its own.</summary>
internal sealed class PosedMachine(EGameModeState state, EAutoSpinType auto = EAutoSpinType.None, long win = 0, bool isFeature = false, int bet = 1)
    : EmptyMachine
{
    private static readonly long[] Bets = [10_000, 50_000, 1_250_000_000];

    protected override async Flow<bool> Init()
    {
        UserService.UserData.UpdateUserBalance(24_860_500, syncCoinDisplay: true);
        UpdateBet(new() { Bets = [.. Bets.Select(total => new BetElement { TotalBet = total })], LastBet = Bets[bet] });
        (GameModeState.Value, AutoSpinType.Value, AutoSpinCounter.Value) = (state, auto, 25);
        (WinAmount, FeatureWinAmount, IsFeatureSpin.Value) = (win, win, isFeature);
        DestroyChildren();
        Add(GameplayMenu = new());
        GameplayMenu.Init(this);
        return true;
    }

    protected override void HandleSnapSpin() { }
}
