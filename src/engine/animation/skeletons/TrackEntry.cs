namespace Lavafall.Engine.Animation;

/// One animation that was started on a track. It completes when it ends, and at the end of each round of a loop.
/// One that was replaced before its end never completes.
public sealed class TrackEntry
{
    internal Timeline Timeline;

    internal TrackEntry(int track, BoundClip? clip, bool loop, float mix) =>
        (Track, Bound, Loop, MixTime) = (track, clip, loop, mix);

    internal BoundClip? Bound { get; }

    public int Track { get; }

    /// Nothing for an "empty" animation, which only fades out what was there.
    public SkeletonClip? Clip => Bound?.Clip;
    public string Name => Bound?.Name ?? "";
    public bool Loop { get; set; }

    /// Seconds in which it takes over from the animation before it.
    public float MixTime { get; }

    /// Of this entry alone; the skeleton has one for all its tracks.
    public float TimeScale { get; set; } = 1;

    /// Seconds since the start of this round.
    public float Time
    {
        get => Timeline.Time;
        set => Timeline.Seek(value, Clip?.Cues);
    }
    public float Length => Clip?.Length ?? MixTime;
    public bool IsComplete => Timeline.IsOver;

    public event Action<TrackEntry>? Completed;

    /// A named event of the clip, such as "hit" or "step".
    public event Action<TrackEntry, string>? EventRaised;

    internal void Complete() => Completed?.Invoke(this);
    internal void Raise(string name) => EventRaised?.Invoke(this, name);
}
