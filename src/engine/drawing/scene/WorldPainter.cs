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
    readonly Wading wading = new();
    readonly StillGround ground = new(batch, display);
    readonly StillPictures pictures = new(batch, display);
    readonly MaskPainter masks = new(batch);
    readonly LightPainter lights = new(display);
    readonly LightField fire = new();
    readonly LitBoard lit = new(batch, display);
    readonly LightBudget budget = new();
    SKCanvas canvas = null!;
    bool isNight, isDark, isLit, lightsAreDrawn;

    internal SpriteBatch Batch => batch;
    internal LineStrip Strip { get; } = new();
    internal Haze Haze { get; } = new(display);

    /// For plain colours.
    internal Sheet Plain { get; } = Sheet.White();

    /// Places on the board that no smoke hides.
    internal Vector2[] Clear { get; private set; } = [];

    /// From the world to view units.
    internal Matrix3x2 ToView { get; private set; }

    /// The part of the view that the window shows.
    internal SKRect Visible => display.Fit.Visible;

    /// The size of a pixel of the window, in view units.
    internal float Pixel => 1 / display.Fit.Scale;

    /// On a photo, lamps still shine, but no darkness lies over the board.
    internal void Paint(Scenes scenes, Photograph? photo = null)
    {
        (isNight, Clear) = (photo == null, photo?.Clear ?? []);
        var renderers = list.Gather(scenes);
        renderers = renderers[Undermost(renderers)..];
        var litPart = LitPart(renderers);
        var jolt = Camera.Main?.Jolt ?? default;
        var shaken = Camera.MainToView * Matrix3x2.CreateTranslation(jolt);
        (canvas, ToView) = (display.Canvas, litPart > 0 ? Camera.MainToView : shaken);
        liquids.Gather(renderers);
        wading.Find(renderers, liquids.Seen);
        fluids.Prepare(liquids.Seen, ToView, Time.Now);
        (isDark, isLit, lightsAreDrawn) = (isNight && Darkness.IsAnywhere, litPart > 0, false);
        if (litPart > 0) PaintLit(renderers, litPart, jolt);
        ToView = shaken;
        var next = litPart > 0 ? litPart : ground.Draw(renderers, canvas, ToView, this);
        PaintAll(renderers[next..]);
        masks.Switch(canvas, Masking.None, ToView);
        batch.Flush();
    }

    void PaintLit(ReadOnlySpan<Renderer> all, int count, Vector2 jolt)
    {
        var board = all[..count];
        lit.Prepare(board, all, liquids.Seen, fire, this);
        var window = canvas;
        canvas = lit.Canvas;
        canvas.Clear(Camera.MainBackground.ToArgb());
        using (batch.On(canvas))
        {
            PaintAll(board[ground.Draw(board, canvas, ToView, this)..]);
            masks.Switch(canvas, Masking.None, ToView);
        }
        canvas = window;
        lit.Show(canvas, jolt);
    }

    /// How many of them get light and shadow. A dark level hides its board, and what shines there.
    int LitPart(ReadOnlySpan<Renderer> renderers)
    {
        if (BoardLight.Main is not { } light || !budget.Affords(Time.UnscaledDelta, Time.UnscaledNow)) return 0;
        var count = 0;
        while (count < renderers.Length && renderers[count] is not Darkness && renderers[count].SortingOrder <= light.SortingOrder) count++;
        return count;
    }

    internal void Refresh()
    {
        ground.Refresh();
        pictures.Refresh();
        lit.Refresh();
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
            PaintOne(renderer);
            if (wading.Around(renderer) is { } depth) DrawBefore(renderer, depth);
        }
    }

    internal void PaintOne(Renderer renderer)
    {
        var level = canvas.SaveCount;
        try { renderer.Paint(this); }
        catch (Exception failure)
        {
            canvas.RestoreToCount(level);
            Log.Failure(failure, renderer, "drawing");
        }
    }

    /// The first drop or lake of a liquid draws all of them.
    internal void DrawFluid(string fluid)
    {
        if (liquids.Take(fluid) is not { } liquid) return;
        batch.Flush();
        fluids.Draw(canvas, liquid, Time.Now);
    }

    /// The shapes of all liquids that shine.
    internal void DrawShining(SKCanvas canvas, Color color)
    {
        foreach (var liquid in liquids.Seen)
            if (liquid.Style.Glow.A > 0) fluids.DrawOutline(canvas, liquid, color);
    }

    internal void DrawStill(StillPicture picture) => pictures.Draw(picture, ToView, this);

    /// The fire and the foam beside somebody who stands in a liquid lie under it, too.
    const float AroundBody = 110;

    /// In view units, from the highest drop up to where nothing of the liquid is left; it fades on the way.
    const float Foam = 44;

    void DrawBefore(Renderer figure, Wading.Depth depth)
    {
        batch.Flush();
        var area = SKRect.Inflate(figure.Bounds.Transformed(ToView).ToSkia(), AroundBody, 0);
        area.Top = Math.Max(area.Top, Vector2.Transform(new(0, depth.Waterline), ToView).Y - Foam);
        if (area.Top < area.Bottom) fluids.DrawBefore(canvas, depth.Liquid, area, Time.Now);
    }

    internal void DrawFigure(Skeleton figure, int order, in Matrix3x2 toWorld, in Look look)
    {
        if (batch.DrawsOutlines)
        {
            batch.Draw(figure, toWorld * ToView, look.FullTint);
            return;
        }
        // Who falls over an edge, lies on a slope or is pressed flat has his feet in the wall.
        var area = figure.Bounds().Transformed(toWorld);
        var room = Enclosure.Around(toWorld.Translation, order) ?? Enclosure.Around(area.Center, order);
        if (room == null || room.Holds(area))
        {
            figures.Draw(canvas, figure, toWorld * ToView, look);
            return;
        }
        BeginIn(room);
        figures.Draw(canvas, figure, toWorld * ToView, look);
        EndIn();
    }

    /// What is drawn now ends at the walls of this room.
    internal void BeginIn(Enclosure room)
    {
        batch.Flush();
        canvas.Save();
        room.Clip(canvas, ToView);
    }

    internal void EndIn()
    {
        batch.Flush();
        canvas.Restore();
    }

    internal void DrawCanvas(BoardCanvas root) => canvases.Paint(root, new(canvas, display.Fit.Visible, ToView));

    /// The darkness draws all lights with it; without one, the first light does.
    internal void DrawLights(Color darkness, bool yieldsToFire = false)
    {
        if (!isNight) darkness = Color.Clear;
        if (lightsAreDrawn || darkness.A <= 0 && isDark) return;
        lightsAreDrawn = true;
        batch.Flush();
        if (yieldsToFire && !isLit) LightSources.Light(fire, liquids.Seen, list.Items, ToView);
        lights.Draw(canvas, list.Items, darkness, ToView, yieldsToFire ? fire : null);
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
        lit.Dispose();
        fire.Dispose();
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
