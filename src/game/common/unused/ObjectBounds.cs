/*
 * Measures objects by the boxes of their renderers or colliders, and uses these boxes to lay items
 * out in rows. The named methods only choose the component type; the generic GetBounds collects
 * the parts and merges their boxes, taking each from `boxOf` or, without one, from BoxOf.
 * DistributeObjects measures the items, places them one by one and then moves them all together.
 */
namespace Orvane.SceneFlow;

// How large things are, and things in rows.
public static partial class ObjectUtils
{
    /// Boxes smaller than this count as none yet.
    const float NoSize = 1e-10f;

    public static Bounds GetRendererBounds(SceneObject source, bool includeInactive = false) =>
        GetBounds<Renderer>(source, includeInactive);
    public static Bounds GetColliderBounds(SceneObject source, bool includeInactive = false) =>
        GetBounds<Collider>(source, includeInactive);
    public static Bounds GetCollider2DBounds(SceneObject source, bool includeInactive = false) =>
        GetBounds<Collider>(source, includeInactive);

    /// Around all components of a kind on the object and below it. Without any: an empty box at the origin.
    public static Bounds GetBounds<T>(SceneObject source, bool includeInactive = false, Func<T, Bounds>? boxOf = null)
        where T : EngineComponent
    {
        boxOf ??= BoxOf;
        var all = default(Bounds);
        foreach (var part in source.GetComponentsInChildren<T>(includeInactive))
            if (includeInactive || part.Enabled)
                all = all.Size.LengthSquared() < NoSize ? boxOf(part) : all.Encapsulate(boxOf(part));
        return all;
    }

    public static Bounds GetBounds<T>(bool includeInactive, Func<T, Bounds>? boxOf,
        params ReadOnlySpan<SceneObject?> sources) where T : EngineComponent
    {
        // Null until the first source that exists, so that the origin isn't drawn into the result.
        Bounds? all = null;
        foreach (var source in sources)
            if (source != null)
            {
                var box = GetBounds(source, includeInactive, boxOf);
                all = all?.Encapsulate(box) ?? box;
            }
        return all ?? default;
    }

    public static Bounds GetBounds(List<Vector3> points) => UtilEx.BoundsFromCorners([.. points]);

    /// Lays the items out in rows, from the left and upwards, with the whole block in the middle of the parent.
    public static void DistributeObjects<T>(List<T> items, Transform parent, Vector2 spacing, float minRowWidth)
        where T : EngineComponent
    {
        var width = 0f;
        foreach (var item in items) width += GetRendererBounds(item.SceneObject, true).Size.X + spacing.X;
        // Widths and gaps that add up to 16 give rows of 4, unless `minRowWidth` is larger.
        var rowWidth = Math.Max(minRowWidth, MathF.Sqrt(width));

        var (corner, rowHeight) = (Vector3.Zero, 0f);
        foreach (var item in items)
        {
            var box = GetRendererBounds(item.SceneObject, true);
            var itemWidth = box.Size.X + spacing.X;
            if (corner.X + itemWidth > rowWidth)
            {
                corner = new(0, corner.Y + rowHeight + spacing.Y, 0);
                rowHeight = 0;
            }
            // Moves the lowest corner of the item's box to the free place, wherever its own
            // position lies within the box.
            item.Transform.Position += corner - box.Min;
            rowHeight = Math.Max(rowHeight, box.Size.Y);
            corner.X += itemWidth;
        }

        // Measures what is drawn on and below the parent, so the items have to hang there already
        // and be placed before this.
        var toMiddle = parent.Position - GetRendererBounds(parent.SceneObject).Center;
        foreach (var item in items) item.Transform.Position += toMiddle;
    }

    /// <summary>
    /// Other kinds of components get an empty box, so they need a `boxOf` of their own.
    /// </summary>
    static Bounds BoxOf(EngineComponent component) => component switch
    {
        Collider collider => collider.Bounds,
        Renderer renderer => renderer.Bounds,
        _ => default,
    };
}
