using System.Security.Cryptography;

namespace Server.Accounts;

/// <summary>A hash reads "rounds.salt.hash". Making or checking one is slow on purpose: do it outside a transaction.</summary>
internal static class Passwords
{
    public const int Shortest = 8;

    private const int Rounds = 210_000, SaltLength = 16, HashLength = 32;

    public static string Hash(string password)
    {
        byte[] salt = RandomNumberGenerator.GetBytes(SaltLength);
        return $"{Rounds}.{Convert.ToHexString(salt)}.{Convert.ToHexString(Derive(password, salt, Rounds))}";
    }

    public static bool Matches(string password, string? stored) =>
        stored?.Split('.') is [var rounds, var salt, var hash]
        && CryptographicOperations.FixedTimeEquals(Derive(password, Convert.FromHexString(salt), int.Parse(rounds)), Convert.FromHexString(hash));

    private static byte[] Derive(string password, byte[] salt, int rounds) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, rounds, HashAlgorithmName.SHA512, HashLength);
}
