using Protocol.Models;
using Protocol.SlotGroup5;
using Server.Machines.Group5;
using Server.Machines.Rules;

namespace Playtesting;

/// <summary>What can be staged on any machine with gifts, in paid and in free spins. Each outcome brings nothing but what its name says.</summary>
public static class GiftOutcomes
{
    /// <summary>Brings nothing at all, not even a scatter to tease with.</summary>
    public static Predicate<Trial> Blank { get; } = Brings();

    /// <summary>Lines or ways, too small for a celebration, and one of them on four reels or more.</summary>
    public static Predicate<Trial> Lines { get; } = step => Brings(lines: true)(step) && step.BetsWon is >= 1 and < 10
        && ResultOf(step).WinLines.Any(line => line.Icons.Length >= 4);

    /// <summary>Lines or ways that are celebrated.</summary>
    public static Predicate<Trial> RichLines { get; } = step => step.BetsWon is >= 10 and < 50 && Brings(lines: true)(step);

    public static Predicate<Trial> FreeSpins { get; } = Brings(scatters: 3);

    /// <param name="jackpot">Its tier.</param>
    public static Predicate<Trial> Brings(bool lines = false, int gifts = 0, int scatters = 0, string? jackpot = null) => step =>
    {
        var model = (Group5Model)step.Machine.Model;
        int[] board = step.State<Group5State>().Board;
        return board.CountOf(model.Gifts.Symbol) == gifts && board.CountOf(model.FreeSpins.Symbol) == scatters
            && JackpotConstants.All.FirstOrDefault(step.Begins) == jackpot && ResultOf(step).WinLines.Length > 0 == lines;
    };

    /// <summary>For <c>Place</c>: so many spins of a run are left, which has won so much.</summary>
    public static Func<Group5State, Group5State> InRun(int left, int total, long won, long gift) =>
        state => state with { Run = new(total, left, won), GiftInRun = gift };

    public static SpinResult ResultOf(Trial step) => step.Data<SlotGroup5_MachineDataSpin>().SpinResult;
}
