namespace Slot.Core;

public class FileStorage(ISerializationProvider serializationProvider, IFileProvider baseFileProvider) : IFileStorage
{
    private readonly ISerializationProvider format = serializationProvider ?? throw new ArgumentNullException(nameof(serializationProvider));
    private readonly IFileProvider files = baseFileProvider ?? throw new ArgumentNullException(nameof(baseFileProvider));

    public bool Delete(string fileName) => files.Delete(fileName);

    public bool Exists(string fileName) => files.Exists(fileName);

    public string GetFilePath(string fileName) => files.GetFilePath(fileName);

    public void Save<T>(T data, string fileName) => files.Write(format.Serialize(data), fileName);

    public void SaveEncrypted<T>(T data, string fileName) => files.Write(format.SerializeEncrypted(data), fileName);

    public T? Load<T>(string fileName) => format.Deserialize<T>(files.Read(fileName));

    public T? LoadEncrypted<T>(string fileName) => format.DeserializeEncrypted<T>(files.Read(fileName));

    public async Flow SaveAsync<T>(T data, string fileName) => await files.WriteAsync(await format.SerializeAsync(data), fileName);

    public async Flow SaveEncryptedAsync<T>(T data, string fileName) => await files.WriteAsync(await format.SerializeEncryptedAsync(data), fileName);

    public async Flow<T?> LoadAsync<T>(string fileName) => await format.DeserializeAsync<T>(await files.ReadAsync(fileName));

    public async Flow<T?> LoadEncryptedAsync<T>(string fileName) => await format.DeserializeEncryptedAsync<T>(await files.ReadAsync(fileName));
}
