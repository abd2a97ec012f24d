namespace Engine;

/// <summary>Has bundles as files on this computer: those that ship with the game, or those that were downloaded.</summary>
public interface IBundleSource
{
    /// <summary>The path of a label's bundle, or null if it is not here. Asked on the game's thread, which it must not keep waiting.</summary>
    Task<string?> Find(string label);

    /// <summary>For a source that makes a bundle when it is first asked for: how far that has come, from 0 to 1.</summary>
    float ProgressOf(string label) => 1;

    /// <summary>Hears that the file which it named for a label cannot be read.</summary>
    void Reject(string label, string why) { }
}
