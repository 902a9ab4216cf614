using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// The scene behind the board. It fills the whole window, however wide. When the camera moves, its far layers follow
/// less than its near ones. Without a scene it shows nothing.
public sealed class BackdropRenderer : Renderer
{
    [Designer] Sprite? scene;

    /// People stand in it, without a board: all of it keeps its place under their feet.
    [Designer] bool isGround;

    /// It lies far away, and air before it: behind a board all of it, and where people stand in it all but its nearest layer.
    [Designer] bool isFar;

    /// Those who are there have a floor of their own: then its nearest layer lies far away, too.
    [Designer] bool hasFloorBefore;

    public Sprite? Scene { get => scene; set => scene = value; }

    public bool IsGround => isGround;

    public override Rect Bounds => scene?.View.Transformed(Transform.ToWorld) ?? default;

    internal override bool AddLooks(ref HashCode looks)
    {
        looks.Add((scene, isFar));
        return base.AddLooks(ref looks);
    }

    internal override void Paint(WorldPainter painter)
    {
        if (scene == null) return;
        var farLayers = !isFar ? 0 : isGround && !hasFloorBefore && scene.Parts.Count > 0 ? scene.Parts.Count - 1 : int.MaxValue;
        if (farLayers > 0)
        {
            using (painter.Batch.On(painter.Haze.Begin())) PaintLayers(scene, painter, 0, farLayers);
            painter.Haze.End(painter.BeginPlain(), scene.Air);
            painter.EndOwn();
        }
        PaintLayers(scene, painter, farLayers, int.MaxValue);
    }

    void PaintLayers(Sprite scene, WorldPainter painter, int first, int end)
    {
        if (scene.Parts.Count == 0 && first == 0) PaintLayer(scene, painter);
        for (var i = first; i < Math.Min(end, scene.Parts.Count); i++) PaintLayer(scene.Parts[i], painter);
    }

    /// A layer follows the camera's way and its zoom by the share that its depth gives.
    void PaintLayer(Sprite layer, WorldPainter painter)
    {
        var (at, size) = Camera.Main is { } camera
            ? (camera.Transform.Position2D, camera.Size) : (default, Camera.RestingSize);
        var depth = isGround ? 1 : layer.Depth;
        size = Camera.RestingSize * MathF.Pow(size / Camera.RestingSize, depth);
        var toView = Transform.ToWorld * Camera.View(at * depth, 0, size);
        painter.Batch.DrawBackdrop(layer, painter.Visible, toView, Look);
    }
}
