namespace Libs.NExtensions.NTools.NHelpers;

/// <summary>A dictionary that can be stored as two lists.</summary>
public class NSerializedDictionary<K, V> : Dictionary<K, V> where K : notnull
{
    public List<K> keyData { get; } = [];

    public List<V> valueData { get; } = [];

    public void OnBeforeSerialize()
    {
        keyData.Clear();
        valueData.Clear();
        keyData.AddRange(Keys);
        valueData.AddRange(Values);
    }

    /// <summary>A key that comes twice keeps its later value; what one list has more than the other is dropped.</summary>
    public void OnAfterDeserialize()
    {
        Clear();
        foreach (var (key, value) in keyData.Zip(valueData))
            this[key] = value;
    }
}
