using Lavafall.Engine.Animation;
using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Engine;

/// What the whole interface is drawn with. Pictures and texts gather here, each kind for itself, until something comes
/// that must lie over them.
sealed class PaintBox(SpriteBatch batch, FigurePainter figures, ArtLibrary art)
{
    readonly Sheet white = Sheet.White();

    internal SpriteBatch Batch => batch;
    internal FigurePainter Figures => figures;
    internal ArtLibrary Art => art;
    internal WaitingTexts Texts { get; } = new();

    /// Draws what stands before a shade.
    internal WorldPainter? Board { get; set; }

    /// For one colour over a large area.
    internal SKPaint Dimmer { get; } = new() { IsAntialias = true };

    /// Together with its neighbours, once the pictures of the interface are there. The very first picture of the game
    /// doesn't wait for them.
    internal Sheet Plain => art.Known("ui/panel-plum")?.Sheet is { IsOnDevice: true } shared ? shared : white;

    internal void Flush(SKCanvas canvas)
    {
        batch.Flush();
        Texts.Draw(canvas);
    }
}
