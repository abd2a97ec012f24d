namespace Protocol.Models;

/// <summary>The rules of a hold-and-spin game: symbols that land stay and reset the number of respins, and a full board ends the game.</summary>
public sealed record HoldAndSpinRule
{
    public required BoardModel Board { get; init; }

    /// <summary>The chance that a symbol lands in a free cell in one respin, in thousandths.</summary>
    public required int LandsPerMille { get; init; }

    /// <summary>The symbols that can land, with their values. The chance of each is its share of the sum of all weights.</summary>
    public required HeldPrize[] Prizes { get; init; }

    public int Respins { get; init; } = 3;

    /// <summary>The symbol id of a free cell.</summary>
    public int Empty { get; init; }

    public IEnumerable<string> FindErrors(SymbolModel[] symbols)
    {
        if (Respins < 1 || LandsPerMille is < 1 or > 1000)
            yield return "a hold-and-spin game needs respins, and 'landsPerMille' from 1 to 1000";
        if (Prizes.Length == 0 || Prizes.Any(prize => prize.Weight < 1 || prize.Value < 0))
            yield return "a hold-and-spin game needs prizes, with weights above 0 and no value below 0";
        if (Prizes.Select(prize => prize.Symbol).Append(Empty).Except(symbols.Select(symbol => symbol.Id)).Any())
            yield return "a hold-and-spin game has an unknown symbol";

        foreach (string error in Board.FindBoardErrors(symbols))
            yield return $"in the hold-and-spin game, {error}";
    }
}

/// <param name="Value">
/// What the symbol pays, in units. On a machine, a unit is the total bet divided by <see cref="MachineModel.Unit"/>, and in the treasure hub's
/// Super Spin, it is <c>Player.Unit</c>.
/// </param>
public sealed record HeldPrize(int Symbol, int Value, int Weight);
