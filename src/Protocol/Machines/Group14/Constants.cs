namespace Protocol.SlotGroup14;

public static class SlotConstants
{
    public const string GameId = "slot-14-1";

    /// <summary>A free cell of the pumpkin patch.</summary>
    public const int Empty = 0;

    /// <summary>Wild, and brings free spins.</summary>
    public const int Ghoul = 1;

    public const int Girl = 2;

    /// <summary>Joins the army that the cannon counts.</summary>
    public const int Soldier = 3;

    public const int Pumpkin = 11, MiniPumpkin = 12, MinorPumpkin = 13, MajorPumpkin = 14;
}

public static class FeatureConstants
{
    /// <summary>The first state of every answer: how many soldiers have gathered.</summary>
    public const string Army = "ARMY";

    /// <summary>What a pumpkin on the reels is worth.</summary>
    public const string PumpkinValue = "PUMPKIN";
}
