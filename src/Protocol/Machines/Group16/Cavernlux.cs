namespace Protocol.SlotGroup16;

public sealed record Cavernlux_MachinePlayMiniGameData : BaseMachineDataPlayBonus
{
    public SpinResult SpinResult { get; init; } = new();
}

public static class Cavernlux_Constants
{
    public const int BONUS_SYMBOL_ID = 2;

    public const string ANIM_WIN_SYMBOL_NAME = "Win", ANIM_WIN_FAST_SYMBOL_NAME = "Win_fast", ANIM_BREAK_SYMBOL_NAME = "Win2";
}
