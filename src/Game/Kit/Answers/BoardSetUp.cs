using Libs.NExtensions.NTools.NHelpers;
using Protocol.Models;
using Slot.Reels;

namespace Slot.Kit;

/// <summary>Gives a board of any variant what the answer to start-game says of it, before its <see cref="Board.Init"/>.</summary>
public static class BoardSetUp
{
    /// <summary>Fills the symbol table from the model, so that no machine lists its symbols twice.</summary>
    public static void SetSymbols(this Board board, MachineModel model, Func<SymbolModel, SymbolDef> createSymbol)
    {
        var table = board.SlotSettings.Symbols.SymbolsDict;
        table.Clear();
        foreach (var symbol in model.Symbols)
            table.Add(symbol.Id, createSymbol(symbol));
    }

    /// <summary>Fails for a board whose cabinet was painted for another shape than the server plays.</summary>
    public static void CheckShape(this Board board, BoardModel model)
    {
        int[] played = [.. Enumerable.Range(0, model.Reels).Select(reel => model.CellsOf(reel).Length)];
        if (!played.SequenceEqual(board.SlotSettings.SlotTables))
            throw new InvalidDataException($"The server plays columns of {string.Join('-', played)} cells, which {board} does not have");
    }

    public static void SetPayLines(this Board board, IEnumerable<PayLine> lines)
    {
        var table = board.SlotSettings.SlotMachinePayLineConfig.PayLinesData;
        table.Clear();
        table.AddRange(lines.Select(line => new PayLinePath(line.Id, line.PayLinePos, line.Color.HtmlToColor())));
    }
}
