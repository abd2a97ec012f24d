using Protocol.SlotGroup13;
using static Protocol.SlotGroup13.SlotConstants;

namespace Protocol.Models;

/// <summary>A machine whose tokens fill bags. A full bag starts a hold-and-spin game, in which symbols with a power pay the chips they hit.</summary>
/// <remarks>The odds of a jackpot are the chance that a symbol that lands in the hold-and-spin game shows this jackpot.</remarks>
public sealed record DealstormModel : MachineModel
{
    /// <summary>The keys in <see cref="Figures.Parts"/> for what the small and the tall bonus board pay, without jackpots.</summary>
    public const string SmallPart = "smallBoard", TallPart = "tallBoard";

    /// <summary>On average, one in this many paid spins puts a wild into the board's middle cell.</summary>
    public required int WildOneIn { get; init; }

    /// <summary>On average, one in this many tokens that land fills its bag, and with it the bags of all other tokens on the board.</summary>
    public required int FillsOneIn { get; init; }

    /// <summary>From the bonus game's second respin on, the chance, in per cent, that a symbol that lands has a power if it is not a token.</summary>
    public required int PowersPerCent { get; init; }

    /// <summary>The hold-and-spin game on the small board, which one full bag starts.</summary>
    public required ChipBoard Small { get; init; }

    /// <summary>The hold-and-spin game on the tall board, which several full bags start together.</summary>
    public required ChipBoard Tall { get; init; }

    public override IEnumerable<string> FindErrors()
    {
        foreach (string error in base.FindErrors().Concat(Small.Game.FindErrors(Symbols)).Concat(Tall.Game.FindErrors(Symbols)))
            yield return error;

        if (WildOneIn < 1 || FillsOneIn < 1 || PowersPerCent is < 0 or > 100 || Jackpots.Any(jackpot => jackpot.OneIn < 1))
            yield return "odds must be above 0, and percentages from 0 to 100";
        if (!Jackpots.Select(jackpot => (jackpot.Name, jackpot.Symbol ?? 0)).SequenceEqual(FeatureConstants.Tiers.Zip(JACKPOT_SPECIAL_SYMBOL_IDS))
            || !Jackpots.All(jackpot => jackpot.TakesPool))
            yield return "there must be four jackpots, MINI to GRAND, each with its token and also paying out the pool";
        if (Strips.Values.SelectMany(strips => strips).Any(strip => strip.Contains(WILD_SYMBOL_ID)))
            yield return "the strips must not contain the wild";
        if (!IsValid(Small) || !IsValid(Tall) || Tall.Game.Board.Rows % 2 != 0)
            yield return $"a bonus board needs {FREESPIN_MAX} respins, only chips as prizes, and room for all powers beside its first chips; "
                + "the tall one also needs an even number of rows";
    }

    private static bool IsValid(ChipBoard board) => board.Game.Respins == FREESPIN_MAX
        && board.FirstChips + PowerIds.Length <= board.Game.Board.Positions
        && board.Game.Prizes.All(prize => prize.Symbol == SCATTER_COIN_SYMBOL_ID);
}

/// <param name="FirstChips">How many chips are on the board at the start.</param>
/// <param name="Game">The rules of the respins. Tokens and power symbols also get a chip's value, since they turn into chips later.</param>
public sealed record ChipBoard(int FirstChips, HoldAndSpinRule Game);
