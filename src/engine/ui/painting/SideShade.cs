using SkiaSharp;

namespace Lavafall.Engine;

/// In a wide window a scene goes on as its mirror image. Unless the scene itself keeps from there what should not be seen
/// twice, it vanishes in the dark.
static class SideShade
{
    /// Scenes are drawn so much further than they are high.
    const int BelowScene = 80;

    static readonly SKPaint paint = AroundMiddle();

    internal static void Draw(SKCanvas canvas, SKRect area, in Matrix3x2 toView, float opacity)
    {
        canvas.Save();
        canvas.Translate(toView.M31, 0);
        area.Offset(-toView.M31, 0);
        area.Bottom += BelowScene * toView.M11;
        paint.Color = SKColors.Black.WithAlpha((byte)(255 * opacity));
        canvas.DrawRect(area, paint);
        canvas.Restore();
    }

    static SKPaint AroundMiddle()
    {
        const float inner = Screen.Width / 2f, outer = inner + 320;
        SKColor dark = new(0x12, 0x0A, 0x24, 0xF0), clear = dark.WithAlpha(0);
        return new()
        {
            Shader = SKShader.CreateLinearGradient(new(-outer, 0), new(outer, 0), [dark, clear, clear, dark],
                [0, (outer - inner) / outer / 2, (outer + inner) / outer / 2, 1], SKShaderTileMode.Clamp),
        };
    }
}
