using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

public enum SpriteDrawMode
{
    /// In its own size.
    Simple,
    /// Filling `size`; borders and ends keep theirs.
    Sliced,
    /// Filling `size` with copies.
    Tiled,
}

/// A picture of the art library on the board.
public sealed class SpriteRenderer : Renderer
{
    [Designer] Sprite? sprite;
    [Designer] SpriteDrawMode drawMode;
    [Designer] Vector2 size;
    [Designer] bool flipX;
    [Designer] bool flipY;

    /// Throws no shadow: a glow, a mark on a wall.
    [Designer] bool isFlat;

    /// What reaches out of the room that its middle is in isn't seen.
    [Designer] bool staysInRoom;

    /// What it shows; nothing shows nothing.
    public Sprite? Sprite { get => sprite; set => sprite = value; }

    public SpriteDrawMode DrawMode { get => drawMode; set => drawMode = value; }

    /// How large a sliced or tiled picture is drawn, in own units.
    public Vector2 Size { get => size == default ? sprite?.Size ?? default : size; set => size = value; }
    internal bool IsFlat => isFlat;
    public bool FlipX { get => flipX; set => flipX = value; }
    public bool FlipY { get => flipY; set => flipY = value; }

    Rect Area => drawMode == SpriteDrawMode.Simple ? sprite?.View ?? default : Rect.Around(Vector2.Zero, Size);

    public override Rect Bounds => Area.Transformed(ToWorld);

    internal override bool AddLooks(ref HashCode looks)
    {
        looks.Add((sprite, drawMode, size, flipX, flipY));
        return base.AddLooks(ref looks);
    }

    internal override void Paint(WorldPainter painter)
    {
        if (sprite is not { } shown) return;
        var toView = ToWorld * painter.ToView;
        if (flipX || flipY) toView = Matrix3x2.CreateScale(flipX ? -1 : 1, flipY ? -1 : 1) * toView;
        var room = staysInRoom ? Enclosure.Around(Transform.Position2D) : null;
        if (room != null) painter.BeginIn(room);
        if (drawMode == SpriteDrawMode.Simple) painter.Batch.Draw(shown, toView, Look);
        else if (drawMode == SpriteDrawMode.Sliced) painter.Batch.DrawIn(shown, Area, toView, Look);
        else painter.Batch.DrawTiled(shown, Area, toView, Look);
        if (room != null) painter.EndIn();
    }
}
