using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Engine;

/// Draws the board: every renderer in its order, all drops of one liquid together.
sealed class WorldPainter(SpriteBatch batch, FluidPainter fluids, StillPicture backdrop, InterfacePainter canvases)
{
    readonly RenderList list = new();
    readonly FluidDrops drops = new();
    SKCanvas canvas = null!;
    Sprite? shownScene;

    internal SpriteBatch Batch => batch;

    /// From the world to view units.
    internal Matrix3x2 ToView { get; private set; }

    /// Everything that can be seen, in view units.
    internal SKRect Visible { get; private set; }

    internal void Paint(Scenes scenes, SKCanvas target, SKRect window)
    {
        (canvas, Visible, ToView) = (target, window, Camera.MainToView);
        var renderers = list.Gather(scenes);
        drops.Gather(renderers);
        foreach (var renderer in renderers)
            if (renderer.Color.A > 0) renderer.Paint(this);
        batch.Flush();
    }

    internal void DrawSprite(Sprite sprite, Transform at, in Look look) => batch.Draw(sprite, at.ToWorld * ToView, look);

    /// The first drop of a liquid draws all of them.
    internal void DrawFluid(FluidRenderer drop)
    {
        if (!drops.Take(drop, out var all)) return;
        batch.Flush();
        fluids.Draw(canvas, all, FluidStyles.Of(drop.Fluid), ToView, Time.Now);
    }

    internal void DrawCanvas(BoardCanvas root) => canvases.Paint(root, canvas, Visible, ToView);

    /// A scene never changes, so it is drawn once and copied in each frame.
    internal void DrawBackdrop(Sprite scene, in Look look)
    {
        batch.Flush();
        if (shownScene != scene || backdrop.IsStale)
        {
            shownScene = scene;
            batch.Begin(backdrop.Redraw());
            var middle = new Matrix3x2(ViewFit.UnitsPerWorldUnit, 0, 0, -ViewFit.UnitsPerWorldUnit, ViewFit.Width / 2,
                ViewFit.Height / 2);
            batch.DrawBackdrop(scene, Visible, middle, look);
            batch.Flush();
            batch.Begin(canvas);
        }
        backdrop.Draw();
    }

    /// The canvas for something that is no sprite, in world units.
    internal SKCanvas BeginOwn()
    {
        batch.Flush();
        canvas.Save();
        var m = ToView;
        canvas.Concat(new SKMatrix(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1));
        return canvas;
    }

    internal void EndOwn() => canvas.Restore();
}
