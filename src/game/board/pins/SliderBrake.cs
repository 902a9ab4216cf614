namespace Lavafall;

/// Keeps a slider from pressing anybody into a floor or a wall: it waits at whoever can't get out of its way, and goes on when
/// he has gone. Over the dead it comes down: they lie flat, though their bodies still stand.
sealed class SliderBrake(SceneObject slide)
{
    /// Nobody is in the way of less.
    const float NoStep = 0.0001f;

    /// Who only touches it stands on it or beside it.
    const float Touch = 0.05f;

    /// So little room behind him is none.
    const float Slack = 0.15f;

    readonly List<BoxCollider> parts = slide.GetComponents<BoxCollider>();
    readonly List<RayHit> hits = [];

    /// As much of the step as there is room for.
    internal Vector2 Shorten(Vector2 step)
    {
        var length = step.Length();
        if (length < NoStep) return step;
        var way = step / length;
        var room = length;
        foreach (var part in parts)
        {
            var middle = part.Transform.TransformPoint(part.Offset);
            // A mirrored one turns the other way.
            var toEnd = part.Transform.TransformPoint(part.Offset + new Vector2(part.Size.X / 2, 0)) - middle;
            var toTop = part.Transform.TransformPoint(part.Offset + new Vector2(0, part.Size.Y / 2)) - middle;
            Physics.BoxcastAll(middle, 2 * new Vector2(toEnd.Length() - Touch, toTop.Length() - Touch), MathF.Atan2(toEnd.Y, toEnd.X) * Angles.ToDegrees,
                way, length + Touch, Layers.Mask("Player", "Enemy", "Die"), hits);
            foreach (var hit in hits)
            {
                if (hit.Collider.IsTrigger || !IsStuck(hit.Collider.Bounds, middle, way)) continue;
                if (hit.SceneObject.Layer != Layers.Index("Die")) room = Math.Clamp(hit.Distance - Touch, 0, room);
                else if (way.Y < 0) foreach (var one in parts) one.Ignore(hit.Collider);
            }
        }
        return room < length ? way * room : step;
    }

    /// He is ahead, and right behind him is what doesn't give way.
    static bool IsStuck(Rect body, Vector2 middle, Vector2 way)
    {
        var reach = (MathF.Abs(way.X) * body.Width + MathF.Abs(way.Y) * body.Height) / 2;
        return Vector2.Dot(body.Center - middle, way) > 0
            && Physics.FindObstacle(body.Center, way, reach + Slack, Layers.Mask("Ground", "Pin"), out _);
    }
}
