using Protocol.SlotGroup14;
using Server.Machines.Group14;
using Server.Machines.Rules;
using static Protocol.SlotGroup14.SlotConstants;

namespace Playtesting;

/// <summary>What can be staged on Ghoulmarch.</summary>
public static class GhoulmarchOutcomes
{
    /// <summary>A paid or a free spin that brings nothing.</summary>
    public static Predicate<Trial> Blank { get; } = Shows();

    /// <summary>Two symbols or more win, without a celebration.</summary>
    public static Predicate<Trial> Ways { get; } = step => Outcomes.Wins(3, below: 10)(step)
        && step.Outcome.State.Board.CountOf(Soldier) == 0 && step.Outcome.State.Board.CountOf(Ghoul) < 2
        && step.Data<SlotGroup_MachineDataSpin>().SpinResult is { WinLines.Length: >= 2, BonusGameCompleted: false };

    /// <summary>Three ghouls on a paid spin, or two on a free one.</summary>
    public static Predicate<Trial> Ghouls { get; } = step =>
        step.Outcome.State is GhoulmarchState { Patch: null, Run.GoesOn: true } state && state.Board.CountOf(Ghoul) is var ghouls
        && (state.Run.Played == 0 ? ghouls >= 3 : ghouls == 2);

    /// <summary>A spin with pumpkins on the reels.</summary>
    public static Predicate<Trial> Pumpkins { get; } = step =>
        step.Outcome.State is GhoulmarchState { Patch: not null } state && state.Board.CountOf(Pumpkin) >= 8 && state.Board.CountOf(Ghoul) < 2;

    /// <summary>The army marches for the patch, or for free spins.</summary>
    public static Predicate<Trial> Marches(bool forPatch) => step =>
        step.Outcome.State is GhoulmarchState { Army.Steps: < 10 } state && state.Board.CountOf(Soldier) > 0 && (state.Patch != null) == forPatch
        && (state.Patch != null || state.Run.GoesOn);

    /// <summary>No win, no feature, and so many soldiers.</summary>
    public static Predicate<Trial> Shows(int soldiers = 0) => step => step.BetsWon == 0
        && step.Outcome.State is GhoulmarchState { Patch: null } state && state.Board.CountOf(Soldier) == soldiers && state.Board.CountOf(Ghoul) < 2;

    /// <summary>Of a respin: afterwards so many pumpkins stand in the patch.</summary>
    public static Predicate<Trial> Holds(int pumpkins) => step => step.Data<BonusMachineData>().StickyData.Length == pumpkins;

    /// <summary>For <c>Place</c>: so many soldiers, all gathered at the present bet.</summary>
    public static Func<GhoulmarchState, GhoulmarchState> WithArmy(int soldiers) => state =>
        state with { Army = new(soldiers, soldiers * state.Bet) };

    /// <summary>For <c>Place</c>.</summary>
    public static Func<GhoulmarchState, GhoulmarchState> InRun(int left, long won = 0) => state =>
        state with { Run = new(Total: 8, left, won), RunBet = state.Bet };

    /// <summary>For <c>Place</c>: these symbols stand in the patch. Each plain pumpkin is worth one and a half bets.</summary>
    public static Func<GhoulmarchState, GhoulmarchState> InPatch(int respins, params int[] symbols)
    {
        HeldCell[] cells = [.. symbols.Select((symbol, index) => new HeldCell(7 * index % 16, symbol, symbol == Pumpkin ? 150 : 0))];
        return state => state with { Patch = new(new(cells, NewCount: 0, respins), state.Bet) };
    }
}
