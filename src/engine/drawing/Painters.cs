using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// Draws a whole frame: the board and what lies over it.
sealed class Painters : IDisposable
{
    readonly SpriteBatch batch = new();
    readonly FluidPainter fluids;
    readonly StillPicture backdrop;
    readonly WorldPainter world;
    readonly InterfacePainter canvases;

    internal Painters(Display display)
    {
        fluids = new(display);
        backdrop = new(display);
        canvases = new(batch, Runtime.Current.Art);
        world = new(batch, fluids, backdrop, canvases);
    }

    internal void Paint(Display display)
    {
        var canvas = display.Canvas;
        batch.Begin(canvas);
        world.Paint(Runtime.Current.Scenes, canvas, display.Fit.Visible);
        canvases.Paint(Runtime.Current.Canvases, canvas, display.Fit.Visible);
    }

    public void Dispose()
    {
        backdrop.Dispose();
        fluids.Dispose();
        batch.Dispose();
    }
}
