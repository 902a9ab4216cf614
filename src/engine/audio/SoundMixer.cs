using System.Runtime.InteropServices;

namespace Lavafall.Engine.Sound;

/// All that sounds at the moment. The game steps it once a frame with unscaled time.
/// Without loudspeakers, or when told to be silent, everything runs and ends just the same.
public sealed class SoundMixer : IDisposable
{
    /// Tunes that stay decoded: the current one, and the one it fades from.
    const int TunesKept = 2;

    readonly SoundDevice? device;
    readonly List<Voice> voices = [];
    readonly List<Voice> playing = [];
    readonly Dictionary<SoundClip, Repetition> repetitions = [];
    readonly List<SoundClip> tunes = [];
    readonly List<Voice> hushed = [];
    double now;

    SoundMixer(SoundDevice? device, string? problem)
    {
        this.device = device;
        Problem = problem;
    }

    /// Plays through the machine's default device, or silently when there is none.
    public static SoundMixer Open()
    {
        var device = SoundDevice.TryOpen(out var problem);
        return new SoundMixer(device, problem);
    }

    /// For tests and for games played faster than time.
    public static SoundMixer Silent() => new(null, null);

    public bool HasDevice => device != null;
    /// Why there is no sound, for the log.
    public string? Problem { get; }

    /// For who measures what is heard.
    internal IReadOnlyList<Voice> Playing => playing;

    public Voice CreateVoice()
    {
        var voice = new Voice(this);
        voices.Add(voice);
        return voice;
    }

    public void Step(double seconds)
    {
        now += seconds;
        for (var i = playing.Count - 1; i >= 0; i--)
        {
            var voice = playing[i];
            voice.Step(seconds);
            if (!voice.IsPlaying && !voice.IsFadingAway) playing.RemoveAt(i);
        }
    }

    /// Whatever sounds now waits until `GoOn`. What starts meanwhile is heard.
    internal void Hush()
    {
        foreach (var voice in playing)
            if (voice.IsPlaying) hushed.Add(voice);
        foreach (var voice in hushed) voice.Pause();
    }

    internal void GoOn()
    {
        foreach (var voice in hushed) voice.Resume();
        hushed.Clear();
    }

    public void Dispose()
    {
        foreach (var voice in voices) voice.ReleaseStream();
        voices.Clear();
        playing.Clear();
        device?.Dispose();
    }

    /// Takes a starting voice in, and tells whether it is heard, and with which share of its volume and pitch.
    internal bool Admit(Voice voice, out (float Volume, float Pitch) share)
    {
        var clip = voice.Clip!;
        var copies = 0;
        foreach (var other in playing)
            if (other != voice && other.IsPlaying && other.IsAudible && other.Clip == clip)
                copies++;
        Continue(voice);
        share = (1, 1);
        ref var repetition = ref CollectionsMarshal.GetValueRefOrAddDefault(repetitions, clip, out _);
        if (!repetition.Allows(clip, copies, now)) return false;
        share = repetition.Next(copies, now, varies: clip.Kind == SoundKind.Effect && !voice.Loop);
        if (clip.IsTune && device != null) KeepDecoded(clip);
        return true;
    }

    internal void Continue(Voice voice)
    {
        if (!playing.Contains(voice)) playing.Add(voice);
    }

    internal SoundStream CreateStream() => device!.CreateStream();

    internal void Remove(Voice voice)
    {
        voices.Remove(voice);
        playing.Remove(voice);
        hushed.Remove(voice);
    }

    void KeepDecoded(SoundClip tune)
    {
        tunes.Remove(tune);
        tunes.Add(tune);
        for (var i = 0; tunes.Count > TunesKept && i < tunes.Count; i++)
        {
            if (IsInUse(tunes[i])) continue;
            tunes[i].Forget();
            tunes.RemoveAt(i--);
        }
    }

    bool IsInUse(SoundClip clip)
    {
        foreach (var voice in voices)
            if (voice.Clip == clip && (voice.IsPlaying || voice.IsPaused))
                return true;
        return false;
    }
}
