namespace Orvane.SceneFlow;

/// A label by which an object of the active scene can be found.
public class DummyBehaviour : GameComponent
{
    [Designer] public string label = "";

    public static DummyBehaviour Add(SceneObject target, string? label)
    {
        var added = target.AddComponent<DummyBehaviour>();
        added.label = label ?? "";
        return added;
    }

    /// The one that is there keeps its label.
    public static DummyBehaviour Get(SceneObject target, string? newLabel) =>
        target.GetComponent<DummyBehaviour>() ?? Add(target, newLabel);

    public static DummyBehaviour Create(string name, string? label) => Add(new(name), label);

    public static DummyBehaviour? Search(string label)
    {
        foreach (var found in SearchAll(label)) return found;
        return null;
    }

    public static IEnumerable<DummyBehaviour> SearchAll(string label)
    {
        foreach (var one in ObjectUtils.GetSceneObjectsOfType<DummyBehaviour>())
            if (one.IsLabel(label)) yield return one;
    }

    public bool IsLabel(string text) => label == text;
}
