using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// Something visible on the board. Higher sorting orders are drawn later; equal ones in the order of the scene tree.
public abstract class Renderer : Component
{
    [Designer] int sortingOrder;
    [Designer] Color color = Color.White;
    [Designer] string? material;
    Material? own;

    public int SortingOrder { get => sortingOrder; set => sortingOrder = value; }
    public Color Color { get => color; set => color = value; }
    public float Alpha { get => color.A; set => color = color.WithAlpha(value); }

    /// This renderer's own copy: a value set here fades nobody else. None until it is first asked for.
    public Material Material => own ??= SharedMaterial?.Copy() ?? new Material();

    /// What it shares with others; changes of it show on all of them.
    public Material? SharedMaterial { get; set; }

    /// The name of the shared material in the template, or nothing.
    internal string? MaterialName => material;

    /// The upright rectangle around it, in the world.
    public abstract Rect Bounds { get; }

    private protected Look Look => new(color, Material: own ?? SharedMaterial);

    internal abstract void Paint(WorldPainter painter);
}
