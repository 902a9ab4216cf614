namespace Lavafall.Engine;

/// Sets by hand how large an object would like to be in a layout, or keeps it out of the layout.
public sealed class LayoutElement : Component, ILayoutElement
{
    [Designer] float preferredWidth = -1, preferredHeight = -1;
    [Designer] float grow;
    [Designer] bool ignoreLayout;

    public float PreferredWidth { get => preferredWidth; set => this.SetAndLayOut(ref preferredWidth, value); }
    public float PreferredHeight { get => preferredHeight; set => this.SetAndLayOut(ref preferredHeight, value); }

    /// Its part of the room that the others leave.
    public float Grow { get => grow; set => this.SetAndLayOut(ref grow, value); }

    public bool IgnoreLayout { get => ignoreLayout; set => this.SetAndLayOut(ref ignoreLayout, value); }

    protected internal override void OnEnabled() => this.LayoutChanged();
    protected internal override void OnDisabled() => this.LayoutChanged();
}
