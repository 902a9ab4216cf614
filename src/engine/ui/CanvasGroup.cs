namespace Lavafall.Engine;

/// Opacity and touch of an object and everything below it.
public sealed class CanvasGroup : Component
{
    [Designer] float alpha = 1;
    [Designer] bool interactable = true, blocksPointers = true;

    public float Alpha { get => alpha; set => alpha = value; }

    /// Off: the widgets below can't be used, but look the same and still catch the pointer.
    public bool Interactable { get => interactable; set => interactable = value; }

    /// Off: the pointer goes through to what lies behind.
    public bool BlocksPointers { get => blocksPointers; set => blocksPointers = value; }

    /// Whether no group above forbids it.
    internal static bool Allows(Transform node)
    {
        for (var above = node; above != null; above = above.Parent)
            foreach (var component in above.SceneObject.ComponentList)
                if (component is CanvasGroup { Interactable: false, Enabled: true }) return false;
        return true;
    }
}
