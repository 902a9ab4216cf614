/*
 * Walks the items in their order, asks the predicate before looking for the component, and returns
 * the first one found or all of them.
 */
using Lavafall.Engine;

namespace Orvane.Scriptable.ExLib;

/// Finds components on the objects of a shared list. A missing list has none.
public static class Extension
{
    public static T? Get<T>(this SceneObjectRuntimeSetSO? list, Predicate<SceneObject>? predicate = null)
        where T : class
    {
        if (list == null) return null;
        foreach (var item in list.Items)
            if ((predicate == null || predicate(item)) && item.GetComponent<T>() is { } found) return found;
        return null;
    }

    /// <summary>
    /// The result is a new list, empty rather than null when nothing fits, and each item adds at
    /// most one component.
    /// </summary>
    public static List<T> GetList<T>(this SceneObjectRuntimeSetSO? list, Predicate<SceneObject>? predicate = null)
        where T : class
    {
        var all = new List<T>();
        if (list == null) return all;
        foreach (var item in list.Items)
            if ((predicate == null || predicate(item)) && item.GetComponent<T>() is { } found) all.Add(found);
        return all;
    }
}
