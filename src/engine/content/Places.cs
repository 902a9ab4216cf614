namespace Lavafall.Engine;

/// Decides what kind of place an object of a template gets, and reads the keys that only rectangles have.
static class Places
{
    internal static readonly string[] RectKeys = ["anchors", "size", "pivot"];
    static readonly string[] marks = [.. RectKeys, nameof(Canvas), nameof(BoardCanvas)];

    /// Interface objects are rectangles: those with a canvas, those in a rectangle, and those that have its keys.
    internal static Transform New(ContentNode node, Transform? parent) =>
        parent is UIRect || Array.Exists(marks, key => node[key] != null) ? new UIRect() : new Transform();

    internal static void Put(Transform place, Vector3 at)
    {
        if (place is UIRect rect) rect.AnchoredPosition3D = at;
        else place.LocalPosition = at;
    }

    /// `anchors` is a point of the parent, [x, y], or an area of it, [left, bottom, right, top], in parts of its size.
    /// Over an area, `size` is what the rectangle is larger than it: nothing unless it is given.
    internal static bool SetAnchors(UIRect rect, ContentNode anchors)
    {
        if (SimpleValues.Numbers(anchors, 2, 4) is not { Length: not 3 } parts) return false;
        var (min, max) = (new Vector2(parts[0], parts[1]), new Vector2(parts[^2], parts[^1]));
        rect.SetAnchors(min, max);
        rect.SizeDelta = new(min.X == max.X ? rect.SizeDelta.X : 0, min.Y == max.Y ? rect.SizeDelta.Y : 0);
        return true;
    }
}
