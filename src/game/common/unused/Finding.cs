namespace Orvane.SceneFlow;

// Finds components, objects and assets.
public static partial class ObjectUtils
{
    public static void AutoGet<T>(this EngineComponent component, ref T? slot, GetDir where = GetDir.Self,
        bool includeInactive = false) where T : class =>
        slot = where switch
        {
            GetDir.Child => component.SceneObject.GetComponentInChildren<T>(includeInactive),
            GetDir.Parent => component.SceneObject.GetComponentInParent<T>(includeInactive),
            _ => component.GetComponent<T>(),
        };

    /// Each with the place where it was found. Only scenes are searched, and only when that is asked for.
    public static List<(T Found, string Place)> GetObjectsOfType<T>(bool scene, bool assets) where T : class =>
        scene ? Runtime.Current.Scenes.FindAll<T>().ConvertAll(found => (found, "scene")) : [];

    public static T? GetSceneObjectOfType<T>() where T : class
    {
        foreach (var found in GetSceneObjectsOfType<T>()) return found;
        return null;
    }

    /// In the active scene, root by root, also on inactive objects.
    public static IEnumerable<T> GetSceneObjectsOfType<T>() where T : class
    {
        foreach (var root in Runtime.Current.Scenes.Active.Roots)
            foreach (var found in root.SceneObject.GetComponentsInChildren<T>(includeInactive: true))
                yield return found;
    }
}

/// Where a component is looked for.
public enum GetDir { Self, Child, Parent }

/// What has been loaded so far.
public static class AssetUtils
{
    public static List<T> FindAllAssets<T>() where T : DataAsset => Content.LoadedAssets<T>();

    /// In all scenes, also on inactive objects.
    public static List<T> FindAllAssetComponents<T>() where T : class =>
        Runtime.Current.Scenes.FindAll<T>(includeInactive: true);
}
