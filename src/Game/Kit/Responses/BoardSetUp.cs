using Libs.NExtensions.NTools.NHelpers;
using Protocol.Models;
using Slot.Reels;

namespace Slot.Kit;

/// <summary>Sets up a board from the machine's model and pay lines. All of this must be done before <see cref="Board.Init"/>.</summary>
public static class BoardSetUp
{
    /// <summary>Replaces the board's symbols with those of the model.</summary>
    public static void SetSymbols(this Board board, MachineModel model, Func<SymbolModel, SymbolDef> createSymbol)
    {
        var table = board.SlotSettings.Symbols.SymbolsDict;
        table.Clear();
        foreach (var symbol in model.Symbols)
            table.Add(symbol.Id, createSymbol(symbol));
    }

    /// <summary>Throws if the board does not have exactly the reels and cells that the server plays.</summary>
    /// <remarks>A short column has no cells in its bottom rows, so the <see cref="BoardModel.Holes"/> have to be in those rows, too.</remarks>
    public static void CheckShape(this Board board, BoardModel model)
    {
        int[] played = [.. Enumerable.Range(0, model.Positions).Except(model.Holes)];
        if (model.Reels != board.SlotSettings.SlotColumn || !played.SequenceEqual(board.SlotSettings.Positions))
            throw new InvalidDataException(
                $"{board} does not match the server's model of {model.Reels} reels with cells at the positions {string.Join(' ', played)}");
    }

    public static void SetPayLines(this Board board, IEnumerable<PayLine> lines)
    {
        var table = board.SlotSettings.SlotMachinePayLineConfig.PayLinesData;
        table.Clear();
        table.AddRange(lines.Select(line => new PayLinePath(line.Id, line.PayLinePos, line.Color.HtmlToColor())));
    }
}
