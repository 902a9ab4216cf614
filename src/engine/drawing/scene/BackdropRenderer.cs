using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// The scene behind the board. It fills the whole window, however wide. When the camera moves, its far layers follow
/// less than its near ones.
public sealed class BackdropRenderer : Renderer
{
    [Designer] Sprite scene;

    public Sprite Scene { get => scene; set => scene = value; }

    public override Rect Bounds => scene.View.Transformed(Transform.ToWorld);

    internal override void Paint(WorldPainter painter) => painter.DrawBackdrop(this, Look);
}
