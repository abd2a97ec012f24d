namespace Server.Players;

/// <summary>Saves a share of each paid stake. The house gives it, on top of the machines' return.</summary>
internal static class PiggyBank
{
    private const long Capacity = 20_000_000, SharePercent = 1;

    public static void Feed(Player player, long stake) => player.PiggyBank = Math.Min(Capacity, player.PiggyBank + stake * SharePercent / 100);

    public static KittyBank Of(Player player) => new() { kittyBank = player.PiggyBank, isMaxedOut = player.PiggyBank >= Capacity };
}
