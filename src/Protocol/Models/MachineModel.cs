using System.Text.Json.Serialization;

namespace Protocol.Models;

/// <summary>The odds and rules of a slot machine. The server plays by them, and the pay table shows them.</summary>
/// <remarks>Every bet is a multiple of <see cref="Unit"/>, so a win in units is never rounded. Pools and meters count coins instead.</remarks>
public record MachineModel : BoardModel
{
    /// <summary>The name of the strips for paid spins.</summary>
    public const string PaidStrips = "base";

    public required string Name { get; init; }

    /// <summary>The version of the odds, which the server stores with every spin. Increase it whenever the odds change.</summary>
    public required int Version { get; init; }

    /// <summary>How many units make one total bet.</summary>
    public required int Unit { get; init; }

    /// <summary>All symbols. There can be gaps between their ids, so use <see cref="Symbol"/> to find one.</summary>
    public required SymbolModel[] Symbols { get; init; }

    /// <summary>The machine's jackpots, the smallest first.</summary>
    public JackpotModel[] Jackpots { get; init; } = [];

    /// <summary>How many thousandths of each stake are added to the pool, which is paid together with a jackpot.</summary>
    public int PoolPerMille { get; init; }

    /// <summary>How many bets a win must reach to be a big, super, ultra or mega win, in this order.</summary>
    public required int[] WinTiers { get; init; }

    public required Figures Figures { get; init; }

    public SymbolModel Symbol(int id) => Symbols.First(symbol => symbol.Id == id);

    public JackpotModel Jackpot(string name) => Jackpots.First(jackpot => jackpot.Name == name);

    /// <summary>Converts a win from units into coins, for a spin at this total bet.</summary>
    public long Coins(long units, long bet) => checked(bet / Unit * units);

    /// <summary>Returns a description of each error in the model, such as missing strips.</summary>
    public virtual IEnumerable<string> FindErrors()
    {
        if (Unit < 1)
            yield return "'unit' must be above 0";
        if (Symbols.Any(symbol => symbol.Id < 0) || Symbols.DistinctBy(symbol => symbol.Id).Count() < Symbols.Length)
            yield return "a symbol's id is below 0, or listed twice";
        if (Symbols.Any(symbol => symbol.Pays.Length > Reels || symbol.Pays.Any(pay => pay < 0)))
            yield return "a symbol has more pays than there are reels, or one below 0";
        if (Symbols.Any(symbol => symbol.Factor < 1 || symbol.Factor > 1 && (!symbol.Wild || PaysWays)))
            yield return "only a wild on lines can have a factor, which must be at least 1";
        if (WinTiers.Length != (int)WinType.MEGA_WIN || !WinTiers.SequenceEqual(WinTiers.Order()))
            yield return "there must be four rising win tiers";
        if (!Jackpots.SequenceEqual(Jackpots.DistinctBy(jackpot => jackpot.Name).OrderBy(jackpot => jackpot.Bets)))
            yield return "jackpots must be listed once each, the smallest first";
        if (PoolPerMille > 0 != Jackpots.Any(jackpot => jackpot.TakesPool))
            yield return "a pool needs both a share of the stakes and a jackpot that pays it";
        if (!Strips.ContainsKey(PaidStrips))
            yield return $"the strips '{PaidStrips}' are missing";

        foreach (string error in FindBoardErrors(Symbols))
            yield return error;
    }

    /// <summary>Returns how many of a symbol can be visible at the same time on a reel with this number of cells.</summary>
    protected static int MaxShown(int symbol, int[] strip, int cells) => Enumerable.Range(0, strip.Length)
        .Select(top => Enumerable.Range(top, cells).Count(place => strip[place % strip.Length] == symbol))
        .DefaultIfEmpty()
        .Max();
}

/// <param name="Wild">Whether the symbol replaces every symbol that pays. Wilds alone pay as much as the best symbol.</param>
/// <param name="Pays">What 1, 2, 3 ... of the symbol from the left pay, in units, for one line or way.</param>
/// <param name="Factor">The multiplier of a wild. A winning line is multiplied by the largest factor among its symbols.</param>
public sealed record SymbolModel(int Id, string Name, bool Wild, int[] Pays, int Factor = 1)
{
    public int Pay(int count) => count > 0 && count <= Pays.Length ? Pays[count - 1] : 0;
}

/// <param name="Name">The jackpot's name in responses, such as "MINI", and its key in <see cref="Figures.Parts"/>.</param>
/// <param name="Bets">What the jackpot pays in bets, without the pool.</param>
/// <param name="OneIn">The odds: one in this many draws wins the jackpot. 0 if it is not won by a draw.</param>
/// <param name="TakesPool">Whether the jackpot also pays the pool.</param>
/// <param name="Symbol">The id of the symbol that shows the jackpot, or null if there is none.</param>
public sealed record JackpotModel(string Name, int Bets, int OneIn = 0, bool TakesPool = false, int? Symbol = null);

/// <summary>Values to draw from. The chance of each is its share of the sum of all weights.</summary>
public sealed record Odds(int[] Values, int[] Weights)
{
    public int TotalWeight => Weights.Sum();

    public double Mean => Values.Zip(Weights, (value, weight) => (double)value * weight).Sum() / TotalWeight;

    [JsonIgnore] public bool IsValid => Values.Length > 0 && Values.Length == Weights.Length && Values.Concat(Weights).All(number => number > 0);
}
