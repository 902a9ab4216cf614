namespace Lavafall.Engine.Drawing;

/// Draws one of everything behind the loading picture. The first use of an effect or a sheet costs the device up to a
/// tenth of a second, which must not fall into the game.
public static class WarmUp
{
    /// Call between `Begin` and `End`, after `ArtLibrary.Prepare` and before the loading picture is drawn.
    public static void Draw(Display display, ArtLibrary art, SpriteBatch batch, FluidPainter fluids)
    {
        var canvas = display.Canvas;
        var effect = new Material { ["_FxBlend"] = 0.5f };
        Vector2 right = new(8, 0), down = new(0, 8);
        using var still = new StillPicture(display);
        foreach (var target in (ReadOnlySpan<SkiaSharp.SKCanvas>)[canvas, still.Redraw()])
        {
            batch.Begin(target);
            foreach (var sheet in art.Sheets)
                foreach (var look in (ReadOnlySpan<Look>)[Look.Plain, new(Color.White, Blend.Additive),
                    new(Color.White, Blend.Multiply), new(Color.White, Blend.Normal, effect)])
                    batch.DrawQuad(sheet, Vector2.Zero, right, right + down, down, look);
            batch.Flush();
        }
        still.Draw();
        var toView = Matrix3x2.CreateScale(ViewFit.UnitsPerWorldUnit);
        ReadOnlySpan<Drop> drops = [new(Vector2.One, 0.12f, default, 0)];
        fluids.Draw(canvas, drops, FluidStyle.Lava, toView, 0);
        fluids.Draw(canvas, drops, FluidStyle.Water, toView, 0);
    }
}
