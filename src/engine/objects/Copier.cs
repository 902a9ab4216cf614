namespace Lavafall.Engine;

/// Copies objects with all their components. Both templates and living objects are copied by this one rule:
/// a copy gets the current values of the designers' fields, and references inside the original point into the copy.
static class Copier
{
    [ThreadStatic] static Twins? spare;

    internal static SceneObject Copy(SceneObject original, Transform? parent)
    {
        var copy = Twin(original);
        copy.Name = original.Name + "(Clone)";
        Enter(copy, parent);
        return copy;
    }

    /// The children of a scene's template become the scene's roots: all are made before the first one wakes.
    internal static void CopyChildren(SceneObject template, Scene scene)
    {
        var copy = Twin(template);
        var roots = copy.Transform.ChildList.ToArray();
        foreach (var root in roots)
        {
            root.Unlink();
            scene.Adopt(root.SceneObject);
        }
        Life.ActivateAll(roots);
    }

    /// A sleeping copy of the whole tree.
    static SceneObject Twin(SceneObject original)
    {
        var twins = spare ?? new();
        spare = null;                 // a field hook may copy something itself
        var copy = twins.Shape(original);
        twins.CopyFields();
        twins.Clear();
        spare = twins;
        return copy;
    }

    static void Enter(SceneObject copy, Transform? parent)
    {
        if (parent != null)
        {
            copy.Transform.AttachAsleep(parent);
            copy.Transform.SetScene(parent.SceneObject.Scene);
            if (copy.ActiveSelf && parent.SceneObject.ActiveInHierarchy) Life.Activate(copy);
            return;
        }
        Runtime.Current.Scenes.Active.Adopt(copy);
        if (copy.ActiveSelf) Life.Activate(copy);
    }
}
