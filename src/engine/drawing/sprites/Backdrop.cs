using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// Scenes behind the game, in windows of any shape.
public static class Backdrop
{
    /// How far the drawn scenes go on beyond their left and right edge, in world units. The last bit is left out,
    /// because it fades into nothing, all the more in small windows.
    const float Margin = 0.8f - 0.06f;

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

        var edge = scene.Size.X / 2 + Margin;
        var period = edge * 2 * toView.M11;
        var (piece, source) = Between(scene, edge + Overlap);
        var first = (int)MathF.Floor((visible.Left - toView.M31) / period + 0.5f);
        var last = (int)MathF.Floor((visible.Right - toView.M31) / period + 0.5f);
        if (scene.IsSingle) first = last = 0;
        // From the outside to the middle, so that the scene itself lies on top where they meet.
        for (var i = first; i < 0; i++) DrawCopy(i);
        for (var i = last; i >= Math.Max(first, 0); i--) DrawCopy(i);

        void DrawCopy(int i) => batch.DrawPiece(scene, source, piece, Matrix3x2.CreateScale(i % 2 == 0 ? 1 : -1, 1)
            * toView with { M31 = toView.M31 + i * period }, look);
    }

    /// What a sprite shows between two places to the left and right of its pivot, and where that lies on its sheet.
    static (Rect Piece, SKRect Source) Between(Sprite sprite, float edge)
    {
        var (bounds, source) = (sprite.Bounds, sprite.Source);
        var pixels = source.Width / bounds.Width;
        var (left, right) = (Math.Max(bounds.Min.X, -edge), Math.Min(bounds.Max.X, edge));
        return (Rect.FromCorners(new(left, bounds.Min.Y), new(right, bounds.Max.Y)),
            new(source.Left + (left - bounds.Min.X) * pixels, source.Top,
                source.Right - (bounds.Max.X - right) * pixels, source.Bottom));
    }
}
