namespace Slot.Core;

// Music and effects each have two volume levels, in decibels: one for the player's switch, and a "child" level that the game fades. Fanfares also
// duck the music; if the music's child level is lowered too, only the lower of the two counts.
public sealed partial class SoundManager : ISaveable
{
    public const string BGM_VOLUME_KEY = "BGMVolume", BGM_CHILD_VOLUME_KEY = "BGMChildVolume";
    public const string SFX_VOLUME_KEY = "SFXVolume", SFX_CHILD_VOLUME_KEY = "SFXChildVolume";

    private const string MuteKey = "BGMMute", FanfareKey = "BGMFanfare", IdleKey = "BGMIdle";
    private const float Softest = 0.0001f;

    private readonly Dictionary<string, float> levels = [];
    private SaveData saveData = new();
    private Flow? bgmFade, sfxFade;

    public Signal<bool> OnBGMStatusChanged { get; } = new();

    public Signal<bool> OnSFXStatusChanged { get; } = new();

    public string SaveKey => "SoundManager";

    public bool DataChanged { get; set; }

    public bool BGMStatus
    {
        get => saveData.bgmStatus;
        set => Switch(ref saveData.bgmStatus, value, OnBGMStatusChanged);
    }

    public bool SFXStatus
    {
        get => saveData.sfxStatus;
        set => Switch(ref saveData.sfxStatus, value, OnSFXStatusChanged);
    }

    /// <summary>Fades the music to this volume (1 is full) within this many seconds of real time.</summary>
    public void SetBGMMixerVolume(float vol, float fadeTime = 0) => Restart(ref bgmFade, () => Fade(BGM_CHILD_VOLUME_KEY, vol, fadeTime));

    public void SetSFXMixerVolume(float vol, float fadeTime = 0) => Restart(ref sfxFade, () => Fade(SFX_CHILD_VOLUME_KEY, vol, fadeTime));

    /// <summary>Mutes the music until the returned handle is disposed. Also fades out a fanfare that is still playing.</summary>
    public IDisposable MuteBGM()
    {
        FadeFanfares();
        SetLevel(MuteKey, ToDecibels(0));
        return new Scope(() => SetLevel(MuteKey, ToDecibels(1)));
    }

    public object GetData() => saveData;

    public void SetData(string data)
    {
        saveData = SaveManager.Read<SaveData>(data);
        UpdateVolume();
    }

    private static float ToDecibels(float level) => 20 * MathF.Log10(Math.Clamp(level, Softest, 1));

    private void Switch(ref bool status, bool value, Signal<bool> changed)
    {
        if (status == value)
            return;
        status = value;
        UpdateVolume();
        changed.Raise(value);
        DataChanged = true;
    }

    private void UpdateVolume()
    {
        SetLevel(BGM_VOLUME_KEY, ToDecibels(BGMStatus ? 1 : 0));
        SetLevel(SFX_VOLUME_KEY, ToDecibels(SFXStatus ? 1 : 0));
    }

    private async Flow Fade(string key, float level, float seconds)
    {
        float from = levels.GetValueOrDefault(key), to = ToDecibels(level);
        if (seconds > 0)
            await RealSeconds(seconds).Animate(t => SetLevel(key, float.Lerp(from, to, t)), Ease.OutCubic); // or a fade-in would start too softly
        else
            SetLevel(key, to);
    }

    private void SetLevel(string key, float decibels)
    {
        levels[key] = decibels;
        float underFanfares = SFXStatus ? Gain(FanfareKey) : 1; // with the effects off, no fanfare is heard
        Stage.Mixer.Music.Volume = Gain(BGM_VOLUME_KEY) * MathF.Min(Gain(BGM_CHILD_VOLUME_KEY), underFanfares) * Gain(MuteKey) * Gain(IdleKey);
        Stage.Mixer.Effects.Volume = Gain(SFX_VOLUME_KEY) * Gain(SFX_CHILD_VOLUME_KEY);
    }

    private float Gain(string key) => MathF.Pow(10, levels.GetValueOrDefault(key) / 20);

    public sealed class SaveData
    {
        public bool bgmStatus = true, sfxStatus = true;
    }
}
