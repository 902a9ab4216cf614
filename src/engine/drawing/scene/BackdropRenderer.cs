using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Engine;

/// The scene behind the board. It fills the whole window, however wide, and stays behind while the camera moves.
public sealed class BackdropRenderer : Renderer
{
    [Designer] Sprite scene;

    public override Rect Bounds => Rect.Around(Transform.Position2D, new(10.8f, 19.2f));

    internal override void Paint(WorldPainter painter) => painter.DrawBackdrop(scene, Look);
}
