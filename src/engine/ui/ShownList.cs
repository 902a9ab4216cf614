namespace Lavafall.Engine;

/// One visible thing with what the objects above it do to it.
struct Shown
{
    internal IShown Part;
    internal UIRect Rect;
    internal float Opacity;

    /// The outermost group that is half there, or nothing. All in it fades as one picture; its opacity comes on top.
    internal CanvasGroup? Fading;

    /// The nearest mask, or nothing.
    internal Mask? Mask;

    /// The pointer can meet it.
    internal bool CatchesPointer;
    internal long Rank;
    internal int Index;
}

/// What all canvases show, in drawing order. It is gathered anew for each picture and each touch: a walk through
/// a thousand objects costs less than keeping a list true.
sealed class ShownList
{
    readonly List<Shown> items = new(512);
    bool sorted;

    internal int Count => items.Count;
    internal ReadOnlySpan<Shown> Items => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(items);

    internal void Clear()
    {
        items.Clear();
        sorted = true;
    }

    internal void Add(Transform root, float opacity, long rank) =>
        Walk(root, new() { Opacity = opacity, CatchesPointer = true, Rank = rank });

    /// Canvases with an order of their own may have come out of turn; the others stay as they were found.
    internal void Sort()
    {
        if (!sorted) items.Sort(static (a, b) => a.Rank != b.Rank ? a.Rank.CompareTo(b.Rank) : a.Index - b.Index);
    }

    void Walk(Transform node, Shown above)
    {
        var components = node.SceneObject.ComponentList;
        IShown? part = null;
        Mask? ownMask = null;
        for (var i = 1; i < components.Count; i++)
        {
            var component = components[i];
            if (!component.IsActiveAndEnabled) continue;
            switch (component)
            {
                case IShown found:
                    part = found;
                    break;
                case CanvasGroup group:
                    if (above.Fading is null && group.Alpha is > 0 and < 1) above.Fading = group;
                    else above.Opacity *= group.Alpha;
                    above.CatchesPointer &= group.BlocksPointers;
                    break;
                case Mask mask:
                    ownMask = mask;
                    break;
                case Canvas { OverrideSorting: true } canvas:
                    above.Rank = canvas.Rank;
                    above.Mask = null;
                    break;
            }
        }
        if (part is not null) Append(part, (UIRect)node, above);
        if (ownMask is not null)
        {
            ownMask.Outer = above.Mask;
            above.Mask = ownMask;
        }
        var children = node.ChildList;
        for (var i = 0; i < children.Count; i++)
            if (children[i].SceneObject.ActiveSelf) Walk(children[i], above);
    }

    void Append(IShown part, UIRect rect, Shown how)
    {
        if (items.Count > 0 && items[^1].Rank > how.Rank) sorted = false;
        (how.Part, how.Rect) = (part, rect);
        how.Index = items.Count;
        items.Add(how);
    }
}
