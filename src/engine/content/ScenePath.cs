namespace Lavafall.Engine;

/// Finds the object that a text in a template means: "." itself, ".." the parent; any other name is looked for
/// below, nearest first, then below each ancestor. "door/handle" is the handle right below the door.
static class ScenePath
{
    internal static SceneObject? Find(SceneObject at, string path)
    {
        var parts = path.Split('/');
        if (parts[0] is "." or "..")
        {
            var first = at.Transform;
            var walked = 0;
            for (; walked < parts.Length && parts[walked] is "." or ".." && first != null; walked++)
                if (parts[walked] == "..") first = first.Parent;
            return first?.Find(parts.AsSpan(walked))?.SceneObject;
        }
        for (var root = at.Transform; root != null; root = root.Parent)
            if (FindBelow(root, parts) is { } found) return found;
        return null;
    }

    /// The names that lead to a place, as messages show them: "level_012/king/hand".
    internal static string Of(Transform place) =>
        place.Parent is { } parent ? $"{Of(parent)}/{place.Name}" : place.Name;

    internal static IEnumerable<string> NamesAround(SceneObject at)
    {
        var names = new HashSet<string>();
        foreach (var place in at.Transform.Root.SceneObject.GetComponentsInChildren<Transform>(true))
            if (place.Parent != null) names.Add(place.Name);
        return names;
    }

    static SceneObject? FindBelow(Transform root, string[] parts)
    {
        var level = new List<Transform> { root };
        while (level.Count > 0)
        {
            var next = new List<Transform>();
            foreach (var place in level)
            {
                if (place.Find(parts) is { } found) return found.SceneObject;
                next.AddRange(place.ChildList);
            }
            level = next;
        }
        return null;
    }
}
