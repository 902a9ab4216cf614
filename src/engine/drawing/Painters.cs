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
        world.Paint(Runtime.Current.Scenes);
        canvases.Paint(Runtime.Current.Canvases, canvas, window);
    }

    /// Its first use costs the device some time.
    internal void Upload(Display display, Sheet sheet)
    {
        batch.Begin(display.Canvas);
        batch.DrawQuad(sheet, Vector2.Zero, Vector2.UnitX, Vector2.One, Vector2.UnitY, new Color(0, 0, 0, 1 / 255f));
        batch.Flush();
    }

    public void Dispose()
    {
        world.Dispose();
        figures.Dispose();
        batch.Dispose();
    }
}
