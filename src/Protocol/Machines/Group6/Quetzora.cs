namespace Protocol.SlotGroup6;

/// <summary>The bingo card and the way to the treasure.</summary>
public sealed record FeatureStates
{
    /// <summary>What a bingo pays, in bets.</summary>
    public int TiketPrizeValue { get; init; }

    public int ProgressTreasureBonus { get; init; }

    /// <summary>The pool.</summary>
    public string PollPrize { get; init; } = "";

    /// <summary>The treasure is due.</summary>
    public bool TreasureBonus { get; init; }

    /// <summary>The marked cells.</summary>
    public BingoBoardValue[] BingoBoardValue { get; init; } = [];

    /// <summary>The lines that are complete.</summary>
    public int[][] WinBingo { get; init; } = [];

    public bool Bingo { get; init; }
}

public sealed record BingoBoardValue
{
    public string Name { get; init; } = "";
    public int Position { get; init; }
    public int Value { get; init; }
}

public sealed record QuetzoraTreasurePlayBonusResponse : BaseMachineDataPlayBonus
{
    public TreasureBonusValue[] TreasureBonusValue { get; init; } = [];
    public int TreasureTotalPick { get; init; }

    /// <summary>The picks that are made. The game ends when they reach the total.</summary>
    public int TreasurePickCurrent { get; init; }

    /// <summary>Won so far.</summary>
    public string TreasureBonusPrize { get; init; } = "";
}

public sealed record TreasureBonusValue
{
    public string Name { get; init; } = "";
    public string Value { get; init; } = "";
}
