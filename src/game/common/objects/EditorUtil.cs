using Lavafall.Engine;
using Orvane;

/// Finds parts of a level.
public static class EditorUtil
{
    /// Everything below the object, parents before their children.
    public static List<SceneObject> GetAllChildren(SceneObject root)
    {
        var found = new List<SceneObject>();
        root.Transform.TraverseHierarchy(one => found.Add(one.SceneObject));
        found.RemoveAt(0);
        return found;
    }
}
