using Protocol.Models;
using Protocol.SlotGroup6;
using Server.Machines.Rules;
using static Protocol.SlotGroup6.FeatureConstants;
using static Protocol.SlotGroup6.SlotConstants;

namespace Server.Machines.Group6;

public sealed partial class Quetzora
{
    protected override object DescribeEntry(QuetzoraState state) => new SlotGroup6_MachineDataStart
    {
        LastSpinResult = Describe<LastSpinResult>(state, state.Run.ToResume) with
        {
            WinAmount = $"{state.LastWin}",
            FreeSpinsAmount = $"{state.Run.ToResume.Won}",
        },
        JackpotPrize = new() { Mini = Model.Jackpot("MINI").Bets, Major = Model.Jackpot("MAJOR").Bets, Grand = Model.Jackpot("GRAND").Bets },
        PayLines = [.. Reels.PayLines().Select(line => new Protocol.SlotGroup6.PayLine { Id = line.Id, PayLinePos = line.PayLinePos })],
    };

    protected override object DescribeBonus(QuetzoraState state) => state.Treasure is { } treasure ? Describe(treasure) : base.DescribeBonus(state);

    /// <param name="next">The state with the new card after a bingo, or null if there was none.</param>
    private SlotGroup6_MachineDataSpin DescribeSpin(QuetzoraState after, SymbolWin[] wins, Ball? ball = null, QuetzoraState? next = null) => new()
    {
        SpinResult = Describe<SpinResult>(after, after.Run) with
        {
            WinLines = Reels.WinLines(wins, after.Board, after.Bet),
            WinAmount = $"{after.LastWin}",
            FreeSpinAmount = $"{after.Run.Won}",
            Features = ball == null ? [] : [new() { Name = NameOf(ball), Position = ball.Position, Value = after.Card.Numbers[ball.Cell] }],
            NewBingoBoard = next == null ? [] : Rows(next.Card),
            NewFeatureStates = next == null ? null : Describe(next),
        },
    };

    private T Describe<T>(QuetzoraState state, FreeRun run) where T : BoardState, new() => new()
    {
        ViewReels = Reels.Rows(state.Board),
        BingoBoard = Rows(state.Card),
        TotalBet = $"{state.Bet}",
        AverageBet = $"{(state.Card.Ticket.Steps > 0 ? AverageBetOf(state.Card) : state.Bet)}",
        FreeSpins = run.SpinsLeft,
        TotalFreeSpins = run.Total,
        FeatureStates = Describe(state),
    };

    private static FeatureStates Describe(QuetzoraState state) => new()
    {
        TiketPrizeValue = state.Card.Ticket.Steps,
        ProgressTreasureBonus = state.Steps,
        PollPrize = $"{state.Pool}",
        TreasureBonus = state.Treasure != null,
        BingoBoardValue = [.. ValuesOf(state.Card)],
        WinBingo = state.Card.FullLines,
        Bingo = state.Card.HasBingo,
    };

    /// <summary>Returns the centre and the treasure cells of the card, and then each cell that a ball has marked, the newest last.</summary>
    private static IEnumerable<BingoBoardValue> ValuesOf(Card card)
    {
        return card.TreasureCells.Select(cell => Value(BINGO_TREASURE_BONUS_NUMBER, cell))
            .Prepend(Value(BINGO_SPECIAL_NUMBER, BingoCard.Centre))
            .Concat(card.Hits.Select(cell => Value(BINGO_NUMBER, cell)));

        BingoBoardValue Value(string name, int cell) => new() { Name = name, Position = cell, Value = card.Numbers[cell] };
    }

    private QuetzoraTreasurePlayBonusResponse Describe(Treasure treasure) => new()
    {
        TreasureBonusValue = [.. treasure.Finds.Select(find => new TreasureBonusValue { Name = find.Jackpot ?? "", Value = $"{find.Value}" })],
        TreasureTotalPick = Model.Treasure.Picks,
        TreasurePickCurrent = treasure.Finds.Length,
        TreasureBonusPrize = $"{treasure.Won}",
    };

    private static int[][] Rows(Card card) => [.. card.Numbers.Chunk(BingoCard.Side)];

    private static string NameOf(Ball ball) => ball.Symbol switch
    {
        SLOT_SYMBOL_SPECIAL_BALL_ID => BINGO_SPECIAL_NUMBER,
        SLOT_SYMBOL_TREASURE_BALL_ID => BINGO_TREASURE_BONUS_NUMBER,
        _ => BINGO_NUMBER,
    };
}
