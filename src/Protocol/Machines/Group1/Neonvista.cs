namespace Protocol.SlotGroup1;

public sealed record Neonvista_MachineStartBonusGameData : PoolBonusStart;

public sealed record Neonvista_MachinePlayBonusGameData : PoolBonusPlay;
