namespace Lavafall;

/// Who waits looks at the nearest danger that he can see, and is afraid when it is close. When it comes close, he starts.
/// It changes nothing but his looks.
public sealed class FigureFear : GameComponent
{
    const float TimeBetweenLooks = 0.15f, TimeBetweenStarts = 5, TimeToGaze = 0.6f, EyeHeight = 2, Sight = 5, Near = 3.6f;
    const int GazeTrack = 1;

    [Designer] SkeletalAnimation figure;
    [Designer] LayerMask danger;
    /// It hides the danger.
    [Designer] LayerMask cover;
    /// What he shows while he waits; animations whose names begin so.
    [Designer] string[] waiting = ["idle"];

    readonly List<Collider> found = [];
    FigureFace face;
    float nextLook, nextStart, nextGaze;
    bool isAfraid;
    string gaze = "";

    protected override void OnCreated()
    {
        face = Need<FigureFace>();
        nextStart = Time.Now + TimeBetweenStarts / 2;      // what is there from the start is no surprise
    }

    protected override void Tick()
    {
        if (Time.Now < nextLook) return;
        nextLook = Time.Now + TimeBetweenLooks;
        var way = IsWaiting() ? WayToDanger() : null;
        var wasAfraid = isAfraid;
        isAfraid = way is { } there && there.Length() < Near;
        face.Mood = isAfraid ? "afraid" : "";
        if (isAfraid && !wasAfraid && Time.Now >= nextStart)
        {
            nextStart = Time.Now + TimeBetweenStarts;
            face.Show("alert");
        }
        Gaze(way is { } seen ? Direction(seen) : "");
    }

    bool IsWaiting()
    {
        foreach (var name in waiting)
            if (figure.AnimationName.StartsWith(name, StringComparison.Ordinal)) return true;
        return false;
    }

    /// From his eyes; nothing when he sees none.
    Vector2? WayToDanger()
    {
        var eyes = Transform.Position2D + new Vector2(0, EyeHeight);
        Physics.OverlapCircle(eyes, Sight, danger, found);
        Vector2? nearest = null;
        var distance = Sight;
        foreach (var one in found)
        {
            var place = one.Transform.Position2D;
            if (Vector2.Distance(eyes, place) is var length && length >= distance
                || Physics.Linecast(eyes, place, cover, out _)) continue;
            (nearest, distance) = (place - eyes, length);
        }
        return nearest;
    }

    string Direction(Vector2 way)
    {
        if (MathF.Abs(way.Y) > MathF.Abs(way.X) * 0.8f) return way.Y > 0 ? "look-up" : "look-down";
        return way.X > 0 == figure.Transform.ToWorld.M11 > 0 ? "look-at" : "look-back";
    }

    /// Only head and eyes, over whatever else he does.
    void Gaze(string clip)
    {
        if (clip == gaze || clip != "" && Time.Now < nextGaze) return;
        gaze = clip;
        nextGaze = Time.Now + TimeToGaze;
        if (clip == "") figure.AnimationState!.SetEmptyAnimation(GazeTrack, 0.2f);
        else figure.AnimationState!.SetAnimation(GazeTrack, clip, loop: true);
    }
}
