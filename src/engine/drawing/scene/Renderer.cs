using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// Something visible on the board. Higher sorting orders are drawn later; equal ones in the order of the scene tree.
public abstract class Renderer : Component
{
    [Designer] int sortingOrder;
    [Designer] Color color = Color.White;
    [Designer] Material? material;
    [Designer] Masking masking;
    Material? own;

    public int SortingOrder { get => sortingOrder; set => sortingOrder = value; }
    public Color Color { get => color; set => color = value; }
    public float Alpha { get => color.A; set => color = color.WithAlpha(value); }

    /// For values of this renderer alone: a value set here fades nobody else. Giving it a material replaces the shared
    /// one and forgets the own values.
    public Material Material
    {
        get => own ??= new(material);
        set => (material, own) = (value, null);
    }

    /// What it shares with others; a value set there shows on all of them.
    public Material? SharedMaterial
    {
        get => material.Alive();
        set
        {
            material = value;
            if (own is not null) own.Under = value;
        }
    }

    /// Sprites and figures are drawn so far from their place, in the world: one can hop, and nothing on the board feels it.
    public Vector2 Aside { get; set; }

    /// Looks as it was drawn: no light bleaches it, and no shadow falls on it. Of particles, those that are unlit.
    public bool IsUnlit { get; set; }

    private protected Matrix3x2 ToWorld => Aside == default ? Transform.ToWorld : Transform.ToWorld * Matrix3x2.CreateTranslation(Aside);

    /// The upright rectangle around it, in the world.
    public abstract Rect Bounds { get; }

    /// Shown only inside, or only outside, the sprite masks of the scene.
    public Masking Masking { get => masking; set => masking = value; }

    private protected Look Look => new(color, Material: own ?? material.Alive());

    private protected Color Tint => Look.FullTint;

    /// Adds all that decides how it looks, so that it need not be drawn again while that stays. False when it may move
    /// by itself.
    internal virtual bool AddLooks(ref HashCode looks)
    {
        looks.Add(GetHashCode());
        looks.Add(ToWorld);
        looks.Add(Tint);
        return Look.Effect is null;
    }

    internal abstract void Paint(WorldPainter painter);
}
