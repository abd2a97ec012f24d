using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <summary>Encrypts texts with a key that is made on this computer and lies in a file that only its owner can read.</summary>
internal sealed class Vault(string keyPath)
{
    private const int KeySize = 32, NonceSize = 12, TagSize = 16;

    private byte[] Key => field ??= ReadKey() ?? MakeKey();

    public string Seal(string secret)
    {
        byte[] plain = Encoding.UTF8.GetBytes(secret), nonce = RandomNumberGenerator.GetBytes(NonceSize);
        byte[] cipher = new byte[plain.Length], tag = new byte[TagSize];
        using var aes = new AesGcm(Key, TagSize);
        aes.Encrypt(nonce, plain, cipher, tag);
        return Convert.ToBase64String([.. nonce, .. tag, .. cipher]);
    }

    /// <summary>Null if it was tampered with, or sealed with another key.</summary>
    public string? Open(string sealedText)
    {
        try
        {
            var bytes = Convert.FromBase64String(sealedText).AsSpan();
            if (bytes.Length < NonceSize + TagSize)
                return null;
            byte[] plain = new byte[bytes.Length - NonceSize - TagSize];
            using var aes = new AesGcm(Key, TagSize);
            aes.Decrypt(bytes[..NonceSize], bytes[(NonceSize + TagSize)..], bytes.Slice(NonceSize, TagSize), plain);
            return Encoding.UTF8.GetString(plain);
        }
        catch (Exception error) when (error is FormatException or CryptographicException)
        {
            return null;
        }
    }

    private byte[]? ReadKey()
    {
        if (!File.Exists(keyPath))
            return null;
        byte[] key = File.ReadAllBytes(keyPath);
        if (key.Length == KeySize)
            return key;
        SafeFile.PutAside(keyPath, "it holds no key");
        return null;
    }

    private byte[] MakeKey()
    {
        byte[] key = RandomNumberGenerator.GetBytes(KeySize);
        SafeFile.Write(keyPath, key);
        return key;
    }
}
