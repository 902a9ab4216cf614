namespace Lavafall.Engine;

/// Sets by hand how large an object would like to be in a layout, or keeps it out of the layout.
public sealed class LayoutElement : Component, ILayoutElement
{
    [Designer] float preferredWidth = -1, preferredHeight = -1;
    [Designer] float grow;
    [Designer] bool ignoreLayout;

    public float PreferredWidth { get => preferredWidth; set => Set(ref preferredWidth, value); }
    public float PreferredHeight { get => preferredHeight; set => Set(ref preferredHeight, value); }

    /// Its part of the room that the others leave.
    public float Grow { get => grow; set => Set(ref grow, value); }

    public bool IgnoreLayout
    {
        get => ignoreLayout;
        set
        {
            ignoreLayout = value;
            this.LayoutChanged();
        }
    }

    protected internal override void WhenEnabled() => this.LayoutChanged();
    protected internal override void WhenDisabled() => this.LayoutChanged();

    void Set(ref float field, float value)
    {
        if (field == value) return;
        field = value;
        this.LayoutChanged();
    }
}

static class LayoutNotice
{
    /// What this component says about its size has changed.
    internal static void LayoutChanged(this Component component)
    {
        if (component.SceneObject is { Scene: not null, Transform: UIRect rect })
            Runtime.Current.Canvases.Layouts.ContentChanged(rect);
    }
}
