namespace Lavafall.Engine;

/// Shows a part of the board as it was at one moment: the last that has been taken.
public sealed class BoardPhoto : Graphic
{
    /// What surrounds it. An upright photo has a narrower one, so that each fills its frame.
    [Designer] UIRect? paper;

    Vector2? paperSize;

    /// With the next picture that is drawn. In world units.
    public static void Take(Rect area) => Runtime.Current.Picture.Photo.Wanted = area;

    protected internal override void OnEnabled()
    {
        if (paper == null) return;
        paper.SizeDelta = paperSize ??= paper.SizeDelta;
        var room = Rect.Rect;
        if (Runtime.Current.Picture.Photo.Shape is { } shape) paper.SizeDelta -= new Vector2(MathF.Max(room.Width - room.Height * shape, 0), 0);
    }

    internal override void Paint(in Brush brush) => brush.DrawPhoto(Rect.Rect, Color);
}
