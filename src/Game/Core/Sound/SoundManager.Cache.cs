using System.Reflection;

namespace Slot.Core;

// A sound-define class has the inner classes AudioClip and SoundSO, whose string constants are addresses.
public sealed partial class SoundManager
{
    private readonly HashSet<Type> preloaded = [];
    private readonly HashSet<string> cached = [];
    private readonly Dictionary<string, PlaybackAttribute> playbacks = [];

    /// <summary>
    /// Makes the sounds of a class ready to be played at once. One that cannot be loaded is logged, and stays silent. Those with a label of
    /// their own are ready as soon as somebody has loaded that.
    /// </summary>
    public Flow PreLoadSound(Type soundDefineClass)
    {
        preloaded.Add(soundDefineClass);
        foreach (var constant in soundDefineClass.GetNestedType("SoundSO")?.GetFields() ?? [])
            if (constant.GetCustomAttribute<PlaybackAttribute>() is { } playback && constant.GetRawConstantValue() is string address)
                playbacks[address] = playback;
        string[] setApart = [.. GroupsOf(soundDefineClass).SelectMany(AddressesAttribute.SetApartIn)];
        cached.UnionWith(setApart);
        return Flow.All([.. AddressesOf(soundDefineClass).Except(setApart).Select(Cache)]);

        async Flow Cache(string address)
        {
            if (await Load(address) != null && preloaded.Contains(soundDefineClass))
                cached.Add(address);
        }
    }

    /// <summary>Releases the sounds of a class, except those that another preloaded class lists too, such as the shared click sounds.</summary>
    public async Flow ClearCacheSound(Type? soundDefineClass)
    {
        if (soundDefineClass == null)
            return;
        preloaded.Remove(soundDefineClass);
        string[] unwanted = [.. AddressesOf(soundDefineClass).Except(preloaded.SelectMany(AddressesOf))];
        cached.ExceptWith(unwanted);
        await ContentBundleModule.ContentBundleManager.I.ClearMemoryCache(clearDisk: false, unwanted);
    }

    private static IEnumerable<string> AddressesOf(Type soundDefineClass) => GroupsOf(soundDefineClass).SelectMany(AddressesAttribute.ConstantsOf);

    private static IEnumerable<Type> GroupsOf(Type soundDefineClass) =>
        soundDefineClass.GetNestedTypes().Where(group => group.Name is "AudioClip" or "SoundSO");

    /// <summary>The clip is looked up at each play, so that a machine's own version of a common sound is used while the machine is open.</summary>
    private SoundClip? Cached(string address) => cached.Contains(address) && Content.TryGet<SoundClip>(address, out var clip) ? clip : null;

    /// <summary>Without settings of its own, music goes on under a popup that pauses the game, as the music does with which a machine is entered.</summary>
    private SoundSO CachedSoundSO(string address) =>
        playbacks.GetValueOrDefault(address)?.ApplyTo(Cached(address)) ?? new(Cached(address)) { ignoreListenerPause = true };
}
