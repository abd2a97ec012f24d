using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Asks the sound systems of Linux whether they take sound. Elsewhere a driver that runs finds new cards by itself.</summary>
internal static unsafe class SoundSystems
{
    private const string Alsa = "libasound.so.2";

    /// <summary>
    /// Names the driver that would reach a card if it were started now. This waits for a sound server that is just starting. ALSA is asked
    /// only where it is in use: else the game would take the card from a server that is away for a moment.
    /// </summary>
    public static string? FindDriver(string? present) =>
        PulseTakesSound() ? "pulseaudio" : present == "alsa" && AlsaTakesSound() ? "alsa" : null;

    /// <summary>Silences the sound system's own error lines. Without a card it prints eight, which <see cref="Speaker.WhySilent"/> sums up.</summary>
    public static void HushAlsa()
    {
        var set = (delegate* unmanaged<delegate* unmanaged<void>, int>)Find(Alsa, "snd_lib_error_set_handler");
        if (set != null)
            set(&Ignore);

        [UnmanagedCallersOnly]
        static void Ignore()
        { }
    }

    /// <summary>PipeWire speaks this language, too.</summary>
    private static bool PulseTakesSound()
    {
        const int Playing = 1;
        const string Library = "libpulse-simple.so.0";
        var open = (delegate* unmanaged<byte*, byte*, int, byte*, byte*, PulseFormat*, void*, void*, int*, nint>)Find(Library, "pa_simple_new");
        var close = (delegate* unmanaged<nint, void>)Find(Library, "pa_simple_free");
        if (open == null || close == null)
            return false;
        var format = new PulseFormat { Samples = 3, Rate = Mixer.Rate, Channels = 2 }; // 16 bits
        nint sound;
        fixed (byte* name = "Game"u8)
            sound = open(null, name, Playing, null, name, &format, null, null, null);
        if (sound != 0)
            close(sound);
        return sound != 0;
    }

    private static bool AlsaTakesSound()
    {
        const int Playing = 0, WithoutWaiting = 1;
        var open = (delegate* unmanaged<nint*, byte*, int, int, int>)Find(Alsa, "snd_pcm_open");
        var close = (delegate* unmanaged<nint, int>)Find(Alsa, "snd_pcm_close");
        if (open == null || close == null)
            return false;
        nint sound;
        fixed (byte* name = "default"u8)
            if (open(&sound, name, Playing, WithoutWaiting) < 0)
                return false;
        _ = close(sound);
        return true;
    }

    private static nint Find(string library, string function) =>
        NativeLibrary.TryLoad(library, out nint loaded) && NativeLibrary.TryGetExport(loaded, function, out nint address) ? address : 0;

    private struct PulseFormat
    {
        public int Samples;
        public uint Rate;
        public byte Channels;
    }
}
