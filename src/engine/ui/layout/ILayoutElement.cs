namespace Lavafall.Engine;

/// Something that knows how large it would like to be, in canvas units. -1 is "no matter".
public interface ILayoutElement
{
    float PreferredWidth { get; }
    float PreferredHeight { get; }
}

/// Sizes as layouts see them. Axis 0 is the width, 1 the height.
public static class LayoutSize
{
    /// What the object would like: its `LayoutElement` decides, else its largest wish.
    public static float Preferred(UIRect rect, int axis)
    {
        var largest = -1f;
        foreach (var component in rect.SceneObject.ComponentList)
        {
            if (component is not ILayoutElement element || !component.Enabled) continue;
            var wish = axis == 0 ? element.PreferredWidth : element.PreferredHeight;
            if (wish >= 0 && component is LayoutElement) return wish;
            largest = Math.Max(largest, wish);
        }
        return largest;
    }

    /// The wish of one that fits itself or has one, else the actual size.
    internal static float Of(UIRect rect, int axis, ChildSize rule)
    {
        var asks = rule != ChildSize.Own || rect.Fitter is { } fitter && fitter.Fits(axis);
        return asks && Preferred(rect, axis) is >= 0 and var wish ? wish : rect.Size[axis];
    }
}
