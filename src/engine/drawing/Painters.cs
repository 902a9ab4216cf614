using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// Draws a whole frame: the board and what lies over it.
sealed class Painters : IDisposable
{
    readonly SpriteBatch batch = new();
    readonly FluidPainter fluids;
    readonly WorldPainter world;

    internal Painters(ArtLibrary art, Display display)
    {
        fluids = new(display);
        world = new(art, batch, fluids);
    }

    internal void Paint(Display display)
    {
        var canvas = display.Canvas;
        batch.Begin(canvas);
        world.Paint(Runtime.Current.Scenes, canvas, display.Fit.Visible);
    }

    public void Dispose()
    {
        fluids.Dispose();
        batch.Dispose();
    }
}
