using System.Reflection;

namespace Slot.Core;

// A sound-define class has the inner classes AudioClip and SoundSO, whose string constants are addresses. The clip of an address is looked up at each
// play, so every sound of a loaded label can be played. While a machine is open, its own version of a common sound is used.
public sealed partial class SoundManager
{
    private readonly HashSet<Type> preloaded = [];
    private readonly Dictionary<string, PlaybackAttribute> playbacks = [];

    /// <summary>
    /// Loads the sounds whose addresses are constants of this class, and keeps them until <see cref="ClearCacheSound"/>. A sound that cannot be
    /// loaded stays silent. A constant with its own <see cref="AddressesAttribute"/> is left out: its sound is loaded with the label named there.
    /// </summary>
    public Flow PreLoadSound(Type soundDefineClass)
    {
        preloaded.Add(soundDefineClass);
        foreach (var constant in soundDefineClass.GetNestedType("SoundSO")?.GetFields() ?? [])
            if (constant.GetCustomAttribute<PlaybackAttribute>() is { } playback && constant.GetRawConstantValue() is string address)
                playbacks[address] = playback;
        var setApart = GroupsOf(soundDefineClass).SelectMany(AddressesAttribute.ConstantsWithOwnLabel);
        return Flow.All([.. AddressesOf(soundDefineClass).Except(setApart).Select(Load)]);
    }

    /// <summary>Releases the sounds of a sound-define class, except those that another preloaded class contains. Does nothing for null.</summary>
    public async Flow ClearCacheSound(Type? soundDefineClass)
    {
        if (soundDefineClass == null)
            return;
        preloaded.Remove(soundDefineClass);
        var unwanted = AddressesOf(soundDefineClass).Except(preloaded.SelectMany(AddressesOf));
        await ContentBundleModule.ContentBundleManager.I.ClearMemoryCache(clearDisk: false, unwanted);
    }

    private static IEnumerable<string> AddressesOf(Type soundDefineClass) => GroupsOf(soundDefineClass).SelectMany(AddressesAttribute.ConstantsOf);

    private static IEnumerable<Type> GroupsOf(Type soundDefineClass) =>
        soundDefineClass.GetNestedTypes().Where(group => group.Name is "AudioClip" or "SoundSO");

    /// <summary>Returns the loaded clip of an address. If no loaded bundle contains it, returns null and reports that once.</summary>
    private static SoundClip? Cached(string address)
    {
        if (!Content.TryGet<SoundClip>(address, out var clip))
            Stage.ReportOnce($"No loaded bundle contains the sound \"{address}\"");
        return clip;
    }

    /// <summary>Returns an address's sound with its <see cref="PlaybackAttribute"/>. Without one, the sound continues during a pause.</summary>
    private SoundSO CachedSoundSO(string address) =>
        playbacks.GetValueOrDefault(address)?.ApplyTo(Cached(address)) ?? new(Cached(address)) { ignoreListenerPause = true };
}
