namespace Protocol.Models;

/// <summary>One machine as data. The server plays it, the simulator measures it and the pay table shows it.</summary>
/// <remarks>Every award is a whole number of units. Bets are multiples of <see cref="Unit"/>, so nothing is ever rounded.</remarks>
public record MachineModel
{
    /// <summary>The name of the strips that paid spins turn.</summary>
    public const string PaidStrips = "base";

    public required string Name { get; init; }

    /// <summary>Goes into every row of the server's log. Raise it with every change of the odds.</summary>
    public required int Version { get; init; }

    public required int Reels { get; init; }
    public required int Rows { get; init; }

    /// <summary>How many units make one total bet.</summary>
    public required int Unit { get; init; }

    /// <summary>By id.</summary>
    public required SymbolModel[] Symbols { get; init; }

    /// <summary>For each line, its row on each reel. Row 0 is the top.</summary>
    public required int[][] Lines { get; init; }

    /// <summary>For each mode of play, each reel's symbols from top to bottom.</summary>
    public required Dictionary<string, int[][]> Strips { get; init; }

    /// <summary>From how many bets on a win is big, super, ultra and mega.</summary>
    public required int[] WinTiers { get; init; }

    public required Figures Figures { get; init; }

    /// <summary>What an award is worth at a total bet.</summary>
    public long Coins(long units, long bet) => checked(bet / Unit * units);

    /// <summary>Whatever would silently bend the odds or break a spin. The server plays no model that has any.</summary>
    public virtual IEnumerable<string> Faults()
    {
        if (Reels < 1 || Rows < 1 || Unit < 1)
            yield return "reels, rows and unit must be above 0";
        if (Symbols.Where((symbol, index) => symbol.Id != index).Any())
            yield return "symbol ids must be 0, 1, 2 ... in order";
        if (Symbols.Any(symbol => symbol.Pays.Length > Reels || symbol.Pays.Any(pay => pay < 0)))
            yield return "a symbol has more pays than there are reels, or one below 0";
        if (Lines.DistinctBy(line => string.Join(',', line)).Count() < Lines.Length)
            yield return "a line is listed twice";
        if (Lines.Any(line => line.Length != Reels || line.Any(row => row < 0 || row >= Rows)))
            yield return "a line leaves the board";
        if (WinTiers.Length != (int)WinType.MEGA_WIN || !WinTiers.SequenceEqual(WinTiers.Order()))
            yield return "there must be four rising win tiers";
        if (!Strips.ContainsKey(PaidStrips))
            yield return $"the strips '{PaidStrips}' are missing";

        foreach (var (mode, strips) in Strips)
        {
            if (strips.Length != Reels || strips.Any(strip => strip.Length < Rows))
                yield return $"strips '{mode}': one is missing or too short";
            else if (strips.SelectMany(strip => strip).Any(id => id < 0 || id >= Symbols.Length))
                yield return $"strips '{mode}': unknown symbol";
            else if (strips.Take(1).SelectMany(strip => strip).Any(id => Symbols[id].Wild))
                yield return $"strips '{mode}': a wild on the first reel has no pay rule";
        }
    }
}

/// <param name="Pays">Units for one line with 1, 2, 3 ... of it from the left.</param>
public sealed record SymbolModel(int Id, string Name, bool Wild, int[] Pays)
{
    public int Pay(int count) => count <= Pays.Length ? Pays[count - 1] : 0;
}

/// <summary>Values, each as likely as its share of all weights.</summary>
public sealed record Odds(int[] Values, int[] Weights)
{
    public int TotalWeight => Weights.Sum();

    public double Mean => Values.Zip(Weights, (value, weight) => (double)value * weight).Sum() / TotalWeight;

    public bool IsSound => Values.Length > 0 && Values.Length == Weights.Length && Values.Concat(Weights).All(number => number > 0);
}
