/*
 * Walks the active objects depth first, parents before children, and notes enabled renderers with
 * a rank beside them; sorting by rank then gives the drawing order. The result stays readable
 * until the next gathering.
 */
namespace Lavafall.Engine;

/// The renderers of the loaded scenes in drawing order, gathered anew for each picture.
sealed class RenderList
{
    Renderer[] items = new Renderer[1024];
    long[] ranks = new long[1024];
    int count;

    internal ReadOnlySpan<Renderer> Items => items.AsSpan(0, count);

    internal ReadOnlySpan<Renderer> Gather(Scenes scenes)
    {
        // Lets go of the last picture's renderers; needs the old count, so it comes before the
        // reset.
        Array.Clear(items, 0, count);
        count = 0;
        scenes.WalkRoots(this, static (list, root) => list.Walk(root));
        Array.Sort(ranks, items, 0, count);
        return Items;
    }

    void Walk(Transform node)
    {
        if (!node.SceneObject.ActiveInHierarchy) return;
        var components = node.SceneObject.ComponentList;
        var isWhole = false;
        for (var i = 1; i < components.Count; i++)
            if (components[i] is Renderer { IsActiveAndEnabled: true } renderer)
            {
                Add(renderer);
                isWhole |= renderer is StillPicture;
            }
        // A still picture paints what lies below it, which would otherwise be drawn twice.
        if (isWhole) return;
        var children = node.ChildList;
        for (var i = 0; i < children.Count; i++) Walk(children[i]);
    }

    void Add(Renderer renderer)
    {
        if (count == items.Length)
        {
            Array.Resize(ref items, count * 2);
            Array.Resize(ref ranks, count * 2);
        }
        items[count] = renderer;
        // Array.Sort isn't stable, so the count keeps ranks unique: order -1 at count 5 gives
        // -4294967291, still below order 0 at count 0.
        ranks[count] = ((long)renderer.SortingOrder << 32) + count;      // the tree's order settles a draw
        count++;
    }
}
