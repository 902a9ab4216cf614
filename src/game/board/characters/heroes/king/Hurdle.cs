namespace Lavafall;

/// A loose stone in the king's way, low enough for a hop. His feet pass it: it doesn't roll away below them, and he doesn't ride
/// on it.
sealed class Hurdle(Collider feet)
{
    /// He hops so far before he is there, to either side.
    const float Ahead = 1.5f;

    /// What lies lower fills a pit, and carries him.
    const float SameFloor = 0.3f;

    /// What is wider is a bridge, and carries him as well.
    const float Widest = 2.2f;

    Collider? stone;

    /// False for what he has to jump over, or climbs: a step, a pin. `isNew` is the moment to hop.
    internal bool Take(Collider thing, out bool isNew)
    {
        isNew = thing != stone;
        if (!isNew) return true;
        if (thing.SceneObject.Layer != BoardLayers.Stone || thing.Body is not { Type: BodyType.Dynamic }
            || thing.Bounds.Width > Widest || thing.Bounds.Min.Y < feet.Bounds.Min.Y - SameFloor) return false;
        Leave();
        stone = thing;
        feet.Ignore(thing);
        return true;
    }

    /// From then on it may push him again.
    internal void LeaveWhenPassed()
    {
        if (stone.Alive() is { Bounds: var one } && feet.Bounds is var own && (own.Min.X > one.Max.X + Ahead || own.Max.X < one.Min.X - Ahead)) Leave();
    }

    void Leave()
    {
        if (stone.Alive() is { } one) feet.Ignore(one, on: false);
        stone = null;
    }
}
