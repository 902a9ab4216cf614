namespace Lavafall.Engine;

/// Shows and lets the pointer touch what is below this object only inside its rectangle.
public sealed class Mask : Component
{
    [Designer] float radius;

    /// Of the round corners, in canvas units.
    public float Radius { get => radius; set => radius = value; }

    internal UIRect Rect => (UIRect)Transform;

    /// The next mask above; known while the shown objects are gathered.
    internal Mask? Outer;

    internal bool Shows(Vector2 world)
    {
        for (var mask = this; mask is not null; mask = mask.Outer)
            if (!mask.Rect.Contains(world)) return false;
        return true;
    }
}
