using System.Linq;

namespace Lavafall.Engine;

/// Shows all that lies below its object as one picture, at one sorting order. The picture is made once and goes wherever
/// object and camera go: for the many stones of a wall, which never change.
public sealed class StillPicture : Renderer
{
    Renderer[]? parts;

    /// In the order in which they are drawn.
    internal Renderer[] Parts => parts ??= Gather();

    public override Rect Bounds
    {
        get
        {
            Rect? all = null;
            foreach (var part in Parts) all = all?.Encapsulate(part.Bounds) ?? part.Bounds;
            return all ?? Rect.Around(Transform.Position2D, Vector2.Zero);
        }
    }

    internal override void Paint(WorldPainter painter) => painter.DrawStill(this);

    Renderer[] Gather()
    {
        var found = SceneObject.GetComponentsInChildren<Renderer>();
        found.Remove(this);
        return [.. found.OrderBy(static part => part.SortingOrder)];
    }
}
