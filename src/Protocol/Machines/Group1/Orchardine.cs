namespace Protocol.SlotGroup1;

public sealed record Orchardine_MachineStartBonusGameData : PoolBonusStart;

public sealed record Orchardine_MachinePlayBonusGameData : PoolBonusPlay;
