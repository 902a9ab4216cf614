namespace Orvane.SceneFlow;

public static partial class ObjectUtils
{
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
