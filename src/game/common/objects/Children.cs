namespace Orvane.SceneFlow;

// What hangs below an object: made, cleared and listed.
public static partial class ObjectUtils
{
    public static T InstantiateTemplate<T>(T template, Transform parent, bool connectToTemplate = false)
        where T : EngineComponent => template.SceneObject.Copy(parent).GetComponent<T>()!;
}

public static partial class UtilEx
{
    /// At once, the last child first.
    public static void Clear(this Transform parent) => parent.RemoveAllChildren(force: true);
}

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
