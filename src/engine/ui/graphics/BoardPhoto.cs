namespace Lavafall.Engine;

/// Shows a part of the board as it was at one moment: the last that has been taken.
public sealed class BoardPhoto : Graphic
{
    /// What surrounds it. An upright photo has a narrower one, so that each fills its frame.
    [Designer] UIRect? paper;

    /// No eye sees the paper grow by less.
    const float AlmostTheSame = 0.03f;

    Vector2? paperSize;
    float fitted;

    /// With the next picture that is drawn. In world units. No smoke, steam or dust is on it that would hide one of these places.
    public static void Take(Rect area, params ReadOnlySpan<Vector2> clear)
    {
        var photo = Runtime.Current.Picture.Photo;
        (photo.Wanted, photo.Clear) = (area, clear.ToArray());
    }

    protected internal override void OnEnabled() => Fit();

    /// A later photo has come, or the edge of the screen has cut off some of this one.
    protected internal override void Tick()
    {
        if (MathF.Abs((Runtime.Current.Picture.Photo.Shape ?? fitted) - fitted) > AlmostTheSame) Fit();
    }

    void Fit()
    {
        if (paper == null) return;
        paper.SizeDelta = paperSize ??= paper.SizeDelta;
        var room = Rect.Rect;
        if (Runtime.Current.Picture.Photo.Shape is not { } shape) return;
        fitted = shape;
        paper.SizeDelta -= new Vector2(MathF.Max(room.Width - room.Height * shape, 0), 0);
    }

    internal override void Paint(in Brush brush) => brush.DrawPhoto(Rect.Rect, Color);
}
