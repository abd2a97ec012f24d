namespace Slot.Lobby;

public enum ENoftificationId { None, LottoBonus, RandomDice, Gifts, Offline1D, Offline7D, Offline30D }
