using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Engine;

/// The board is first drawn into a picture of its own, as it would look in plain daylight, and comes to the window from there
/// with light and shadow.
sealed class LitBoard(SpriteBatch batch, Display display) : IDisposable
{
    /// It is soft: nobody sees that it is worked out only in each second frame.
    const int Frames = 2;

    /// The game goes on without pictures when only some are wanted: each of them gets shadows of its own moment.
    const float LongAgo = Clock.FixedStep * 4;

    readonly WindowLayer board = new(display), shade = new(display, BoardMap.Density, isEven: true);
    readonly BoardMap map = new(batch, display);
    readonly SeenArea touched = new();
    readonly SKRuntimeEffectUniforms shadeValues = new(LightPrograms.Shade), lightValues = new(LightPrograms.Light);
    readonly SKPaint paint = new() { BlendMode = SKBlendMode.Src };
    readonly Mosaic mosaic = new();
    Matrix3x2 view;
    /// From where light and shade were worked out to where they are seen now.
    Matrix3x2 drift = Matrix3x2.Identity;
    int age;
    float workedOut;

    /// For the board, in view units.
    internal SKCanvas Canvas => board.Get().Canvas;

    /// Works out where there is light and shade, before anything is drawn.
    internal void Prepare(ReadOnlySpan<Renderer> board, ReadOnlySpan<Renderer> all, IReadOnlyList<Liquid> liquids, LightField fire,
        WorldPainter painter)
    {
        if (++age < Frames && Time.Now - workedOut < LongAgo && shade.IsCurrent && Matrix3x2.Invert(view, out var toBoard))
        {
            drift = toBoard * painter.ToView;
            if (view == painter.ToView && IsLavaFalling(liquids)) RenewShade(board, fire, painter);
            return;
        }
        (view, drift, age, workedOut) = (painter.ToView, Matrix3x2.Identity, 0, Time.Now);
        touched.Clear();
        map.Draw(board, painter.ToView, painter, touched);
        LightSources.Light(fire, liquids, all, painter.ToView, touched);
        touched.Join();
        DrawShade(fire);
    }

    /// What falling lava has just left would stay as dark as what shines itself. How far its light gets changes little meanwhile.
    void RenewShade(ReadOnlySpan<Renderer> board, LightField fire, WorldPainter painter)
    {
        map.Draw(board, painter.ToView, painter, touched);
        DrawShade(fire);
    }

    static bool IsLavaFalling(IReadOnlyList<Liquid> liquids)
    {
        for (var i = 0; i < liquids.Count; i++)
            if (liquids[i].Style.Glow.A > 0 && liquids[i].Streaks.Count > 0) return true;
        return false;
    }

    /// On the window's canvas in view units, so far from its place.
    internal void Show(SKCanvas canvas, Vector2 jolt)
    {
        canvas.Save();
        canvas.Translate(jolt.X, jolt.Y);
        using var picture = board.Get().Snapshot();
        using var plain = picture.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, SKSamplingOptions.Default,
            board.ToPixels.Invert());
        var window = display.Fit.Visible;
        window.Offset(-jolt.X, -jolt.Y);
        touched.GoOn(window);
        Fill(canvas, plain, touched.Rest);
        using var soft = shade.Get().Snapshot();
        using var brightness = soft.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp,
            new SKSamplingOptions(SKFilterMode.Linear), drift.ToSkia().PreConcat(shade.ToPixels.Invert()));
        using var children = new SKRuntimeEffectChildren(LightPrograms.Light) { ["board"] = plain, ["shade"] = brightness };
        using var lit = LightPrograms.Light.ToShader(lightValues, children);
        Fill(canvas, lit, touched.Parts);
        canvas.Restore();
    }

    /// Nothing may be on the stage that needs it.
    internal void Refresh()
    {
        board.Release();
        shade.Release();
        map.Refresh();
    }

    public void Dispose()
    {
        Refresh();
        paint.Dispose();
    }

    void DrawShade(LightField fire)
    {
        var shadow = RoomShade.All is [var room, ..] ? room.Color : new Color(0.05f, 0.01f, 0.1f, 0.6f);
        shadeValues["shadow"] = new[] { (1 - shadow.R) * shadow.A, (1 - shadow.G) * shadow.A, (1 - shadow.B) * shadow.A };
        shadeValues["fire"] = RoomShade.All is [var lit, ..] ? lit.Fire : 1;
        using var picture = map.Snapshot();
        using var plan = map.AsPaint(picture);
        using var shine = fire.Shine;
        using var ways = fire.Ways;
        using var children = new SKRuntimeEffectChildren(LightPrograms.Shade) { ["map"] = plan, ["shine"] = shine, ["ways"] = ways };
        using var program = LightPrograms.Shade.ToShader(shadeValues, children);
        shade.Get().Canvas.Clear(LightPrograms.NeutralColor);
        Fill(shade.Get().Canvas, program, touched.Parts);
    }

    void Fill(SKCanvas canvas, SKShader with, List<SKRect> parts)
    {
        paint.Shader = with;
        mosaic.Draw(canvas, parts, paint);
        paint.Shader = null;
    }
}
