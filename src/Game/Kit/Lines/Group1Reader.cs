/*
 * Translates the server's answers into the models of the board and keeps no state. Config serves
 * the start of a machine and Result each spin; both pass the faces through Columns, which turns
 * rows into reels, and read the meter through Progress and the run through FreeSpins. A position
 * counts row by row from the top left, so on five reels position 7 is row 1, reel 2, both counted
 * from 0.
 */
using Libs.NExtensions.NTools.NHelpers;
using Protocol.SlotGroup1;
using SlotMachine.Core.SM.Model;
using SlotMachine.Core.SM.SO.Settings;
using static Protocol.SlotGroup1.FeatureConstants;

namespace Slot.Kit;

/// <summary>Turns the answers of the server's first group of machines into what a <see cref="LineBoard"/> takes.</summary>
public static class Group1Reader
{
    public static IEnumerable<SM_PayLine> PayLines(SlotGroup1_MachineDataStart start) =>
        start.PayLines.Select(line => new SM_PayLine(line.Id, line.PayLinePos, line.Color.HtmlToColor()));

    public static LineConfigModel Config(LastSpinResult last) => new()
    {
        DefaultSymbols = Columns(last.ViewReels, []),
        BonusGameProgress = Progress(last.FeatureStates),
        FreeSpinFeature = FreeSpins(last, null),
    };

    /// <param name="valueFeature">The machine's name for the features that bring free spins.</param>
    public static SM_SlotResultModel Result(SpinResult spin, string valueFeature)
    {
        // Read once and used twice: Columns gives each coin's value to its cell, and the win model
        // lists the same coins for their flights. The order goes by reel, so on five reels
        // position 7 (reel 2) comes before position 3 (reel 3).
        var coins = BonusSymbols(spin);
        return new(Columns(spin.ViewReels, coins), new LineWinDataModel
        {
            PayLine = [.. spin.WinLines.Select(line => new LineWinModel { Id = line.payLine, SymbolsMatched = line.Icons })],
            FreeSpinFeature = FreeSpins(spin, ValueSymbols(spin.Features, valueFeature)),
            BonusFeature = new()
            {
                BonusGameCompleted = spin.BonusGameCompleted,
                BonusGameWinSymbols = coins,
                BonusGameProgress = Progress(spin.FeatureStates),
            },
        });
    }

    /// <summary>
    /// Null when the answer has no features at all, but an empty list when none of them matches;
    /// the win show takes both as nothing to tell.
    /// </summary>
    public static List<FreeSpinWinSymbolModel>? ValueSymbols(Feature[]? features, string valueFeature) =>
        features?.Where(feature => feature.TargetType == valueFeature)
            .Select(feature => new FreeSpinWinSymbolModel { WinFreeSpinPosition = feature.TriggerId, Value = new(feature.Value) })
            .ToList();

    /// <summary>Fails if the meter or one of its values is missing.</summary>
    public static BonusGameProgressModel Progress(FeatureState[] states)
    {
        var values = states.First(state => state.FeatureType == FEATURE_TARGET_TYPE_PROGRESSIVE_FEATURE).Values;
        return new()
        {
            ProgressSize = Named(FEATURE_STATE_VALUE_PROGRESS_SIZE),
            CurrentProgress = Named(FEATURE_STATE_VALUE_PROGRESS),
            PrizePool = Named(FEATURE_STATE_VALUE_PRIZE_POOL),
        };

        LargeNumber Named(string name) => values.First(value => value.Name == name).Value;
    }

    /// <summary>
    /// Config passes null for the symbols. Missing held positions become an empty list, so readers
    /// can loop over them unchecked.
    /// </summary>
    private static FreeSpinFeatureModel FreeSpins(BoardState state, List<FreeSpinWinSymbolModel>? symbols) => new()
    {
        CurrentFreeSpin = state.FreeSpins,
        TotalFreeSpin = state.TotalFreeSpins,
        FreeSpinAmount = state.FreeSpinAmount,
        RestoredIconsIndexes = [.. state.RestoredIconsIndexes ?? []],
        WinFreeSpinSymbols = symbols,
    };

    /// <summary>Reel by reel, top row first.</summary>
    private static List<MiniGameWinSymbolModel> BonusSymbols(SpinResult spin) =>
    [
        .. from feature in spin.Features ?? []
           where feature.TargetType == FEATURE_TARGET_TYPE_PROGRESSIVE_FEATURE
           orderby feature.TriggerId % spin.ViewReels[0].Length, feature.TriggerId
           select new MiniGameWinSymbolModel { BonusBonusGamePosition = feature.TriggerId, Value = new(feature.Value) },
    ];

    private static SM_SymbolResultModel[][] Columns(int[][] rows, List<MiniGameWinSymbolModel> coins)
    {
        // The first row sets the number of reels, so there must be at least one row, and none may
        // be shorter than the first.
        int reels = rows[0].Length;
        return [.. Enumerable.Range(0, reels).Select(reel => rows.Select((row, r) => Cell(row[reel], r * reels + reel)).ToArray())];

        // A position without a coin gets 0; if two coins share a position, the first one counts.
        SM_SymbolResultModel Cell(int id, int position) => new(id, coins.Find(coin => coin.BonusBonusGamePosition == position)?.Value ?? 0);
    }
}
