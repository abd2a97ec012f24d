using Protocol.Models;
using Protocol.SlotGroup1;
using Server.Machines.Group1;
using Server.Machines.Rules;

namespace Playtesting;

/// <summary>What can be staged on Orchardine. Each outcome brings nothing but what its name says.</summary>
public static class OrchardineOutcomes
{
    private const int Wild = 2, Basket = 3, Apple = 4, Coin = 11;

    /// <summary>One line, with a wild among its apples.</summary>
    public static Predicate<Trial> FourApples { get; } = step => step.BetsWon == 4 && Count(step, Apple) == 3 && Count(step, Wild) == 1
        && ResultOf(step) is { WinLines: [{ Icons.Length: 4 } line], Features: [] } && step.Outcome.State.Board[line.Icons[0]] == Apple;

    /// <summary>A line of baskets and wilds, and perhaps smaller ones: from 30 to 40 bets.</summary>
    public static Predicate<Trial> FiveBaskets { get; } = step => step.BetsWon is >= 30 and < 40 && ResultOf(step) is { Features: [] } spin
        && spin.WinLines.Any(line => line.Icons.Length == 5 && step.Outcome.State.Board[line.Icons[0]] == Basket);

    /// <summary>A sign and two leaves, which stay as wilds.</summary>
    public static Predicate<Trial> SevenFreeSpins { get; } = step => step.BetsWon == 0 && step.Begins(PartFigures.FreeSpins)
        && step.State<Group1State>().Run is { Total: 7, Held.Length: 2 } && ResultOf(step).Features.Length == 3;

    /// <summary>For the wheel.</summary>
    public static Predicate<Trial> TimesSeven { get; } = step => step.Data<Orchardine_MachinePlayBonusGameData>().Multiplier + 1 == 7;

    /// <summary>Coins with these values in units, in the order of their positions.</summary>
    public static Predicate<Trial> Coins(params int[] units) => step => step.BetsWon == 0 && Count(step, Coin) == units.Length
        && ResultOf(step).Features.Select(coin => long.Parse(coin.Value)).SequenceEqual(units.Select(it => step.Machine.Model.Coins(it, step.Call.Bet)));

    /// <summary>For <c>Place</c>: the meter holds so many coins of 20 units, collected at the smallest bet.</summary>
    public static Func<Group1State, Group1State> MeterAt(int coins) => state =>
    {
        long pool = coins * 2000;
        return state with { Meter = new(coins, pool, Seed: pool / 10, IsFull: false) };
    };

    public static SpinResult ResultOf(Trial step) => step.Data<SlotGroup1_MachineDataSpin>().SpinResult;

    private static int Count(Trial step, int symbol) => step.Outcome.State.Board.CountOf(symbol);
}
