using Protocol.SlotGroup13;
using Server.Machines.Group13;
using Server.Machines.Rules;
using static Protocol.SlotGroup13.SlotConstants;

namespace Playtesting;

/// <summary>What can be staged on Dealstorm.</summary>
public static class DealstormOutcomes
{
    /// <summary>Two cards or more win, without a token or a celebration.</summary>
    public static Predicate<Trial> Ways { get; } = step =>
        Outcomes.Wins(3, below: 10)(step) && Shows(step, []) && step.Data<SlotGroup13_MachineDataSpin>().SpinResult.WinLines.Length >= 2;

    /// <summary>A respin that brings nothing.</summary>
    public static Predicate<Trial> Miss { get; } = Lands();

    /// <summary>The three respins that end a game.</summary>
    public static Predicate<Trial>[] Misses => [Miss, Miss, Miss];

    /// <summary>Just these tokens land. They fill no bag, and no card wins.</summary>
    public static Predicate<Trial> Tokens(params int[] tokens) => step => Outcomes.Nothing(step) && Shows(step, tokens);

    /// <summary>Just these tokens land, and fill their bags. No card wins.</summary>
    public static Predicate<Trial> Fills(params int[] tokens) => step => step is { BetsWon: 0, Outcome.FeaturesStarted: 1 } && Shows(step, tokens);

    /// <summary>A respin brings just these pieces, which are named by rising id.</summary>
    public static Predicate<Trial> Lands(params int[] pieces) => step => step.State<DealstormState>().Bonus is { } bonus
        ? bonus.Game.NewCells.Select(cell => cell.Symbol).Order().SequenceEqual(pieces)
        : pieces is [] && step.Data<Dealstorm_MachinePlayBonusGameData>().StickyData is [];

    /// <summary>For <c>Place</c>: a game that has had its first respin.</summary>
    public static Func<DealstormState, DealstormState> InBonus(int[] bags, long won, int respins, params HeldCell[] held) => state =>
        state with { Bonus = new(bags, new(held, NewCount: 0, respins), won, HasBegun: true) };

    /// <summary>Worth one, two, three bets and so on, up to five and then from the start.</summary>
    public static HeldCell[] Chips(params int[] positions) =>
        [.. positions.Select((position, index) => new HeldCell(position, SCATTER_COIN_SYMBOL_ID, 100 * (index % 5 + 1)))];

    private static bool Shows(Trial step, int[] tokens) =>
        step.State<DealstormState>().Board.Where(JACKPOT_SPECIAL_SYMBOL_IDS.Contains).Order().SequenceEqual(tokens);
}
