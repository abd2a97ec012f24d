using System.Text.Json;

namespace Slot.Core;

public interface IBaseDataParser
{
    void Initialize();

    /// <exception cref="JsonException">It is no array of the parser's records.</exception>
    void LoadData(JsonElement data);
}

/// <summary>The records of one key of the remote configuration. There are none while the server has sent none.</summary>
public class BaseDataParser<T> : IBaseDataParser where T : BaseSerializableData
{
    private List<T> records = [];

    /// <summary>Most keys have one record only.</summary>
    protected T? First => records.FirstOrDefault();

    public virtual void Initialize() => records = [];

    public virtual void LoadData(JsonElement data) => OnLoadComplete(records = Json.Read<List<T>>(data));

    public virtual List<T> GetAll() => records;

    protected virtual void OnLoadComplete(List<T> data) => DataCenter.Log(JsonHelper.ToJson(data) ?? "");
}
