using Protocol.SlotGroup2;
using Server.Machines.Rules;
using static Protocol.SlotGroup2.Sandreign_Constants;
using static Protocol.SlotGroup2.Sandreign_FeatureState;

namespace Server.Machines.Group2;

public sealed partial class Sandreign
{
    private const int NoBoost = -1;

    protected override object DescribeEntry(SandreignState state) => new SlotGroup2_MachineDataStart
    {
        LastSpinResult = Describe<LastSpinResult>(state, state.Multiplier) with { WinAmount = state.LastWin.ToString() },
        PayLines = Reels.PayLines(),
    };

    protected override object DescribeBonus(SandreignState state) => new MiniGameCore2_MachineDataStart
    {
        Machine = Describe<MiniGameCore2_StartGameData>(state.Tomb!, CoinsOf(state.Tomb!, state)) with
        {
            FreeSpin = state.Tomb!.RespinsLeft,
            GrandPool = GrandOf(state).Total.ToString(),
        },
    };

    /// <param name="multiplier">The multiplier of the respins that the spin starts or belongs to, or 0 if there are none.</param>
    /// <param name="prize">The coins that the respins pay if this spin ends them, otherwise 0.</param>
    private SlotGroup2_MachineDataSpin DescribeSpin(
        SandreignState after, SymbolWin[] wins, int multiplier, CellPrize[] discs, long prize = 0) => new()
        {
            SpinResult = Describe<SpinResult>(after, multiplier) with
            {
                TotalBet = after.Bet,
                WinAmount = after.LastWin,
                WinLines = Reels.WinLines(wins, after.Board, after.Bet),
                FreeSpinAmount = prize,
                EffBoostIndex = BoostedReel(after.Board),
                Features = Array.ConvertAll(discs, disc => new Feature
                {
                    TriggerId = disc.Position, Value = disc.Value.ToString(), TargetType = FEATURE_TARGET_TYPE_SANDREIGN_RESPIN_FEATURE,
                }),
            },
        };

    /// <summary>Returns the reel that stops late, since only its key decides whether the bonus game is won. -1 if there is none.</summary>
    private int BoostedReel(int[] board) =>
        keyReels[..^1].All(reel => Reels.CellsOfReels[reel].Any(cell => board[cell] == SpecialSymbolID)) ? keyReels[^1] : NoBoost;

    /// <param name="landed">The game after the respin, with the values that the cells have before the urns change them.</param>
    private MiniGameCore2_PlayMachineData DescribeRespin(HoldAndSpinGame landed, List<UrnPower> powers, long win) => new()
    {
        SpinResult = Describe<MiniGameCore2_SpinResult>(landed, win) with
        {
            FreeSpins = landed.RespinsLeft,
            IsGetGrandPrize = landed.IsFull(Model.Tomb),
            ModifyData = [.. powers.Select(Describe)],
        },
    };

    private SandreignMini_ModifyDataResult Describe(UrnPower power) => new()
    {
        Position = power.Position,
        Type = power.Type.ToString(),
        AffectedData =
        [
            .. power.Moves.Select(move => new SandreignMini_AffectDataResult
            {
                FromPosition = move.From, ToPosition = move.To, NewMultiply = (float)move.NewValue / Model.Unit,
            }),
        ],
    };

    private T Describe<T>(HoldAndSpinGame tomb, long win) where T : HoldAndSpinBoard, new() => new()
    {
        WinAmount = win.ToString(),
        ViewReels = tomb.Rows(Model.Tomb),
        StickyData = Array.ConvertAll(tomb.Cells, cell => new MiniGameCore2_CoinGrabStickyDataResult
        {
            Position = cell.Position, Id = cell.Symbol, Multiply = (LargeNumber)cell.Value / Model.Unit,
        }),
    };

    private T Describe<T>(SandreignState state, int multiplier) where T : BoardState, new() => new()
    {
        ViewReels = Reels.Rows(state.Board),
        FlagFreeSpin = multiplier > 0,
        RespinMultiply = multiplier,
        BonusGameCompleted = state.Tomb != null,
        FeatureStates =
        [
            new()
            {
                FeatureType = FEATURE_STATE_GRANDPOOL,
                Values =
                [
                    new() { Name = FEATURE_VALUE_GRAND_VALUE, Value = GrandOf(state).Prize },
                    new() { Name = FEATURE_VALUE_GRAND_BONUS, Value = state.Pool },
                ],
            },
        ],
    };
}
