using Protocol.SlotGroup1;
using Server.Machines.Rules;
using static Playtesting.Group1Outcomes;

namespace Playtesting;

/// <summary>What can be staged on Orchardine. Each outcome brings nothing but what its name says.</summary>
public static class OrchardineOutcomes
{
    private const int Wild = 2, Basket = 3, Apple = 4;

    /// <summary>One line, with a wild among its apples.</summary>
    public static Predicate<Trial> FourApples { get; } = step => step.BetsWon == 4 && Count(step, Apple) == 3 && Count(step, Wild) == 1
        && ResultOf(step) is { WinLines: [{ Icons.Length: 4 } line], Features: [] } && step.Outcome.State.Board[line.Icons[0]] == Apple;

    /// <summary>A line of baskets and wilds, and perhaps smaller ones: from 30 to 40 bets.</summary>
    public static Predicate<Trial> FiveBaskets { get; } = step => step.BetsWon is >= 30 and < 40 && ResultOf(step) is { Features: [] } spin
        && spin.WinLines.Any(line => line.Icons.Length == 5 && step.Outcome.State.Board[line.Icons[0]] == Basket);

    /// <summary>A sign and two leaves, which stay as wilds.</summary>
    public static Predicate<Trial> SevenFreeSpins { get; } = FreeSpins(spins: 7);

    /// <summary>A turn of the wheel that stops at seven.</summary>
    public static Predicate<Trial> TimesSeven { get; } = step => step.Data<Orchardine_MachinePlayBonusGameData>().Multiplier + 1 == 7;

    private static int Count(Trial step, int symbol) => step.Outcome.State.Board.CountOf(symbol);
}
