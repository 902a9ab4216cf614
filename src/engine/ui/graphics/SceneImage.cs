using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// A whole scene in the interface, such as a room or a map. It keeps its size around its middle, and goes on to all sides
/// as far as its rectangle or the window does.
public sealed class SceneImage : Graphic
{
    [Designer] Sprite? scene;

    public Sprite? Scene { get => scene; set => scene = value; }

    internal override void Paint(in Brush brush)
    {
        if (scene != null) brush.DrawScene(scene, Color);
    }
}
