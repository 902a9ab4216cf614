using System.Runtime.CompilerServices;
using Lavafall.Engine.Animation;
using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// Draws a whole frame: the board and what lies over it.
sealed class Painters : IDisposable
{
    readonly SpriteBatch batch;
    readonly FigurePainter figures;
    readonly Display display;
    readonly InterfacePainter canvases;

    internal Painters(Display display)
    {
        this.display = display;
        batch = new(display);
        figures = new(batch, display);
        canvases = new(batch, figures, Runtime.Current.Art);
    }

    /// The effects of the drawing library take long to compile. On any thread.
    internal static void Compile()
    {
        foreach (var effect in (Type[])[typeof(SpriteEffect), typeof(FluidSurface), typeof(LightShape)])
            RuntimeHelpers.RunClassConstructor(effect.TypeHandle);
    }

    /// The very first picture shows no board, and doesn't wait for its effects.
    WorldPainter Board => canvases.Board ??= new(batch, display, figures, canvases);

    internal void Paint()
    {
        var canvas = display.Canvas;
        var window = display.Fit.Visible;
        Runtime.Current.Canvases.Window = new(window.Left, Screen.Height - window.Bottom, window.Width, window.Height);
        batch.Begin(canvas);
        if (!canvases.HidesBoard(Runtime.Current.Canvases, window))
        {
            Board.Paint(Runtime.Current.Scenes);
            Runtime.Current.Picture.Photo.Take(display);
        }
        canvases.Paint(Runtime.Current.Canvases, canvas, window);
    }

    /// Draws everything anew, also what was only copied from frame to frame.
    internal void Refresh()
    {
        canvases.Board?.Refresh();
        figures.Refresh();
    }

    public void Dispose()
    {
        canvases.Board?.Dispose();
        figures.Dispose();
        batch.Dispose();
    }
}
