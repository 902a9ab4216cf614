namespace Orvane;

// Walks through an object and everything below it. A depth limit of 0 is the object alone, a negative one is no limit.
public static partial class C
{
    /// At the end of the frame: the object's own operation.
    public static void Destroy(this SceneObject source) => source.Destroy();

    /// Last child first; at the end of the frame unless forced.
    public static void RemoveAllChildren(this Transform transform, bool force = false)
    {
        for (var i = transform.ChildCount - 1; i >= 0; i--)
            if (force) transform.Children[i].SceneObject.DestroyNow();
            else transform.Children[i].SceneObject.Destroy();
    }

    public static void RemoveAllChildren(this SceneObject source) => source.Transform.RemoveAllChildren();

    /// The nearest to the root, which may be the root itself.
    public static Transform? FindDeepChildBreadthFirst(this Transform root, string transformName)
    {
        var queue = new Queue<Transform>([root]);
        while (queue.TryDequeue(out var node))
        {
            if (node.Name == transformName) return node;
            foreach (var child in node.Children) queue.Enqueue(child);
        }
        return null;
    }

    /// The first on the way down, never the root itself.
    public static Transform? FindDeepChildDepthFirst(this Transform root, string transformName)
    {
        foreach (var child in root.Children)
            if ((child.Name == transformName ? child : child.FindDeepChildDepthFirst(transformName)) is { } found)
                return found;
        return null;
    }

    public static void ChangeLayersRecursively(this Transform transform, string layerName) =>
        transform.ChangeLayersRecursively(Layers.Index(layerName));

    public static void ChangeLayersRecursively(this Transform transform, int layerIndex)
    {
        transform.SceneObject.Layer = layerIndex;
        foreach (var child in transform.Children) child.ChangeLayersRecursively(layerIndex);
    }

    /// Parents before their children.
    public static void TraverseHierarchy(this Transform root, Action<Transform> operate, int depthLimit = -1)
    {
        operate(root);
        if (depthLimit == 0) return;
        for (int i = 0, count = root.ChildCount; i < count; i++)
            root.Children[i].TraverseHierarchy(operate, depthLimit - 1);
    }

    /// Children before their parents.
    public static void InverseTraverseHierarchy(this Transform root, Action<Transform> operate, int depthLimit = -1)
    {
        if (depthLimit != 0)
            for (int i = 0, count = root.ChildCount; i < count; i++)
                root.Children[i].InverseTraverseHierarchy(operate, depthLimit - 1);
        operate(root);
    }

    public static Transform? SearchHierarchy(this Transform root, Predicate<Transform> match, int depthLimit = -1)
    {
        if (match(root)) return root;
        if (depthLimit == 0) return null;
        foreach (var child in root.Children)
            if (child.SearchHierarchy(match, depthLimit - 1) is { } found) return found;
        return null;
    }

    public static T GetOrAddComponent<T>(this EngineComponent source) where T : EngineComponent, new() =>
        source.SceneObject.GetOrAddComponent<T>();

    public static T GetOrAddComponent<T>(this SceneObject source) where T : EngineComponent, new() =>
        source.GetComponent<T>() ?? source.AddComponent<T>();
}
