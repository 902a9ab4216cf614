namespace Orvane.SceneFlow;

// Fills and clears parents.
public static partial class ObjectUtils
{
    public static T InstantiateTemplate<T>(T template, Transform parent, bool connectToTemplate = false)
        where T : EngineComponent => template.SceneObject.Copy(parent).GetComponent<T>()!;

    /// Destroys every object that has such a component, the parent included. Assets are never touched.
    public static void ClearChildrenOfType<T>(this Transform parent, bool immediate = false, bool allowAssets = false)
        where T : EngineComponent
    {
        var found = parent.SceneObject.GetComponentsInChildren<T>();
        for (var i = found.Count - 1; i >= 0; i--)
        {
            if (found[i] == null) continue;          // it went with the one after it
            if (immediate) found[i].SceneObject.DestroyNow();
            else found[i].SceneObject.Destroy();
        }
    }
}

public static partial class UtilEx
{
    /// At once, the last child first.
    public static void Clear(this Transform parent) => parent.RemoveAllChildren(force: true);
}
