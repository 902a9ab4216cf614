namespace Lavafall;

/// Turns a figure's head and eyes to a place, whatever else it does. How far they go stands in two clips, which are read
/// by direction instead of time: 0 is behind it or below, 1 straight on, 2 ahead or above. A figure without them looks on.
sealed class Gaze(SkeletalAnimation figure)
{
    const int SideTrack = 4, HeightTrack = 5;
    const string Side = "gaze-side", Height = "gaze-height";
    const float Straight = 1, Haste = 11, Least = 0.004f;

    AnimationState? state;
    TrackEntry? side, height;
    Vector2 now;

    /// From its eyes to what it looks at, in the world. Nothing: straight on.
    internal Vector2? Way { get; set; }

    internal void Follow()
    {
        var goal = Way is { } way ? Vector2.Normalize(way) : default;
        if (figure.Transform.ToWorld.M11 < 0) goal.X = -goal.X;
        if (Vector2.DistanceSquared(goal, now) < Least * Least) return;
        now = Vector2.Lerp(now, goal, 1 - MathF.Exp(-Haste * Time.Delta));
        if (state != figure.AnimationState) Begin();
        if (side != null) side.Time = Straight + now.X;
        if (height != null) height.Time = Straight + now.Y;
    }

    /// The figure may have been made anew.
    void Begin()
    {
        state = figure.AnimationState;
        (side, height) = (Play(SideTrack, Side), Play(HeightTrack, Height));
    }

    TrackEntry? Play(int track, string clip)
    {
        if (state == null || figure.Asset.Data.FindAnimation(clip) == null) return null;
        var entry = state.SetAnimation(track, clip, loop: false);
        entry.TimeScale = 0;
        return entry;
    }
}
