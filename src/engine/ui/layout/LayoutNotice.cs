namespace Lavafall.Engine;

/// How components tell the layouts that they may ask for another size or place now.
static class LayoutNotice
{
    internal static void LayoutChanged(this Component component)
    {
        if (component.SceneObject is { Scene: not null, Transform: UIRect rect })
            Runtime.Current.Canvases.Layouts.ContentChanged(rect);
    }

    /// Sets a field on which the layout depends.
    internal static void SetAndLayOut<T>(this Component component, ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        component.LayoutChanged();
    }

    /// The rectangle of a component that makes sense in the interface only.
    internal static UIRect RequireRect(this Component component) => component.Transform as UIRect
        ?? throw new InvalidOperationException($"{component} is on no interface object.");
}
