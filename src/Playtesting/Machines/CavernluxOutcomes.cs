using Protocol.SlotGroup16;
using Server.Machines;
using Server.Machines.Group16;
using Server.Machines.Rules;

namespace Playtesting;

/// <summary>What can be staged on Cavernlux. A chain takes a condition for each of its steps, the last of which wins nothing.</summary>
public static class CavernluxOutcomes
{
    private const int WellFilled = 7;

    /// <summary>A step that wins and shows no geode. It leaves so many gaps that the next step can be anything.</summary>
    public static Predicate<Trial> Win { get; } = step => step.BetsWon > 0 && GeodesOf(step) == 0 && Gaps(step) >= WellFilled && EndsAtWill(step);

    /// <summary>The end of a paid chain, or a spin without a win, that shows so many geodes.</summary>
    public static Predicate<Trial> Geodes(int count) => step => step.BetsWon == 0 && GeodesOf(step) == count;

    /// <summary>A chain: so many steps that win, and the one that ends it.</summary>
    public static Predicate<Trial>[] Chain(int wins) => [.. Enumerable.Repeat(Win, wins), Outcomes.Nothing];

    /// <summary>For <c>Place</c>: between two spins of a run.</summary>
    public static Func<CavernluxState, CavernluxState> RunWith(int left, long won = 0, int total = 9) =>
        state => state with { Run = new(total, left, won) };

    private static int GeodesOf(Trial step) => step.Outcome.State.Board.CountOf(Cavernlux_Constants.BONUS_SYMBOL_ID);

    private static int Gaps(Trial step)
    {
        var reels = new Reels(step.Machine.Model);
        int[] board = step.Outcome.State.Board;
        return reels.Wins(board).SelectMany(win => reels.CellsOf(win, board)).Distinct().Count();
    }

    /// <summary>The symbols that fall may form a line by themselves, and then no draw could end the chain.</summary>
    private static bool EndsAtWill(Trial step) => Enumerable.Range(0, 20).Any(seed =>
        step.Machine.Step(step.Outcome.State, step.Call with { Move = Move.FreeSpin }, new SeededChance((ulong)seed)).Win == 0);
}
