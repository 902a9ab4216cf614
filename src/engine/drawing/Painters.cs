using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// Draws a whole frame: the board and what lies over it.
sealed class Painters : IDisposable
{
    readonly SpriteBatch batch = new();
    readonly WorldPainter world;
    readonly InterfacePainter canvases;

    internal Painters(Display display)
    {
        canvases = new(batch, Runtime.Current.Art);
        world = new(batch, display, canvases);
    }

    internal void Paint(Display display)
    {
        var canvas = display.Canvas;
        batch.Begin(canvas);
        world.Paint(Runtime.Current.Scenes);
        canvases.Paint(Runtime.Current.Canvases, canvas, display.Fit.Visible);
    }

    public void Dispose()
    {
        world.Dispose();
        batch.Dispose();
    }
}
