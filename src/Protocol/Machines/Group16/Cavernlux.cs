namespace Protocol.SlotGroup16;

public sealed record Cavernlux_MachinePlayMiniGameData : BaseMachineDataPlayBonus
{
    public SpinResult SpinResult { get; init; } = new();
}

public static class Cavernlux_Constants
{
    public const int BONUS_SYMBOL_ID = 2;

    /// <summary>The multipliers that are painted on the stalactites, for paid spins and for free spins.</summary>
    public static readonly int[] PaintedMultipliers = [1, 2, 3, 4, 6], PaintedFreeMultipliers = [2, 4, 6, 8, 12];

    public const string ANIM_WIN_SYMBOL_NAME = "Win", ANIM_WIN_FAST_SYMBOL_NAME = "Win_fast", ANIM_BREAK_SYMBOL_NAME = "Win2";
}
