namespace Orvane.SceneFlow;

/// The beat before a board is given up: all is lost, nothing moves any more, and those who stand there begin to understand. The eye
/// comes a little nearer. Where something still comes, it was only a fright. It grows dark only with the loss, when nobody can pull any more, but
/// for a light that closes in on what can't be overcome.
sealed class Foreboding(SceneObject stage)
{
    const string Mark = "lost_mark";
    const float Nearer = 0.03f, SecondsToCome = 2.5f, SecondsToGo = 0.6f;

    /// Of the light, for each unit of the thing's size, from the start to the end.
    const float Wide = 4, Close = 1.15f, SecondsToClose = 0.5f;

    /// From the middle of the view: what lies at its sides, and may still be touched, isn't cut off.
    static readonly Vector2 farthest = new(0, 6);

    SceneObject? lit;
    PointLight? light;
    Vector2 place, offset;
    float way;

    /// In each frame, with what is lost as long as it seems so, or is told.
    internal void Follow(SceneObject? lost, bool isTold)
    {
        if (Camera.Main is not { } camera) return;
        // It stays while the eye goes there.
        var toLight = isTold ? lost ?? lit : null;
        if (toLight != lit) Light(toLight);
        if (lost != null)
        {
            var (eye, seen) = (camera.Transform.Position2D, lost.Transform.Position2D);
            place = eye + Vector2.Clamp(seen - eye, -farthest, farthest);
            Spectacle.Mourn(seen);
            if (light != null) light.Transform.Position = new(seen + offset, 0);
        }
        var next = Math.Clamp01(way + (lost != null ? Time.Delta / SecondsToCome : -Time.Delta / SecondsToGo));
        if (next == way) return;
        way = next;
        camera.Lean(place, Nearer * Math.LerpSmooth(0, 1, way));
    }

    void Light(SceneObject? thing)
    {
        light.Alive()?.SceneObject.Destroy();
        (lit, light) = (thing, null);
        if (thing == null || !PhotoSubjects.IsSeen(thing)) return;
        var area = PhotoSubjects.AreaOf(thing);
        offset = area.Center - thing.Transform.Position2D;
        var lamp = light = Content.Make(Mark, stage.Transform).Need<PointLight>();
        var size = MathF.Max(area.Width, area.Height);
        Tween.Custom(size * Wide, size * Close, (SecondsToClose, Ease.OutSine), range => lamp.Range = range, lamp);
    }

    internal void End()
    {
        if (way > 0) Camera.Main?.Lean(place, way = 0);
    }
}
