namespace Lavafall.Engine.Animation;

/// What a skeleton is playing. Tracks are laid over each other, the highest on top; one track plays one animation at a
/// time and fades from each to the next.
public sealed class AnimationState(SkeletonData data)
{
    readonly List<TrackPlayer> tracks = [];

    public SkeletonData Data { get; } = data;

    /// For all tracks; 0 stands still.
    public float TimeScale { get; set; } = 1;

    /// Of any track.
    public event Action<TrackEntry>? Completed;
    public event Action<TrackEntry, string>? EventRaised;

    /// Replaces what the track plays, and what was queued there. An unknown name is an error.
    public TrackEntry SetAnimation(int track, string name, bool loop, float? mixTime = null)
    {
        var clip = Data.Bound(name);
        var entry = new TrackEntry(track, clip, loop, mixTime ?? clip.Clip.Mix);
        Track(track).Replace(entry);
        return entry;
    }

    /// Plays after the current one and all that is queued: at its end, or at the end of its present round.
    public TrackEntry AddAnimation(int track, string name, bool loop, float? mixTime = null)
    {
        var clip = Data.Bound(name);
        return Add(new(track, clip, loop, mixTime ?? clip.Clip.Mix));
    }

    /// Fades the track out, back to the tracks below it or to the resting figure.
    public TrackEntry SetEmptyAnimation(int track, float mixTime = 0.1f)
    {
        var entry = new TrackEntry(track, null, false, mixTime);
        Track(track).Replace(entry);
        return entry;
    }

    public TrackEntry AddEmptyAnimation(int track, float mixTime = 0.1f) => Add(new(track, null, false, mixTime));

    public TrackEntry? Current(int track) => track < tracks.Count ? tracks[track].Current : null;

    /// Stops everything at once, without completing it.
    public void ClearTracks()
    {
        foreach (var track in tracks) track.Clear();
    }

    public void ClearTrack(int track)
    {
        if (track < tracks.Count) tracks[track].Clear();
    }

    public void Update(float seconds)
    {
        seconds *= TimeScale;
        for (var i = 0; i < tracks.Count; i++) tracks[i].Advance(seconds, this);
    }

    /// Brings the skeleton into the pose of this moment.
    public void Apply(Skeleton skeleton)
    {
        var pose = skeleton.Pose;
        pose.Fill(BonePose.Rest);
        foreach (var track in tracks) track.Apply(pose);
        skeleton.Arrange();
    }

    internal void Complete(TrackEntry entry)
    {
        entry.Complete();
        Completed?.Invoke(entry);
    }

    internal void Raise(TrackEntry entry, string name)
    {
        entry.Raise(name);
        EventRaised?.Invoke(entry, name);
    }

    TrackEntry Add(TrackEntry entry)
    {
        var player = Track(entry.Track);
        if (player.Current == null) player.Replace(entry);
        else player.Queue.Enqueue(entry);
        return entry;
    }

    TrackPlayer Track(int index)
    {
        if (index is < 0 or > 31) throw new ArgumentOutOfRangeException(nameof(index), index, "Tracks go from 0 to 31.");
        while (tracks.Count <= index) tracks.Add(new(Data.Bones, tracks.Count == 0));
        return tracks[index];
    }
}
