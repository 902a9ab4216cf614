using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// Scenes behind the game, in windows of any shape.
public static class Backdrop
{
    /// How far the drawn scenes go on beyond their left and right edge, in world units.
    const float Margin = 0.8f;

    /// Fills the visible part of the view with a scene whose middle lies at the origin of `toView`. A taller window
    /// enlarges it; in a wider one it goes on as its own mirror image.
    public static void DrawBackdrop(this SpriteBatch batch, Sprite scene, SKRect visible, in Matrix3x2 toView,
        in Look look)
    {
        var scale = Math.Max(1, visible.Height / ViewFit.Height);
        var middle = Matrix3x2.CreateScale(scale) * toView;
        var period = scene.Size.X + Margin * 2;
        var copies = (int)MathF.Ceiling((visible.Width / ViewFit.UnitsPerWorldUnit / scale / period - 1) / 2);
        // From the outside to the middle, so that the scene itself lies on top where they meet.
        for (var i = copies; i > 0; i--)
        {
            var flip = Matrix3x2.CreateScale(i % 2 == 0 ? 1 : -1, 1);
            batch.Draw(scene, flip * Matrix3x2.CreateTranslation(-i * period, 0) * middle, look);
            batch.Draw(scene, flip * Matrix3x2.CreateTranslation(i * period, 0) * middle, look);
        }
        batch.Draw(scene, middle, look);
    }
}
