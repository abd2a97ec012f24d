namespace Engine;

/// <summary>A sequence of value changes, callbacks and markers at fixed times, in seconds. Unlike a flow, it can be paused and can jump.</summary>
public sealed class Timeline(Clock clock) : Behaviour
{
    private readonly List<Track> tracks = [];
    private readonly List<(float Time, Action Call)> calls = [];
    private readonly Dictionary<string, float> markers = [];
    private Flow? playing;
    private int nextCall, jumps;

    private readonly record struct Track(float Start, float Seconds, Action<float> At, Curve Ease)
    {
        public float End => Start + Seconds;

        public void Show(float time) => At(Ease(time >= End ? 1 : time <= Start ? 0 : (time - Start) / Seconds));
    }

    public Clock Clock => clock;

    public float Time { get; private set; }

    public float Length { get; private set; }

    public bool IsPaused { get; private set; }

    /// <summary>Adds a track that changes a value. Where tracks of the same value overlap, the one that starts later wins.</summary>
    public Timeline Move(float start, float seconds, float from, float to, Action<float> set, Curve? ease = null)
    {
        var track = new Track(start, seconds, t => set(float.Lerp(from, to, t)), ease ?? Ease.Usual);
        tracks.Insert(tracks.FindLastIndex(it => it.Start <= start) + 1, track);
        return Reach(track.End);
    }

    /// <summary>Adds a callback for when playback passes a time, but not when a jump skips it. It may itself pause the timeline or jump.</summary>
    public Timeline Call(float time, Action call)
    {
        calls.Insert(calls.FindLastIndex(it => it.Time <= time) + 1, (time, call));
        return Reach(time);
    }

    public Timeline Mark(float time, string name)
    {
        markers.Add(name, time);
        return Reach(time);
    }

    /// <summary>Plays the timeline from its start, and cancels an earlier playback. Skipping the flow plays the rest immediately.</summary>
    public Flow Play()
    {
        playing?.Cancel();
        IsPaused = false;
        JumpTo(0);
        return playing = PlayOn();
    }

    public void Pause() => IsPaused = true;

    public void Resume() => IsPaused = false;

    public void JumpTo(string marker) =>
        JumpTo(markers.TryGetValue(marker, out float time) ? time : throw new ArgumentException($"The timeline has no marker \"{marker}\""));

    /// <summary>Jumps to a time in seconds and shows its state, even while the timeline is paused or not playing.</summary>
    public void JumpTo(float time)
    {
        Time = Math.Clamp(time, 0, Length);
        nextCall = calls.FindLastIndex(it => it.Time < Time) + 1;
        jumps++;

        // Tracks that start later show their start value. Of those that move the same value, the earliest is set last, and so wins.
        for (int i = tracks.Count - 1; i >= 0 && tracks[i].Start > Time; i--)
            tracks[i].Show(Time);
        ShowTracks(since: 0);
    }

    private Timeline Reach(float time)
    {
        Length = MathF.Max(Length, time);
        return this;
    }

    private async Flow PlayOn()
    {
        Advance(0);
        while (IsPaused || Time < Length || nextCall < calls.Count)
            Advance(await new Wait(this, static () => true) { IsSkippable = true } ? clock.Delta : Length);
    }

    private void Advance(float seconds)
    {
        float end = MathF.Min(Time + seconds, Length);
        for (int before = jumps; !IsPaused && jumps == before && this.Exists;)
        {
            bool isCallDue = nextCall < calls.Count && calls[nextCall].Time <= end;
            float since = Time;
            Time = isCallDue ? calls[nextCall].Time : end;
            ShowTracks(since);
            if (!isCallDue)
                return;
            calls[nextCall++].Call();
        }
    }

    private void ShowTracks(float since)
    {
        foreach (var track in tracks)
            if (track.Start <= Time && track.End >= since)
                track.Show(Time);
    }
}
