using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <summary>Encrypts and decrypts texts, with a key that is created on this computer when it is first needed.</summary>
internal sealed class Vault(KeyFile keyFile)
{
    private const int NonceSize = 12, TagSize = 16;

    /// <summary>The key, or null until it has been used. A key that has decrypted a text is intact, so it can restore a damaged key file.</summary>
    private byte[]? provenKey;

    public string Encrypt(string secret)
    {
        byte[] plain = Encoding.UTF8.GetBytes(secret), nonce = RandomNumberGenerator.GetBytes(NonceSize);
        byte[] cipher = new byte[plain.Length], tag = new byte[TagSize];
        using var aes = new AesGcm(provenKey ??= ReadOrMakeKey(), TagSize);
        aes.Encrypt(nonce, plain, cipher, tag);
        return Convert.ToBase64String([.. nonce, .. tag, .. cipher]);
    }

    /// <summary>Returns the decrypted text, or null if it was tampered with or if its key is lost.</summary>
    public string? Decrypt(string encrypted)
    {
        if ((provenKey ?? keyFile.Read()) is not { } key || TryDecrypt(encrypted, key) is not { } secret)
            return null;
        if (provenKey == null)
            RepairFiles(provenKey = key);
        return secret;
    }

    private static string? TryDecrypt(string encrypted, byte[] key)
    {
        try
        {
            var bytes = Convert.FromBase64String(encrypted).AsSpan();
            if (bytes.Length < NonceSize + TagSize)
                return null;
            byte[] plain = new byte[bytes.Length - NonceSize - TagSize];
            using var aes = new AesGcm(key, TagSize);
            aes.Decrypt(bytes[..NonceSize], bytes[(NonceSize + TagSize)..], bytes.Slice(NonceSize, TagSize), plain);
            return Encoding.UTF8.GetString(plain);
        }
        catch (Exception error) when (error is FormatException or CryptographicException)
        {
            return null;
        }
    }

    private byte[] ReadOrMakeKey()
    {
        byte[] key = keyFile.Read() ?? RandomNumberGenerator.GetBytes(KeyFile.KeySize);
        keyFile.Store(key);
        return key;
    }

    /// <summary>Rewrites a key file that is damaged or missing. A failure is only logged, since one of the two files is enough.</summary>
    private void RepairFiles(byte[] key)
    {
        try
        {
            keyFile.Store(key);
        }
        catch (Exception error) when (SafeFile.IsDiskTrouble(error))
        {
            Log.Error($"Cannot repair the key files: {error.Message}");
        }
    }
}
