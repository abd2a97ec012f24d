using System.Security.Cryptography;

namespace Slot.Tests.Core;

public sealed class StorageTests : GameTest
{
    private static readonly Note Sample = new("plain words", 3);

    [Theory]
    [InlineData(SerializationProviderType.EngineJson)]
    [InlineData(SerializationProviderType.LibraryJson)]
    public void SavedFile_CanBeLoadedAfterRestart(SerializationProviderType format)
    {
        FileLoader.Save(Sample, "Assets/Data/open.json", DataPath.Default, format);
        Headless.Finish(FileLoader.SaveEncryptedAsync(Sample, "closed.json", format: format));
        Assert.DoesNotContain(Sample.Words, File.ReadAllText(Path.Combine(Game.Folder, "closed.json")));

        Game.Reopen();
        Assert.Equal(Sample, Headless.Finish(FileLoader.LoadAsync<Note>("Data/open.json", format: format)));
        Assert.Equal(Sample, FileLoader.LoadEncrypted<Note>("closed.json", format: format));
        FileLoader.Delete("closed.json");
        Assert.Throws<FileNotFoundException>(() => FileLoader.Load<Note>("closed.json"));
    }

    [Fact]
    public void AesTextKey_UsesFirstSixteenBytes()
    {
        string encrypted = AESUtils.EncryptAES("words", "0123456789abcdef-one");
        Assert.Equal("words", AESUtils.DecryptAES(encrypted, "0123456789abcdef-two"));
        Assert.Throws<ArgumentException>(() => AESUtils.EncryptAES("words", ""));
        Assert.Throws<FormatException>(() => AESUtils.DecryptAES("*", "key"));
        Assert.Throws<CryptographicException>(() => AESUtils.DecryptAES("AAAA", "key"));
    }

    private sealed record Note(string Words, int Count);
}
