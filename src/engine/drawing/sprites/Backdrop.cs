using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// Scenes behind the game, in windows of any shape.
public static class Backdrop
{
    /// How far the drawn scenes go on beyond their left and right edge, in world units. The last bit is left out,
    /// because it fades into nothing, all the more in small windows.
    const float Margin = 0.8f - 0.06f;

    /// The height of what is drawn out above a scene.
    const float Line = 0.04f;

    /// So little lies twice where two copies meet: no gap shines through, and veils don't double to a dark line.
    const float Overlap = 0.0002f;

    /// Fills the visible part of the view with a scene, or with one layer of it, around the origin of `toView`. It is
    /// enlarged and moved as far as needed to leave nothing empty above or below; to the sides it goes on as its own
    /// mirror image.
    public static void DrawBackdrop(this SpriteBatch batch, Sprite scene, SKRect visible, Matrix3x2 toView,
        Look look)
    {
        var half = scene.Size.Y / 2 * -toView.M22;
        var enlarge = Math.Max(1, visible.Height / 2 / half);
        half *= enlarge;
        toView = Matrix3x2.CreateScale(enlarge) * toView;
        toView.M32 = Math.Clamp(toView.M32, visible.Bottom - half, visible.Top + half + 0.01f);
        batch.DrawRow(scene, visible, toView, look, float.NegativeInfinity, float.PositiveInfinity);
    }

    /// The same for a scene on which other things have their place: it keeps its size. Below, its ground goes on as a mirror
    /// image; above, its highest line does, for there is but one sun.
    internal static void DrawScene(this SpriteBatch batch, Sprite scene, SKRect visible, Matrix3x2 toView, Look look)
    {
        var half = scene.Size.Y / 2;
        var isHigher = toView.M32 + half * toView.M22 > visible.Top + 1;
        var isDeeper = toView.M32 - half * toView.M22 < visible.Bottom - 1;
        var top = Math.Min(scene.Bounds.Max.Y, half + Margin);
        var (lowest, highest) = (isDeeper ? -half : float.NegativeInfinity, isHigher ? top : float.PositiveInfinity);
        if (isHigher && top >= half) batch.DrawRow(scene, visible, From(top, -half / Line) * toView, look, top - Line, top);
        if (isDeeper) batch.DrawRow(scene, visible, From(-half, -1) * toView, look, -half, highest);
        batch.DrawRow(scene, visible, toView, look, lowest, highest);

        static Matrix3x2 From(float line, float scale) => Matrix3x2.CreateScale(1, scale, new Vector2(0, line));
    }

    /// From side to side, and of the scene's height only what lies between the two lines.
    static void DrawRow(
        this SpriteBatch batch, Sprite scene, SKRect visible, Matrix3x2 toView, Look look, float lowest, float highest)
    {
        var edge = scene.Size.X / 2 + Margin;
        var period = edge * 2 * toView.M11;
        var (piece, source) = Between(scene, edge + Overlap, lowest - Overlap, highest + Overlap);
        if (piece.Height <= 0) return;
        var first = (int)MathF.Floor((visible.Left - toView.M31) / period + 0.5f);
        var last = (int)MathF.Floor((visible.Right - toView.M31) / period + 0.5f);
        if (scene.IsSingle) first = last = 0;
        // From the outside to the middle, so that the scene itself lies on top where they meet.
        for (var i = first; i < 0; i++) DrawCopy(i);
        for (var i = last; i >= Math.Max(first, 0); i--) DrawCopy(i);

        void DrawCopy(int i) => batch.DrawPiece(scene, source, piece, Matrix3x2.CreateScale(i % 2 == 0 ? 1 : -1, 1)
            * toView with { M31 = toView.M31 + i * period }, look);
    }

    /// What a sprite shows between two places to the left and right of its pivot and two heights, and where that lies on its
    /// sheet.
    static (Rect Piece, SKRect Source) Between(Sprite sprite, float edge, float lowest, float highest)
    {
        var (bounds, source) = (sprite.Bounds, sprite.Source);
        var (across, down) = (source.Width / bounds.Width, source.Height / bounds.Height);
        var (left, right) = (Math.Max(bounds.Min.X, -edge), Math.Min(bounds.Max.X, edge));
        var (bottom, top) = (Math.Max(bounds.Min.Y, lowest), Math.Min(bounds.Max.Y, highest));
        return (Rect.FromCorners(new(left, bottom), new(right, top)),
            new(source.Left + (left - bounds.Min.X) * across, source.Top + (bounds.Max.Y - top) * down,
                source.Right - (bounds.Max.X - right) * across, source.Bottom - (bottom - bounds.Min.Y) * down));
    }
}
