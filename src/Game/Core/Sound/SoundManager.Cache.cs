using System.Reflection;

namespace Slot.Core;

// A sound-define class has the inner classes AudioClip and SoundSO, whose string constants are addresses. What is played by its address is
// looked up at each play: all that a loaded label holds can be heard, and a machine's own version of a common sound while it is open.
public sealed partial class SoundManager
{
    private readonly HashSet<Type> preloaded = [];
    private readonly Dictionary<string, PlaybackAttribute> playbacks = [];

    /// <summary>
    /// Loads the sounds of a class, and keeps them until that is cleared. One that cannot be loaded is logged, and stays silent. Those with a
    /// label of their own are ready as soon as somebody has loaded that.
    /// </summary>
    public Flow PreLoadSound(Type soundDefineClass)
    {
        preloaded.Add(soundDefineClass);
        foreach (var constant in soundDefineClass.GetNestedType("SoundSO")?.GetFields() ?? [])
            if (constant.GetCustomAttribute<PlaybackAttribute>() is { } playback && constant.GetRawConstantValue() is string address)
                playbacks[address] = playback;
        var setApart = GroupsOf(soundDefineClass).SelectMany(AddressesAttribute.SetApartIn);
        return Flow.All([.. AddressesOf(soundDefineClass).Except(setApart).Select(Load)]);
    }

    /// <summary>Releases the sounds of a class, except those that another preloaded class lists too, such as the shared click sounds.</summary>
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

    /// <summary>A play for which nobody has loaded the label would stay silent, and nobody would notice: so it is reported.</summary>
    private static SoundClip? Cached(string address)
    {
        if (!Content.TryGet<SoundClip>(address, out var clip))
            Stage.ReportOnce($"No loaded bundle has the sound \"{address}\"");
        return clip;
    }

    /// <summary>Without settings of its own, music goes on under a popup that pauses the game, as the music does with which a machine is entered.</summary>
    private SoundSO CachedSoundSO(string address) =>
        playbacks.GetValueOrDefault(address)?.ApplyTo(Cached(address)) ?? new(Cached(address)) { ignoreListenerPause = true };
}
