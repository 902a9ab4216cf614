namespace Orvane.Scriptable.ExLib;

/// Finds components on the objects of a shared list. A missing list has none, and destroyed objects are passed over.
public static class Extension
{
    public static T? Get<T>(this SceneObjectRuntimeSetSO? list, Predicate<SceneObject>? predicate = null)
        where T : class
    {
        if (list == null) return null;
        foreach (var item in list.Items)
            if (Find<T>(item, predicate) is { } found) return found;
        return null;
    }

    public static List<T> GetList<T>(this SceneObjectRuntimeSetSO? list, Predicate<SceneObject>? predicate = null)
        where T : class
    {
        var all = new List<T>();
        if (list == null) return all;
        foreach (var item in list.Items)
            if (Find<T>(item, predicate) is { } found) all.Add(found);
        return all;
    }

    static T? Find<T>(SceneObject item, Predicate<SceneObject>? predicate) where T : class =>
        !item.IsDestroyed && (predicate == null || predicate(item)) ? item.GetComponent<T>() : null;
}
