using Protocol.SlotGroup14;
using Server.Machines.Group14;
using Server.Machines.Rules;
using static Protocol.SlotGroup14.SlotConstants;

namespace Playtesting;

/// <summary>Conditions for staging steps on Ghoulmarch.</summary>
public static class GhoulmarchOutcomes
{
    /// <summary>Matches a paid or free spin without a win, a new feature or a soldier.</summary>
    public static Predicate<Trial> Blank { get; } = Shows();

    /// <summary>Matches a spin in which two or more symbols win, without a celebration, a new feature or a soldier.</summary>
    public static Predicate<Trial> Ways { get; } = step => Outcomes.Wins(3, below: 10)(step)
        && step.Outcome.State.Board.CountOf(Soldier) == 0 && step.Outcome.State.Board.CountOf(Ghoul) < 2
        && step.Data<SlotGroup_MachineDataSpin>().SpinResult is { WinLines.Length: >= 2, BonusGameCompleted: false };

    /// <summary>Matches a spin that wins free spins: with three ghouls or more on a paid spin, or two on a free one.</summary>
    public static Predicate<Trial> Ghouls { get; } = step =>
        step.Outcome.State is GhoulmarchState { Patch: null, Run.HasSpinsLeft: true } state && state.Board.CountOf(Ghoul) is var ghouls
        && (state.Run.Played == 0 ? ghouls >= 3 : ghouls == 2);

    /// <summary>Matches a spin that opens the bonus game with at least eight pumpkins on the reels.</summary>
    public static Predicate<Trial> Pumpkins { get; } = step =>
        step.Outcome.State is GhoulmarchState { Patch: not null } state && state.Board.CountOf(Pumpkin) >= 8 && state.Board.CountOf(Ghoul) < 2;

    /// <summary>Matches a spin on which the complete army starts a feature: respins if <paramref name="startsRespins"/>, else free spins.</summary>
    public static Predicate<Trial> Marches(bool startsRespins) => step =>
        step.Outcome.State is GhoulmarchState { Army.Steps: < 10 } state && state.Board.CountOf(Soldier) > 0 && (state.Patch != null) == startsRespins
        && (state.Patch != null || state.Run.HasSpinsLeft);

    /// <summary>Matches a spin without a win or a new feature that shows this many soldiers.</summary>
    public static Predicate<Trial> Shows(int soldiers = 0) => step => step.BetsWon == 0
        && step.Outcome.State is GhoulmarchState { Patch: null } state && state.Board.CountOf(Soldier) == soldiers && state.Board.CountOf(Ghoul) < 2;

    /// <summary>Matches a respin after which this many pumpkins are held.</summary>
    public static Predicate<Trial> Holds(int pumpkins) => step => step.Data<BonusMachineData>().StickyData.Length == pumpkins;

    /// <summary>Returns a state change for <c>Staging.Place</c>: this many soldiers have gathered, all at the current bet.</summary>
    public static Func<GhoulmarchState, GhoulmarchState> WithArmy(int soldiers) => state =>
        state with { Army = new(soldiers, soldiers * state.Bet) };

    /// <summary>Returns a state change for <c>Staging.Place</c>: a run of eight free spins has this many left.</summary>
    public static Func<GhoulmarchState, GhoulmarchState> InRun(int left, long won = 0) => state =>
        state with { Run = new(Total: 8, left, won), RunBet = state.Bet };

    /// <summary>Returns a state change for <c>Staging.Place</c>: these symbols are held for a respin. Each plain pumpkin is worth 1.5 bets.</summary>
    public static Func<GhoulmarchState, GhoulmarchState> InPatch(int respins, params int[] symbols)
    {
        HeldCell[] cells = [.. symbols.Select((symbol, index) => new HeldCell(7 * index % 16, symbol, symbol == Pumpkin ? 150 : 0))];
        return state => state with { Patch = new(new(cells, NewCount: 0, respins), state.Bet) };
    }
}
