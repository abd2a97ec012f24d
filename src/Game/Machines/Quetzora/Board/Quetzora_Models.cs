using Protocol.SlotGroup6;
using Slot.Kit;
using SlotMachine.Core.SM.Model;

namespace Slot.Machines.Quetzora;

// The records that the server's responses are converted into. Both the controller and the board read them.

/// <summary>What is played next. If free spins and the treasure are both due, the free spins come first.</summary>
public enum Quetzora_NextStep { PaidSpin, FreeSpin, Treasure }

public sealed class Quetzora_SlotConfigModel : SM_SlotConfigModel
{
    public Quetzora_SlotConfigModel(LastSpinResult last)
    {
        DefaultSymbols = last.Columns;
        FreeSpinFeature = last.RunWith(last.FreeSpinsAmount);
        NextStep = last.NextStep;
    }

    public FreeSpinRun FreeSpinFeature { get; }

    public Quetzora_NextStep NextStep { get; }
}

public sealed class Quetzora_WinDataModel(SpinResult spin) : SM_WinDataModel
{
    public LineWin[] PayLine { get; } = spin.WinLines.ToLineWins();

    public FreeSpinRun FreeSpinFeature { get; } = spin.RunWith(spin.FreeSpinAmount);

    public Quetzora_NextStep NextStep { get; } = spin.NextStep;

    /// <summary>The positions of the pyramids (scatters), from left to right.</summary>
    public int[] Pyramids { get; } = spin.ViewReels.PositionsOf(SlotConstants.SLOT_SYMBOL_SCATTER_ID);

    /// <summary>The positions of the balls on the reels.</summary>
    public int[] BonusGameWinSymbols { get; } = [.. spin.Balls.Keys];

    /// <summary>The cell of the bingo card that this spin's ball marks. Null if the spin has no ball.</summary>
    public BingoBoardValue? NewestBingoValue { get; } = spin.Balls.Count > 0 ? spin.FeatureStates.BingoBoardValue.LastOrDefault() : null;

    public int TreasureProgress { get; } = spin.FeatureStates.ProgressTreasureBonus;

    /// <summary>The bingo of this spin. Null unless it has completed a line of the card.</summary>
    public Quetzora_BingoFeatureModel? BingoFeature { get; } = spin.FeatureStates.Bingo ? new(spin) : null;
}

/// <param name="Lines">The completed lines, each as the positions of its cells on the card.</param>
/// <param name="NextCard">The numbers of the next card, row by row.</param>
/// <param name="NextStates">The marks, the ticket (the multiplier of a bingo) and the treasure progress that the next card starts with.</param>
public sealed record Quetzora_BingoFeatureModel(LargeNumber AverageBet, int TicketPrize, int[][] Lines, int[][] NextCard, FeatureStates NextStates)
{
    public Quetzora_BingoFeatureModel(SpinResult spin) : this(
        new(spin.AverageBet), spin.FeatureStates.TiketPrizeValue, spin.FeatureStates.WinBingo, spin.NewBingoBoard,
        spin.NewFeatureStates ?? throw new InvalidDataException("The response has a bingo, but is missing the state of the next card"))
    { }

    public LargeNumber Prize => AverageBet * TicketPrize;
}

internal static class BoardReading
{
    private static readonly string[] BallNames =
        [FeatureConstants.BINGO_NUMBER, FeatureConstants.BINGO_SPECIAL_NUMBER, FeatureConstants.BINGO_TREASURE_BONUS_NUMBER];

    extension(BoardState board)
    {
        public Quetzora_NextStep NextStep =>
            board.FreeSpins > 0 ? Quetzora_NextStep.FreeSpin
            : board.FeatureStates.TreasureBonus ? Quetzora_NextStep.Treasure
            : Quetzora_NextStep.PaidSpin;

        /// <summary>The numbers of the balls on the reels, by the positions of their cells.</summary>
        public Dictionary<int, int> Balls =>
            board.Features.Where(feature => BallNames.Contains(feature.Name)).ToDictionary(feature => feature.Position, feature => feature.Value);

        public SM_SymbolResultModel[][] Columns
        {
            get
            {
                var balls = board.Balls;
                return board.ViewReels.ToColumns((id, position) => new SM_SymbolResultModel(id, balls.GetValueOrDefault(position)));
            }
        }

        public FreeSpinRun RunWith(string won) => new(board.FreeSpins, board.TotalFreeSpins, new(won));
    }
}
