using Lavafall.Engine.Animation;
using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// Draws a whole frame: the board and what lies over it.
sealed class Painters : IDisposable
{
    readonly SpriteBatch batch = new();
    readonly FigurePainter figures;
    readonly WorldPainter world;
    readonly InterfacePainter canvases;

    internal Painters(Display display)
    {
        figures = new(batch, display);
        canvases = new(batch, figures, Runtime.Current.Art);
        world = canvases.Board = new(batch, display, figures, canvases);
    }

    internal void Paint(Display display)
    {
        var canvas = display.Canvas;
        var window = display.Fit.Visible;
        Runtime.Current.Canvases.Window = new(window.Left, Screen.Height - window.Bottom, window.Width, window.Height);
        batch.Begin(canvas);
        if (!canvases.HidesBoard(Runtime.Current.Canvases, window)) world.Paint(Runtime.Current.Scenes);
        canvases.Paint(Runtime.Current.Canvases, canvas, window);
    }

    /// Draws everything anew, also what was only copied from frame to frame.
    internal void Refresh() => world.Refresh();

    public void Dispose()
    {
        world.Dispose();
        figures.Dispose();
        batch.Dispose();
    }
}
