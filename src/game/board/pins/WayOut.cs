namespace Lavafall;

/// What stands or lies where a pin comes out: it slides past, and throws nobody about. Only another pin stops it.
sealed class WayOut
{
    /// It drags along also what is so close to its way.
    const float Wider = 0.4f;

    readonly List<RayHit> hits = [];

    /// From the end of the shaft at the knob, so far in its direction.
    internal void Clear(BoxCollider shaft, Vector2 toKnob, float length)
    {
        var middle = shaft.Transform.Position2D + toKnob * (shaft.Size.X + length) / 2;
        Physics.BoxcastAll(middle, new(length, shaft.Size.Y + Wider), MathF.Atan2(toKnob.Y, toKnob.X) * Angles.ToDegrees, toKnob, 0,
            Layers.Mask("Player", "Enemy", "Collie", "Stone", "Ball"), hits);
        hits.RemoveAll(static hit => hit.Collider.IsTrigger);
        foreach (var hit in hits) shaft.Ignore(hit.Collider);
    }

    /// It has to slide back in.
    internal void Close(BoxCollider shaft)
    {
        foreach (var hit in hits) if (hit.Collider.Alive() is { } passed) shaft.Ignore(passed, on: false);
        hits.Clear();
    }
}
