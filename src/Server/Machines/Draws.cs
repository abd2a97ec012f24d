namespace Server.Machines;

/// <summary>Draws that stage an outcome on Orchardine: where the five strips stop, then the tickets of coins and of free-spin symbols.</summary>
public static class Draws
{
    public static readonly int[] Nothing = [5, 6, 17, 9, 6];

    /// <summary>One line, with a wild among its apples.</summary>
    public static readonly int[] FourApples = [28, 7, 13, 34, 29];

    /// <summary>Baskets along the top row, with wilds on reels 3 to 5.</summary>
    public static readonly int[] FiveBaskets = [0, 15, 15, 16, 5];

    /// <summary>A sign and two leaves in the top row, which bring 2, 3 and 2 spins.</summary>
    public static readonly int[] SevenFreeSpins = [4, 19, 3, 9, 6, 0, 11, 0];

    /// <summary>In the bottom row, each worth 20 units. Twelve of these fill the meter.</summary>
    public static readonly int[] FiveCoins = [1, 3, 34, 30, 23, 99, 99, 99, 99, 99];

    /// <summary>Three coins of 2 units, and a sign and two leaves that bring 2 spins each.</summary>
    public static readonly int[] CoinsAndFreeSpins = [3, 19, 3, 30, 23, 0, 0, 0, 0, 0, 0];

    /// <summary>For the wheel.</summary>
    public static readonly int[] TimesSeven = [6];
}
