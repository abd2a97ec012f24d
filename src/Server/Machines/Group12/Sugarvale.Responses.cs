using Protocol.SlotGroup12;
using Server.Machines.Rules;
using static Protocol.SlotGroup12.FeatureConstants;
using static Protocol.SlotGroup12.SlotConstants;

namespace Server.Machines.Group12;

public sealed partial class Sugarvale
{
    protected override object DescribeEntry(SugarvaleState state) => new SlotGroup12_MachineDataStart
    {
        LastSpinResult = Describe(state, state.Run.ToResume, []),
        Jackpot = new()
        {
            MiniMultiplier = Model.Jackpot(FEATURE_TYPE_MINI).Bets,
            MinorMultiplier = Model.Jackpot(FEATURE_TYPE_MINOR).Bets,
            MajorMultiplier = Model.Jackpot(FEATURE_TYPE_MAJOR).Bets,
            GrandMultiplier = Model.Jackpot(FEATURE_TYPE_GRAND).Bets,
            SuperMultiplier = Model.Jackpot(FEATURE_TYPE_SUPER).Bets,
        },
    };

    protected override object DescribeBonus(SugarvaleState state) =>
        new Sugarvale_MachineStartBonusGameData { AverageBet = state.Hunt!.Bet, BonusType = state.Hunt.Jackpot ?? "" };

    private SlotGroup12_MachineDataSpin DescribeSpin(SugarvaleState after, CellPrize[] prizes, CellPrize? whisk = null)
    {
        var features = prizes.Select(prize => Describe(NameOf(after.Board[prize.Position]), prize))
            .Concat(after.Board.PositionsOf(CHERRY_SYMBOL_ID).Select(position => Describe(FEATURE_TYPE_BONUS_SYMBOL, new(position, Value: 1))));
        if (whisk is { } won)
            features = features.Append(Describe(FEATURE_TYPE_FREE_SPIN, won));
        return new() { SpinResult = Describe(after, after.Run, [.. features]) };
    }

    private static FeatureSlot12 Describe(string name, CellPrize prize) => new() { Name = name, Position = prize.Position, Value = prize.Value };

    private string NameOf(int symbol) => Model.JackpotOf(symbol)?.Name ?? FEATURE_TYPE_PRIZE;

    private SpinResult Describe(SugarvaleState state, FreeRun run, FeatureSlot12[] features) => new()
    {
        ViewReels = Reels.Rows(state.Board),
        WinAmount = state.LastWin.ToString(),
        TotalBet = (state.Hunt?.Bet ?? state.Bet).ToString(),
        Features = features,
        FeatureStates = new()
        {
            FreeSpins = run.Left,
            TotalFreeSpins = run.Total,
            FreeSpinsAmount = run.Total == 0 && state.Hunt is { } hunt ? hunt.Won : run.Won,
            AverageBet = state.Hunt?.Bet ?? state.Meter.Mean(Model.Unit),
            ProgressBonus =
            [
                new() { Name = FEATURE_STATE_VALUE_PROGRESS_SIZE, Value = Model.Pick.Cherries },
                new() { Name = FEATURE_STATE_VALUE_PROGRESS, Value = state.Hunt == null ? state.Meter.Steps : Model.Pick.Cherries },
            ],
            BonusGame = state.Hunt != null,
            BonusGameCompleted = state.Hunt == null,
            BonusType = state.Hunt?.Jackpot ?? "",
        },
    };
}
