namespace Slot.Core;

/// <summary>A part of the save file. Every service on the stage that is one is loaded at start-up, and saved when it has changed.</summary>
public interface ISaveable
{
    string SaveKey { get; }

    /// <summary>Set by the part, cleared when it is safely on the disk.</summary>
    bool DataChanged { get; set; }

    /// <summary>The record to store: its public fields and properties, under their own names.</summary>
    object GetData();

    /// <summary>Takes the record from its JSON text, and throws if that is broken. The empty text asks for the defaults.</summary>
    void SetData(string data);

    void OnAllDataLoaded() { }
}
