using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Engine;

/// From where a picture is uncovered as its fill amount grows.
public enum FillFrom { Left, Right, Bottom, Top, Around }

/// A picture, or a plain colour without one. Pictures with borders (panels, buttons) keep them at any size.
public sealed class Image : Graphic, ILayoutElement
{
    [Designer] Sprite? sprite;
    [Designer] bool keepAspect, grey;
    /// With `keepAspect`: the blank margins around the picture don't count, such as those of a figure around a part of its armour.
    [Designer] bool ignoreMargins;
    [Designer] float fillAmount = 1;
    [Designer] FillFrom fillFrom;

    /// The share of the picture that an empty ellipse in its middle spans: there is nothing to draw there.
    [Designer] float hollow;
    Material? material;

    public Sprite? Sprite { get => sprite; set => this.SetAndLayOut(ref sprite, value); }

    public bool KeepAspect { get => keepAspect; set => keepAspect = value; }
    public float FillAmount { get => fillAmount; set => fillAmount = Math.Clamp(value, 0, 1); }
    public FillFrom FillFrom { get => fillFrom; set => fillFrom = value; }

    public bool Grey
    {
        get => grey;
        set
        {
            grey = value;
            if (material != null || value) Material["_Grey"] = value ? 1 : 0;
        }
    }

    /// This picture's own effects.
    public Material Material => material ??= new();

    public Vector2 NativeSize => sprite == null ? Vector2.Zero : sprite.Size * Screen.UnitsPerWorldUnit;
    public float PreferredWidth => sprite == null ? -1 : NativeSize.X;
    public float PreferredHeight => sprite == null ? -1 : NativeSize.Y;
    private protected override bool CatchesByNature => true;

    /// One colour through which nothing shines.
    internal bool IsPlain => sprite == null && Color.A >= 1 && fillAmount >= 1;

    public void SetNativeSize() => Rect.Size = NativeSize;

    protected internal override void OnCreated() => Grey = grey;

    internal override void Paint(in Brush brush)
    {
        if (fillAmount <= 0) return;
        var area = Area();
        if (sprite == null) brush.DrawColor(Filled(area), Color);
        else if (fillAmount >= 1) Draw(brush, area);
        else if (!sprite.Borders.IsEmpty && fillFrom != FillFrom.Around) Draw(brush, Filled(area));
        else
        {
            brush.PushClip(Uncovered(area));
            Draw(brush, area);
            brush.PopClip();
        }
    }

    void Draw(in Brush brush, Rect area)
    {
        if (hollow > 0) brush.DrawAround(sprite!, area, hollow, Color, material);
        else brush.DrawSprite(sprite!, area, Color, material);
    }

    Rect Area()
    {
        var area = Rect.Rect;
        if (!keepAspect || sprite == null) return area;
        var seen = ignoreMargins ? sprite.Bounds : sprite.View;
        var scale = Math.Min(area.Width / seen.Width, area.Height / seen.Height);
        var (middle, size) = (area.Center + (sprite.View.Center - seen.Center) * scale, sprite.Size * scale);
        return new(middle.X - size.X / 2, middle.Y - size.Y / 2, size.X, size.Y);
    }

    Rect Filled(Rect area) => fillFrom switch
    {
        FillFrom.Left => area with { Width = area.Width * fillAmount },
        FillFrom.Right => area with { X = area.X + area.Width * (1 - fillAmount), Width = area.Width * fillAmount },
        FillFrom.Bottom => area with { Height = area.Height * fillAmount },
        FillFrom.Top => area with { Y = area.Y + area.Height * (1 - fillAmount), Height = area.Height * fillAmount },
        _ => area,
    };

    /// The visible part as a shape: a rectangle, or a slice that grows clockwise from the top.
    SKPath Uncovered(Rect area)
    {
        using var shape = new SKPathBuilder();
        if (fillFrom != FillFrom.Around)
        {
            shape.AddRect(Filled(area).ToSkia());
            return shape.Detach();
        }
        var (middle, reach) = (area.Center, area.Size.Length());
        var circle = new SKRect(middle.X - reach, middle.Y - reach, middle.X + reach, middle.Y + reach);
        shape.MoveTo(middle.X, middle.Y);
        shape.ArcTo(circle, 90, -360 * fillAmount, false);
        shape.Close();
        return shape.Detach();
    }
}
