namespace Lavafall.Engine;

/// Arranges what has changed since the last picture, from the outer rectangles inwards. Nothing is done in a frame
/// in which no size, text or order has changed.
sealed class Layouts
{
    const int MostRounds = 64;

    static readonly Comparison<UIRect> outerFirst = (a, b) => Depth(a) - Depth(b);
    readonly List<UIRect> due = new(256);
    bool arranging;

    /// How large this would like to be may have changed: all arranged rectangles above depend on it.
    internal void ContentChanged(UIRect rect)
    {
        Add(rect);
        for (var above = rect.Parent as UIRect; above != null && IsArranged(above); above = above.Parent as UIRect)
            Add(above);
    }

    /// The actual size has changed: that concerns its own children and, unless a layout did it, those above.
    internal void SizeChanged(UIRect rect)
    {
        if (!arranging) ContentChanged(rect);
        else Add(rect);
        foreach (var component in rect.SceneObject.ComponentList)
            if (component is IResized listener) listener.Resized();
        foreach (var child in rect.ChildList)
            if (child is UIRect { IsStretched: true } stretched) SizeChanged(stretched);
    }

    internal void Run()
    {
        if (due.Count == 0) return;
        arranging = true;
        due.Sort(outerFirst);
        for (var i = 0; i < due.Count; i++) Arrange(due[i]);        // others become due meanwhile
        foreach (var rect in due) (rect.LayoutDue, rect.LayoutRounds) = (false, 0);
        due.Clear();
        arranging = false;
    }

    void Arrange(UIRect rect)
    {
        if (++rect.LayoutRounds > MostRounds)
        {
            // It stays marked as due until the end, and so isn't taken up again.
            Log.Warning($"The layout of {rect.Name} never comes to rest: its size depends on itself.", rect);
            return;
        }
        var isShown = !rect.IsDestroyed && rect.SceneObject.ActiveInHierarchy;
        try
        {
            if (isShown) rect.Fitter?.Fit();
            rect.LayoutDue = false;
            if (isShown) rect.Group?.Arrange();
        }
        catch (Exception failure) { Log.Failure(failure, rect, "laying out"); }
    }

    void Add(UIRect rect)
    {
        if (rect.LayoutDue || !IsArranged(rect)) return;
        rect.LayoutDue = true;
        due.Add(rect);
    }

    static bool IsArranged(UIRect rect) => rect.Group is not null || rect.Fitter is not null;

    static int Depth(Transform rect)
    {
        var depth = 0;
        for (var above = rect.Parent; above != null; above = above.Parent) depth++;
        return depth;
    }
}

/// A component that must know when its rectangle gets another size.
interface IResized
{
    void Resized();
}
