namespace Orvane.SceneFlow;

/// The beat before a board is given up: all is lost, nothing moves any more, and those who stand there begin to understand. The eye
/// comes a little nearer. Where something still comes, it was only a fright. Once that is out of the question, a ring closes around what is
/// lost or can't be overcome.
sealed class Foreboding(SceneObject stage)
{
    const string Mark = "lost_mark";
    const float Nearer = 0.03f, SecondsToCome = 2.5f, SecondsToGo = 0.6f;

    /// From the middle of the view: what lies at its sides, and may still be touched, isn't cut off.
    static readonly Vector2 farthest = new(0, 6);

    SceneObject? ringed, ring;
    Vector2 place, offset;
    float way;

    /// In each frame, with what is lost as long as it seems so, or is certain.
    internal void Follow(SceneObject? lost, bool isCertain)
    {
        if (Camera.Main is not { } camera) return;
        // It stays while the eye goes there.
        var toRing = isCertain ? lost ?? ringed : null;
        if (toRing != ringed) Ring(toRing);
        if (lost != null)
        {
            var (eye, seen) = (camera.Transform.Position2D, lost.Transform.Position2D);
            place = eye + Vector2.Clamp(seen - eye, -farthest, farthest);
            Spectacle.Mourn(seen);
            if (ring != null) ring.Transform.Position = new(seen + offset, 0);
        }
        var next = Math.Clamp01(way + (lost != null ? Time.Delta / SecondsToCome : -Time.Delta / SecondsToGo));
        if (next == way) return;
        way = next;
        camera.Lean(place, Nearer * Math.LerpSmooth(0, 1, way));
    }

    void Ring(SceneObject? thing)
    {
        ring.Alive()?.Destroy();
        (ringed, ring) = (thing, null);
        if (thing == null) return;
        var area = PhotoSubjects.AreaOf(thing);
        offset = area.Center - thing.Transform.Position2D;
        ring = Content.Make(Mark, stage.Transform);
        ring.Transform.LocalScale = new(MathF.Max(area.Width, area.Height));
    }

    internal void End()
    {
        if (way > 0) Camera.Main?.Lean(place, way = 0);
    }
}
