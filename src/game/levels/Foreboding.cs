namespace Orvane.SceneFlow;

/// The beat before a board is given up: all is lost, nothing moves any more, and those who stand there begin to understand. The eye
/// comes a little nearer. Where something still comes, it was only a fright.
sealed class Foreboding
{
    const float Nearer = 0.03f, SecondsToCome = 2.5f, SecondsToGo = 0.6f;

    /// From the middle of the view: what lies at its sides, and may still be touched, isn't cut off.
    static readonly Vector2 farthest = new(0, 6);

    Vector2 place;
    float way;

    /// In each frame, with the place of what is lost as long as it seems so.
    internal void Follow(Vector2? lost)
    {
        if (Camera.Main is not { } camera) return;
        if (lost is { } seen)
        {
            var eye = camera.Transform.Position2D;
            place = eye + Vector2.Clamp(seen - eye, -farthest, farthest);
            Spectacle.Mourn(seen);
        }
        var next = Math.Clamp01(way + (lost != null ? Time.Delta / SecondsToCome : -Time.Delta / SecondsToGo));
        if (next == way) return;
        way = next;
        camera.Lean(place, Nearer * Math.LerpSmooth(0, 1, way));
    }

    internal void End()
    {
        if (way > 0) Camera.Main?.Lean(place, way = 0);
    }
}
