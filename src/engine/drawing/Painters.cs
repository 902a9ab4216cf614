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
    readonly PaintBox box;
    readonly InterfacePainter canvases;

    internal Painters(Display display)
    {
        this.display = display;
        batch = new(display);
        figures = new(batch, display);
        box = new(batch, figures, Runtime.Current.Art);
        canvases = new(box);
    }

    /// The effects of the drawing library take long to compile. On any thread.
    internal static void Compile()
    {
        foreach (var effect in (Type[])[typeof(SpriteEffect), typeof(FluidSurface), typeof(LightShape), typeof(LightPrograms)])
            RuntimeHelpers.RunClassConstructor(effect.TypeHandle);
    }

    /// The very first picture shows no board, and doesn't wait for its effects.
    WorldPainter Board => box.Board ??= new(batch, display, figures, canvases);

    internal void Paint()
    {
        var window = display.Fit.Visible;
        var shown = Runtime.Current.Canvases;
        shown.Window = new(window.Left, Screen.Height - window.Bottom, window.Width, window.Height);
        var view = InterfaceView.OfScreen(display.Canvas, window);
        batch.Begin(view.Canvas);
        if (!InterfacePainter.HidesBoard(shown, view))
        {
            var photo = Runtime.Current.Picture.Photo;
            if (photo.Wanted != null && (Darkness.IsAnywhere || photo.Clear.Length > 0)) TakeWithFlash(photo);
            Board.Paint(Runtime.Current.Scenes);
            photo.Take(display);
        }
        canvases.Paint(shown, view);
    }

    /// Nobody is hardly seen on a photo because it has grown dark, or for smoke. The player never sees this picture.
    void TakeWithFlash(Photograph photo)
    {
        Board.Paint(Runtime.Current.Scenes, photo);
        photo.Take(display);
        display.Canvas.Clear(Camera.MainBackground.ToArgb());
    }

    /// Draws everything anew, also what was only copied from frame to frame.
    internal void Refresh()
    {
        box.Board?.Refresh();
        figures.Refresh();
    }

    public void Dispose()
    {
        box.Board?.Dispose();
        figures.Dispose();
        batch.Dispose();
    }
}
