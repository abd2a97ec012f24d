using Slot.Kit;
using Slot.Reels;
using static Gallery.Reels.PlainFaces;

namespace Gallery.Reels;

/// <summary>A page with the board of one reel variant in plain symbols, which plays one scene again and again.</summary>
public abstract class VariantPage<TBoard> : ViewPage where TBoard : Board
{
    /// <summary>How fast the reels turn, in canvas pixels a second.</summary>
    protected const float Speed = 14 * Side;

    protected const float ResponseSeconds = 0.8f;

    private const float BoardRoom = 800, MaxScale = 1.6f, RestSeconds = 1.2f;

    protected VariantPage(string heading, string sentence) => Children =
    [
        new Label(TextStyle.Outlined(60), heading) { Y = 478 },
        new Label(TextStyles.Soft, sentence) { Y = 416 },
    ];

    protected TBoard Board { get; private set; } = null!;

    /// <summary>The symbols that the board shows at first, by column.</summary>
    protected virtual CellResult[][] FirstFaces => Faces("012 345 204 153 420");

    /// <summary>The times of the screenshots, in seconds from the start of the scene.</summary>
    protected abstract float[] Moments { get; }

    public override void Pose(Film film)
    {
        foreach (var (moment, before) in Moments.Zip(Moments.Prepend(0)))
            film.Take(after: moment - before);
    }

    /// <summary>Creates the cells of a board from text such as "012 345": a word for each column, from the top, and a digit for each id.</summary>
    protected static CellResult[][] Faces(string columns) =>
        [.. columns.Split(' ').Select(column => column.Select(digit => new CellResult(digit - '0')).ToArray())];

    protected static SlotResult Result(string columns, params int[] winners) => new(Faces(columns), new PlainWin(winners));

    protected static ReelSettings Strip(Func<ReelCell>? cell = null) =>
        new() { SlotSymbolTemplate = cell ?? (() => new AmountCell()), SpinSpeed = Speed };

    protected static PacedReelSettings PacedStrip() => new()
    {
        SlotSymbolTemplate = () => new PlainTextCell(),
        SpinSpeed = Speed,
        FastSpinSpeed = 1.6f * Speed,
    };

    protected abstract TBoard CreateBoard();

    protected abstract Flow Play();

    protected override async Flow Prepare(string dataFolder)
    {
        await base.Prepare(dataFolder);
        Board = CreateBoard();
        Board.Size = Side * new Vector2(Board.SlotSettings.SlotColumn, Board.SlotSettings.SlotRow);
        Board.Scale = MathF.Min(BoardRoom / Board.Size.Y, MaxScale);
        Board.Y = -70;
        Add(Board);
        await Board.Init(new() { DefaultSymbols = FirstFaces });
        foreach (var reel in Board.SlotGroups)
            Board.Add(PlainLooks.Ground(reel));
    }

    protected override void Build() => Run(PlayForever());

    /// <summary>Plays a spin with this result, from the player's press until the wins have been shown.</summary>
    protected async Flow Spin(SlotResult result)
    {
        Board.StartSpin(isAutoSpin: false, isFreeSpin: false);
        await GameSeconds(ResponseSeconds);
        await Board.AssignSlotResult(result);
        await Board.ShowWin();
    }

    private async Flow PlayForever()
    {
        while (true)
        {
            await Play();
            await GameSeconds(RestSeconds);
        }
    }
}
