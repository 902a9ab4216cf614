namespace Lavafall.Engine;

/// Drawn at its place in the interface.
interface IShown
{
    /// What it may paint on, in own units.
    Rect PaintedArea { get; }
    void Paint(in Brush brush);
}

/// Something visible in the interface that has a colour and can be touched. There is one on an object.
public abstract class Graphic : Component, IShown
{
    [Designer] Color color = Color.White;
    [Designer] bool? catchesPointer;

    public Color Color { get => color; set => color = value; }

    public float Alpha { get => color.A; set => color = color.WithAlpha(value); }

    /// Touches end here instead of going through to what lies behind. Pictures do so unless told otherwise.
    public bool CatchesPointer { get => catchesPointer ?? CatchesByNature; set => catchesPointer = value; }

    public UIRect Rect => (UIRect)Transform;
    private protected virtual bool CatchesByNature => false;

    /// What it may paint on, in own units; texts can stand out of their rectangle.
    internal virtual Rect PaintedArea => Rect.Rect;

    Rect IShown.PaintedArea => PaintedArea;
    void IShown.Paint(in Brush brush) => Paint(brush);
    internal abstract void Paint(in Brush brush);
}
