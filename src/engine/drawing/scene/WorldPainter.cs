using Lavafall.Engine.Animation;
using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Engine;

/// Draws the board: every renderer in its order. Renderers draw themselves with what this offers.
sealed class WorldPainter(SpriteBatch batch, Display display, FigurePainter figures, InterfacePainter canvases)
    : IDisposable
{
    readonly RenderList list = new();
    readonly Liquids liquids = new();
    readonly FluidPainter fluids = new(display);
    readonly StillGround ground = new(batch, display);
    readonly StillPictures pictures = new(batch, display);
    readonly MaskPainter masks = new(batch);
    readonly LightPainter lights = new(display);
    SKCanvas canvas = null!;
    bool isDark, lightsAreDrawn;

    internal SpriteBatch Batch => batch;
    internal LineStrip Strip { get; } = new();
    internal Haze Haze { get; } = new(display);

    /// For plain colours.
    internal Sheet Plain { get; } = Sheet.White();

    /// From the world to view units.
    internal Matrix3x2 ToView { get; private set; }

    /// The part of the view that the window shows.
    internal SKRect Visible => display.Fit.Visible;

    /// The size of a pixel of the window, in view units.
    internal float Pixel => 1 / display.Fit.Scale;

    internal void Paint(Scenes scenes)
    {
        (canvas, ToView) = (display.Canvas, Camera.MainToView);
        var renderers = list.Gather(scenes);
        renderers = renderers[Undermost(renderers)..];
        liquids.Gather(renderers);
        fluids.Prepare(liquids.Seen, ToView, Time.Now);
        (isDark, lightsAreDrawn) = (Darkness.IsAnywhere, false);
        PaintAll(renderers[ground.Draw(renderers, ToView, this)..]);
        masks.Switch(canvas, Masking.None, ToView);
        batch.Flush();
    }

    internal void Refresh()
    {
        ground.Refresh();
        pictures.Refresh();
        Haze.Refresh();
    }

    internal SKImage Cut(Sprite sprite) => sprite.Sheet.Cut(SKRectI.Round(sprite.Source), display);

    /// On a layer in place of the window's picture.
    internal void PaintOn(SKCanvas layer, ReadOnlySpan<Renderer> renderers)
    {
        var usual = canvas;
        canvas = layer;
        using (batch.On(layer)) PaintAll(renderers);
        canvas = usual;
    }

    /// Once more those of the last picture that have at least this sorting order.
    internal void PaintFrom(int order)
    {
        var renderers = list.Items;
        var first = renderers.Length;
        while (first > 0 && renderers[first - 1].SortingOrder >= order) first--;
        PaintAll(renderers[first..]);
        masks.Switch(canvas, Masking.None, ToView);
        batch.Flush();
    }

    void PaintAll(ReadOnlySpan<Renderer> renderers)
    {
        foreach (var renderer in renderers)
        {
            if (renderer.Color.A <= 0) continue;
            masks.Switch(canvas, renderer.Masking, ToView);
            var level = canvas.SaveCount;
            try { renderer.Paint(this); }
            catch (Exception failure)
            {
                canvas.RestoreToCount(level);
                Log.Failure(failure, renderer, "drawing");
            }
        }
    }

    /// The first drop or lake of a liquid draws all of them.
    internal void DrawFluid(string fluid)
    {
        if (liquids.Take(fluid) is not { } liquid) return;
        batch.Flush();
        fluids.Draw(canvas, liquid, Time.Now);
    }

    internal void DrawStill(StillPicture picture) => pictures.Draw(picture, ToView, this);

    internal void DrawFigure(Skeleton figure, int order, in Matrix3x2 toWorld, in Look look)
    {
        var room = Enclosure.Around(toWorld.Translation, order);
        if (room == null || room.Holds(figure.Bounds().Transformed(toWorld)))
        {
            figures.Draw(canvas, figure, toWorld * ToView, look);
            return;
        }
        batch.Flush();
        canvas.Save();
        room.Clip(canvas, ToView);
        figures.Draw(canvas, figure, toWorld * ToView, look);
        batch.Flush();
        canvas.Restore();
    }

    internal void DrawCanvas(BoardCanvas root) => canvases.Paint(root, new(canvas, display.Fit.Visible, ToView));

    /// The darkness draws all lights with it; without one, the first light does.
    internal void DrawLights(Color darkness)
    {
        if (lightsAreDrawn || darkness.A <= 0 && isDark) return;
        lightsAreDrawn = true;
        batch.Flush();
        lights.Draw(canvas, list.Items, darkness, ToView);
    }

    /// The canvas for something that is no sprite, in view units.
    internal SKCanvas BeginPlain()
    {
        batch.Flush();
        canvas.Save();
        return canvas;
    }

    /// The same in units of one's own; `toWorld` leads from them to the world.
    internal SKCanvas BeginOwn(in Matrix3x2 toWorld)
    {
        BeginPlain();
        canvas.Concat((toWorld * ToView).ToSkia());
        return canvas;
    }

    internal void EndOwn() => canvas.Restore();

    public void Dispose()
    {
        Plain.Dispose();
        lights.Dispose();
        Haze.Dispose();
        ground.Dispose();
        pictures.Dispose();
        fluids.Dispose();
        liquids.Dispose();
    }

    /// A backdrop fills the window, so nothing below the highest one can be seen. A single layer of one has gaps.
    static int Undermost(ReadOnlySpan<Renderer> renderers)
    {
        for (var i = renderers.Length - 1; i > 0; i--)
            if (renderers[i] is BackdropRenderer { Alpha: >= 1, Masking: Masking.None, Scene.PartName: "" }) return i;
        return 0;
    }
}
