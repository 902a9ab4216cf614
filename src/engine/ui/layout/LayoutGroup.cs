namespace Lavafall.Engine;

/// Free room inside the edges of a layout, in whole canvas units.
public readonly record struct Padding(int Left, int Right, int Top, int Bottom)
{
    [Designer] readonly int left = Left, right = Right, top = Top, bottom = Bottom;

    public int Left => left;
    public int Right => right;
    public int Top => top;
    public int Bottom => bottom;

    public static Padding All(int width) => new(width, width, width, width);

    internal float Along(int axis) => axis == 0 ? Left + Right : Top + Bottom;
    internal float Before(int axis) => axis == 0 ? Left : Top;
}

/// Where something stands in a larger box.
public enum Alignment
{
    TopLeft, Top, TopRight,
    Left, Center, Right,
    BottomLeft, Bottom, BottomRight,
}

/// What size the children of a layout get.
public enum ChildSize
{
    /// Their own.
    Own,
    /// What they would like.
    Preferred,
    /// All the room there is; along the row they share it.
    Fill,
}

/// Places the active children of its object whenever something about them has changed.
/// Switched off, it leaves everything as it is.
public abstract class LayoutGroup : Component, ILayoutElement
{
    [Designer] Padding padding;
    [Designer] Alignment align;
    private protected readonly List<UIRect> Items = [];

    public Padding Padding { get => padding; set => this.SetAndLayOut(ref padding, value); }

    public Alignment Align { get => align; set => this.SetAndLayOut(ref align, value); }

    public float PreferredWidth => Preferred(0);
    public float PreferredHeight => Preferred(1);
    private protected UIRect Rect => (UIRect)Transform;

    internal abstract void Arrange();
    private protected abstract float Preferred(int axis);

    protected internal override void OnEnabled()
    {
        this.RequireRect().Group = this;
        this.LayoutChanged();
    }

    protected internal override void OnDisabled()
    {
        if (Transform is UIRect rect && ReferenceEquals(rect.Group, this)) rect.Group = null;
    }

    private protected void FindItems()
    {
        Items.Clear();
        foreach (var child in Transform.ChildList)
            if (child is UIRect rect && child.SceneObject.ActiveSelf
                && child.GetComponent<LayoutElement>() is not { IgnoreLayout: true, Enabled: true })
                Items.Add(rect);
    }

    /// How much of the spare room goes before the content: 0, a half or all of it.
    private protected float Lead(int axis) => (axis == 0 ? (int)align % 3 : (int)align / 3) / 2f;
}
