namespace Lavafall.Engine;

/// Interface objects that belong to something on the board: the hit points over a character, the number on a basket.
/// They are drawn among the renderers and follow the camera; fingers go through them. A scale of 0.01 on its object
/// gives the children the same units as on the screen.
public sealed class BoardCanvas : Renderer
{
    public override Rect Bounds => ((UIRect)Transform).Rect.Transformed(Transform.ToWorld);

    internal override void Paint(WorldPainter painter) => painter.DrawCanvas(this);
}
