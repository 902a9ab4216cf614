namespace Lavafall.Engine.Animation;

/// One track: the entry that plays, those that wait, and the fade from the pose before. A fade starts from the pose
/// as it was last shown, so that replacing an animation in the middle of a fade never jumps.
sealed class TrackPlayer(IReadOnlyList<Bone> bones, bool isLowest)
{
    /// What a hand holds.
    const string Held = "weapon";

    // What this track has made of each bone, and whether it moved it at all.
    BonePose[] shown = new BonePose[bones.Count], before = new BonePose[bones.Count];
    bool[] moved = new bool[bones.Count], movedBefore = new bool[bones.Count];
    // How far the fade turns each bone.
    readonly float[] turns = new float[bones.Count];
    bool wasShown;
    float fade = 1;

    public TrackEntry? Current { get; private set; }
    public Queue<TrackEntry> Queue { get; } = new();

    public void Replace(TrackEntry entry)
    {
        Queue.Clear();
        Start(entry);
    }

    public void Clear()
    {
        Queue.Clear();
        (Current, wasShown, fade) = (null, false, 1);
    }

    void Start(TrackEntry entry)
    {
        if (wasShown)
        {
            (before, shown) = (shown, before);
            (movedBefore, moved) = (moved, movedBefore);
            wasShown = false;
            fade = 0;
        }
        else if (Current == null)
        {
            // Nothing to fade from, except that a higher track begins with what the lower ones show.
            Array.Clear(movedBefore);
            fade = isLowest ? 1 : 0;
        }
        else if (fade < 1) fade = 0;
        if (entry.MixTime <= 0) fade = 1;
        entry.Timeline = new(0);
        Current = entry;
    }

    public void Advance(float seconds, AnimationState state)
    {
        while (Current is { } entry)
        {
            var remaining = seconds * entry.TimeScale;
            if (fade < 1) fade = Math.Min(1, fade + remaining / entry.MixTime);
            var passed = Passed.Nothing;
            while (ReferenceEquals(Current, entry)
                && (passed = entry.Timeline.Next(entry.Length, entry.Loop, entry.Clip?.Cues, ref remaining))
                    != Passed.Nothing)
            {
                if (passed == Passed.Cue)
                {
                    state.Raise(entry, entry.Clip!.Cues[entry.Timeline.LastCue].Name);
                    continue;
                }
                state.Complete(entry);
                if (ReferenceEquals(Current, entry) && Queue.Count > 0) break;
            }
            if (!ReferenceEquals(Current, entry)) return;      // a callback started something else
            if (passed != Passed.End && !entry.IsComplete) return;
            if (!Queue.TryDequeue(out var next))
            {
                if (entry.Clip == null) Clear();
                return;
            }
            Start(next);
            seconds = entry.TimeScale > 0 ? remaining / entry.TimeScale : 0;
        }
    }

    public void Apply(Span<BonePose> pose)
    {
        if (Current is not { } entry) return;
        var time = entry.Timeline.Time;
        var motions = entry.Bound?.Motions;
        for (var i = 0; i < pose.Length; i++)
        {
            var motion = motions?[i];
            turns[i] = 0;
            moved[i] = motion != null || fade < 1 && movedBefore[i];
            if (!moved[i]) continue;
            var target = pose[i];
            if (entry.Clip is { Adds: true }) motion?.Add(ref target, time);
            else motion?.Move(ref target, time);
            if (fade < 1)
            {
                ref var from = ref movedBefore[i] ? ref before[i] : ref pose[i];
                turns[i] = BonePose.ShortWay(target.Angle - from.Angle);
                target = BonePose.Blend(from, target, fade);
                if (bones[i].Name == Held) target.Angle = from.Angle + TurnWithItsArm(i) * fade;
            }
            pose[i] = shown[i] = target;
        }
        wasShown = true;
    }

    /// The shorter way as it is seen: while an arm rises, a fork would sweep through the floor.
    float TurnWithItsArm(int held)
    {
        var carried = 0f;
        for (var bone = bones[held].Parent; bone >= 0; bone = bones[bone].Parent) carried += turns[bone];
        return BonePose.ShortWay(carried + turns[held]) - carried;
    }
}
