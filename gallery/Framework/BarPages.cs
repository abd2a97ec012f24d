using Slot.Kit;

namespace Gallery.Framework;

/// <summary>A page with several bottom bars of a machine, one below the other.</summary>
public abstract class BarRowsPage : ViewPage
{
    private const float Zoom = 0.75f, RowHeight = 180, Room = 1920;

    private protected void AddRows(params (string Caption, PosedMachine Machine)[] rows) =>
        Add(new GridLayout(columns: 1) { Children = [.. rows.Select(row => Row(row.Caption, row.Machine))] });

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

/// <summary>Shows a machine's bottom bar with its three messages and the five looks of the spin button.</summary>
public sealed class BarStatesPage : BarRowsPage
{
    protected override void Build() => AddRows(
        ("Ready, first spin", new(EGameModeState.ReadyToSpin)),
        ("The reels may be stopped", new(EGameModeState.ApplySpinResult)),
        ("Auto-spin, 25 left", new(EGameModeState.Spin, EAutoSpinType.Normal)),
        ("Auto-spin, endless", new(EGameModeState.ShowWin, EAutoSpinType.Infinity, win: 1_250_000)),
        ("Free spins", new(EGameModeState.ShowWin, win: 248_750_000_000, isFeature: true)),
        ("Too few coins, highest bet", new(EGameModeState.ReadyToSpin, bet: 2)));
}

/// <summary>Shows a machine's bottom bar while the spin button is disabled, and while a feature of the machine controls the button.</summary>
public sealed class BarWaitingPage : BarRowsPage
{
    protected override void Build() => AddRows(
        ("The machine starts", new(EGameModeState.Init)),
        ("The request is on its way", new(EGameModeState.Spin)),
        ("A win is shown", new(EGameModeState.ShowWin, win: 85_000)),
        ("Free spins go on", new(EGameModeState.Init, win: 640_000, isFeature: true)),
        ("A feature's own spin", new(EGameModeState.ShowWin, win: 85_000) { Manual = EManualSpinButtonState.Spin }),
        ("A feature's own stop", new(EGameModeState.ShowWin, win: 85_000) { Manual = EManualSpinButtonState.Stop }));
}

/// <summary>Shows both bars of a machine and their small menus, in window shapes from half a screen to 21:9.</summary>
public sealed class BarShapesPage : ViewPage
{
    public override void Pose(Film film)
    {
        film.Headless.Advance(0.1f);
        FindAll<AutoSpinBoardUI>().Single().Show((_, _) => { });
        FindAll<MenuBoard>().Single().Show();
        film.TakeShapes();
    }

    protected override void Build() => Add(new Node { Children = [new HallBackdrop(), new PosedMachine(EGameModeState.ReadyToSpin)] });
}
