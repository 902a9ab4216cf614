using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Engine;

/// What lies behind the board, at orders below 0: the backdrop, a room's back wall and its shadows. As much of it as
/// doesn't change, from the lowest up, is drawn once and copied in each frame.
sealed class StillGround(SpriteBatch batch, Display display) : IDisposable
{
    /// What comes to rest joins the picture after so many frames, or a thing that moves in jerks would cost a new one
    /// each time.
    const int Patience = 30;

    readonly WindowLayer picture = new(display);
    readonly List<int> looks = [];
    Matrix3x2 view;
    Color behind;
    int drawn, waited;

    /// How many of the renderers the copy has drawn; 0 while all of them change.
    internal int Draw(ReadOnlySpan<Renderer> renderers, SKCanvas canvas, in Matrix3x2 toView, WorldPainter painter)
    {
        var still = CountStill(renderers, toView);
        if (still == 0 || !Fills(renderers[0], toView)) return drawn = 0;
        waited = still > drawn ? waited + 1 : 0;
        if (still < drawn || !picture.IsCurrent) drawn = 0;
        if (drawn == 0 || waited > Patience)
        {
            if (drawn == 0) picture.Get().Canvas.Clear(behind.ToArgb());
            painter.PaintOn(picture.Get().Canvas, renderers[drawn..still]);
            (drawn, waited) = (still, 0);
        }
        batch.Flush();
        canvas.Save();
        canvas.ResetMatrix();
        picture.Get().Draw(canvas);
        canvas.Restore();
        return drawn;
    }

    internal void Refresh()
    {
        drawn = 0;
        picture.Release();
    }

    public void Dispose() => picture.Dispose();

    /// The first ones that look as they did in the last frame.
    int CountStill(ReadOnlySpan<Renderer> renderers, in Matrix3x2 toView)
    {
        var background = Camera.MainBackground;
        var isStill = toView == view && background == behind;
        (view, behind) = (toView, background);
        var (count, still) = (0, 0);
        for (; count < renderers.Length && renderers[count] is { SortingOrder: < 0, Masking: Masking.None } one; count++)
        {
            var code = new HashCode();
            if (!one.AddLooks(ref code)) break;
            var now = code.ToHashCode();
            if (count == looks.Count) looks.Add(~now);
            isStill &= looks[count] == now;
            looks[count] = now;
            if (isStill) still++;
        }
        looks.RemoveRange(count, looks.Count - count);
        return still;
    }

    /// Copying a whole window pays only where the lowest picture is about that large.
    bool Fills(Renderer lowest, in Matrix3x2 toView)
    {
        if (lowest is BackdropRenderer) return true;
        var (area, window) = (lowest.Bounds.Transformed(toView).ToSkia(), display.Fit.Visible);
        area.Inflate(1, 1);
        return area.Contains(window);
    }
}
