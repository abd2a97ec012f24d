using Protocol.Models;
using SkiaSharp;

namespace Slot.Kit;

/// <summary>A feature as its row in the pay table tells it. Pictures are addresses.</summary>
public sealed record FeatureRow(string Name, string Rule, params string[] Pictures);

/// <summary>How often something happens.</summary>
public sealed record OddsRow(string Name, string Odds, string Picture)
{
    public static string InHundred(double share) => $"{share * 100:0} in 100 spins";

    public static string OneIn(PartFigures part) => $"1 in {part.OneIn:N0} spins";
}

/// <summary>The pages of a pay table. Every number on them comes from the model that the server plays.</summary>
public static class PayPages
{
    private const float Gap = 12, NoteHeight = 56;
    private const int SymbolsPerRow = 4, LinesPerRow = 5;

    private static readonly Vector2 Room = GameRulesPopup.PageSize - new Vector2(0, NoteHeight);
    private static readonly SKColor OnLine = new(0xFFFFC23D), OffLine = new(0xFF33144F);

    /// <param name="faceOf">From a symbol's name to the address of its picture.</param>
    public static (string, Node) Symbols(MachineModel model, Func<string, string> faceOf) => ("SYMBOLS", Grid(
        [.. Paying(model)], SymbolsPerRow, Skin.Panel.Well, "Prizes for one line, as multiples of your total bet.",
        symbol => [Picture(faceOf(symbol.Name), 160, new(0, 64)), .. Prizes(symbol, model)]));

    public static (string, Node) Features(string note, params FeatureRow[] features) => ("FEATURES", Grid(
        features, perRow: 1, Skin.Panel.Well, note,
        feature =>
        [
            .. feature.Pictures.Select((picture, i) => Picture(picture, 164, new(-494 + 176 * (i - (feature.Pictures.Length - 1) / 2f), 0))),
            new Label(TextStyles.Amount.At(42), feature.Name) { Pivot = new(0, 0.5f), Position = new(-290, 56) },
            new Label(TextStyles.Body.At(30), feature.Rule)
            {
                Pivot = new(0, 1), Position = new(-290, 20), Align = TextAlign.Left, Wraps = true, MaxWidth = 950, MaxHeight = 104,
            },
        ]));

    public static (string, Node) Lines(MachineModel model) => ($"{model.Lines.Length} LINES", Grid(
        [.. model.Lines.Index()], LinesPerRow, Skin.Panel.Row,
        $"{Paying(model).Min(FewestThatPay)} or more of a kind from the left pay. All lines always play.",
        line => [new Label(TextStyles.Label.At(32), $"{line.Index + 1}") { X = -100 }, .. Course(line.Item, model)]));

    public static (string, Node) Odds(MachineModel model, params OddsRow[] odds)
    {
        const float ReturnWidth = 520;
        var size = new Vector2(Room.X - ReturnWidth - 2 * Gap, Room.Y);
        var rows = Cells(odds, perRow: 1, Skin.Panel.Row, size, row =>
        [
            Picture(row.Picture, 124, new(-340, 0)),
            new Label(TextStyles.Body, row.Name) { Pivot = new(0, 0.5f), X = -256, MaxWidth = 310 },
            new Label(TextStyles.Amount.At(40), row.Odds) { Pivot = new(1, 0.5f), X = 392, MaxWidth = 320 },
        ]);
        var both = new RowLayout(2 * Gap) { Children = [Return(model.Figures.Return, new(ReturnWidth, Room.Y)), rows] };
        return ("ODDS AND RETURN", Page(both, "The odds never change: not with your balance, your level or past spins."));
    }

    /// <summary>The symbols that pay on a line, the best first.</summary>
    public static IEnumerable<SymbolModel> Paying(MachineModel model) =>
        model.Symbols.Where(symbol => symbol.Pays.Any(pay => pay > 0)).OrderByDescending(symbol => symbol.Pays.Max());

    private static int FewestThatPay(SymbolModel symbol) => Array.FindIndex(symbol.Pays, pay => pay > 0) + 1;

    private static IEnumerable<Node> Prizes(SymbolModel symbol, MachineModel model)
    {
        for (int count = symbol.Pays.Length; count >= FewestThatPay(symbol); count--)
        {
            float y = -44 - 38 * (symbol.Pays.Length - count);
            yield return new Label(TextStyles.Soft, $"{count}") { Position = new(-56, y) };
            yield return new Label(TextStyles.Amount.At(32), $"×{(decimal)symbol.Pay(count) / model.Unit:0.####}")
            {
                Pivot = new(0, 0.5f), Position = new(-16, y),
            };
        }
    }

    private static IEnumerable<Node> Course(int[] line, MachineModel model)
    {
        var step = new Vector2(180f / model.Reels, 102f / model.Rows);
        return from reel in Enumerable.Range(0, model.Reels)
               from row in Enumerable.Range(0, model.Rows)
               select new Box(line[reel] == row ? OnLine : OffLine, 7)
               {
                   Size = step - new Vector2(4),
                   Position = step * new Vector2(reel - (model.Reels - 1) / 2f, (model.Rows - 1) / 2f - row) + new Vector2(26, 0),
               };
    }

    private static Image Return(double share, Vector2 size) => new(Skin.Panel.Well)
    {
        Size = size,
        Children =
        [
            new Node { Y = 84, Children = [Sparkles.Rays(size.X - 40, opacity: 0.4f)] },
            new SpriteText(Skin.Digits.Gold, $"{share * 100:0.##}%") { Y = 84, FontSize = 150, MaxWidth = size.X - 80 },
            new Label(TextStyles.Label.At(46), "RETURN") { Y = -60 },
            new Label(TextStyles.Soft, "of all bets comes back as prizes, at every bet and over many spins")
            {
                Y = -170, Wraps = true, MaxWidth = size.X - 100,
            },
        ],
    };

    private static Image Picture(string address, float side, Vector2 place) => new(address) { Size = new(side), Position = place };

    private static Node Grid<T>(T[] items, int perRow, string panel, string note, Func<T, Node[]> fill) =>
        Page(Cells(items, perRow, panel, Room, fill), note);

    /// <summary>Equal cells that share the room.</summary>
    private static GridLayout Cells<T>(T[] items, int perRow, string panel, Vector2 room, Func<T, Node[]> fill)
    {
        var counts = new Vector2(perRow, (items.Length + perRow - 1) / perRow);
        var size = Vector2.Truncate((room - Gap * (counts - Vector2.One)) / counts);
        return new(perRow, new(Gap)) { Children = [.. items.Select(item => new Image(panel) { Size = size, Children = [.. fill(item)] })] };
    }

    private static Node Page(Node body, string note)
    {
        body.Y = NoteHeight / 2;
        return new() { Children = [body, new Label(TextStyles.Soft, note) { Anchor = new(0.5f, 0), Y = 16, MaxWidth = Room.X }] };
    }
}
