namespace Lavafall.Engine;

/// Which of two objects is drawn later and so lies on top: by their sorting orders, then by the scene tree.
static class DrawingOrder
{
    internal static bool IsAbove(Transform a, Transform b)
    {
        int orderA = SortingOrder(a.SceneObject), orderB = SortingOrder(b.SceneObject);
        return orderA != orderB ? orderA > orderB : IsLater(a, b);
    }

    /// A collider has the look of its own object, or else of what it is part of.
    static int SortingOrder(SceneObject node) =>
        (node.GetComponentInChildren<Renderer>() ?? node.GetComponentInParent<Renderer>())?.SortingOrder ?? 0;

    static bool IsLater(Transform a, Transform b)
    {
        int depthA = Depth(a), depthB = Depth(b);
        for (var i = depthB; i < depthA; i++) a = a.Parent!;
        for (var i = depthA; i < depthB; i++) b = b.Parent!;
        if (ReferenceEquals(a, b)) return depthA > depthB;          // what is inside the other is drawn after it
        while (!ReferenceEquals(a.Parent, b.Parent)) (a, b) = (a.Parent!, b.Parent!);
        return a.SiblingIndex > b.SiblingIndex;
    }

    static int Depth(Transform at)
    {
        var depth = 0;
        for (var above = at.Parent; above is not null; above = above.Parent) depth++;
        return depth;
    }
}
