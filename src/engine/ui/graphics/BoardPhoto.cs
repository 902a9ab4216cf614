namespace Lavafall.Engine;

/// Shows a part of the board as it was at one moment: the last that has been taken.
public sealed class BoardPhoto : Graphic
{
    /// With the next picture that is drawn. In world units.
    public static void Take(Rect area) => Runtime.Current.Picture.Photo.Wanted = area;

    internal override void Paint(in Brush brush) => brush.DrawPhoto(Rect.Rect, Color);
}
