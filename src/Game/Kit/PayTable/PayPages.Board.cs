using Protocol.Models;
using SkiaSharp;
using static Slot.Kit.PayLayout;

namespace Slot.Kit;

// The pages that tell where on the board symbols have to stand.
public static partial class PayPages
{
    private const int LinesPerRow = 5, MostLines = 25, LeastLineRows = 4;

    private static readonly SKColor Lit = new(0xFFFFC23D), Unlit = new(0x30FFFFFF), Missed = new(0xFFB04A6A);

    public static IEnumerable<(string, Node)> Lines(MachineModel model)
    {
        string note = $"{WhatPays(model)} from the left pay. All lines always play.";
        string title = model.Lines.Length == 1 ? "1 LINE" : $"{model.Lines.Length} LINES";
        return Paged(title, model.Lines.Index(), MostLines, lines => Page(Cells(lines, LinesPerRow, Skin.Panel.Row, line =>
        [
            new Label(TextStyles.Label.At(32), $"{line.Index + 1}") { X = -100 },
            Diagram(model, new(180, 102), (reel, position) => line.Item[reel] == position / model.Reels ? Lit : Unlit, x: 26),
        ], LeastLineRows), note));
    }

    /// <summary>A board that wins, beside one that does not.</summary>
    public static (string, Node) Ways(MachineModel model)
    {
        int[][] symbols = [.. Enumerable.Range(0, Paying(model).Max(FewestThatPay)).Select(Sample)];
        int[] winning = [.. symbols.SelectMany(cells => cells)];
        int[] broken = [.. Enumerable.Range(0, model.Reels).Where(reel => reel != 1).Take(symbols.Length).SelectMany(Sample)];
        int[] counts = [.. symbols.Select(cells => cells.Length)];
        string product = $"{string.Join(" × ", counts)} = {counts.Aggregate((ways, count) => ways * count)}";
        (string Heading, string Sentence, int[] Cells, SKColor Colour)[] examples =
        [
            ($"{product} WAYS", "The prize is paid once for each way.", winning, Lit),
            ("NO WIN", "A reel without the symbol ends the way.", broken, Missed),
        ];
        var body = Cells(examples, perRow: 2, Skin.Panel.Well, example =>
        [
            new PayCard(Skin.Panel.Row)
            {
                Size = new(620, 420), Y = 76,
                Children = [Diagram(model, new(560, 370), (_, position) => example.Cells.Contains(position) ? example.Colour : Unlit)],
            },
            new Label(TextStyles.Amount.At(52), example.Heading) { Y = -192, MaxWidth = 620 },
            new Label(TextStyles.Body.At(30), example.Sentence) { Y = -262, MaxWidth = 640 },
        ]);
        return ($"{model.Ways} WAYS", Page(body, $"{WhatPays(model)} on neighbouring reels from the left pay, in any rows."));

        int[] Sample(int reel)
        {
            int[] cells = model.CellsOf(reel);
            return reel % 2 == 0 && cells.Length > 1 ? [cells[0], cells[^1]] : [cells[cells.Length / 2]];
        }
    }

    private static string WhatPays(MachineModel model) =>
        Paying(model).Select(FewestThatPay).Distinct().ToArray() is [var fewest] ? $"{fewest} or more of a kind" : "Symbols of a kind";

    /// <param name="colourOf">From a cell's reel and position.</param>
    private static Node Diagram(BoardModel board, Vector2 size, Func<int, int, SKColor> colourOf, float x = 0)
    {
        var step = size / new Vector2(board.Reels, board.Rows);
        float gap = MathF.Max(4, step.Y / 10);
        var boxes =
            from reel in Enumerable.Range(0, board.Reels)
            let cells = board.CellsOf(reel)
            from cell in cells.Index()
            select new Box(colourOf(reel, cell.Item), corner: 1.75f * gap)
            {
                Size = step - new Vector2(gap),
                Position = step * new Vector2(reel - (board.Reels - 1) / 2f, (cells.Length - 1) / 2f - cell.Index),
            };
        return new() { X = x, Children = [.. boxes] };
    }
}
