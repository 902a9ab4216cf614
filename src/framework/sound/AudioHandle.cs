namespace Orvane;

/// Stands for one sound that is playing. To stop, pause or resume it, raise the sound channels with the handle.
public readonly struct AudioHandle(int value, Audio? audio) : IEquatable<AudioHandle>
{
    public static readonly AudioHandle invalid = new(-1, null);

    public readonly int value = value;
    public readonly Audio? audio = audio;

    // They change nothing: only the sound service reaches the sound, through its channels.
    public void Pause() { }
    public void Resume() { }
    public void Stop() { }
    public void Finish() { }

    public bool Equals(AudioHandle other) => value == other.value && ReferenceEquals(audio, other.audio);
    public override bool Equals(object? other) => other is AudioHandle handle && Equals(handle);
    public override int GetHashCode() => value;

    public static bool operator ==(AudioHandle a, AudioHandle b) => a.Equals(b);
    public static bool operator !=(AudioHandle a, AudioHandle b) => !a.Equals(b);
}
