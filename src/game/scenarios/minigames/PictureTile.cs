namespace Lavafall;

/// One tile of a torn picture: where it lies, and how far it is turned.
public sealed class PictureTile
{
    const float QuarterTurn = 90, Tilt = 30, Overshoot = 3;
    const int Swings = 3;

    readonly Renderer renderer;
    readonly Collider collider;
    readonly int column, row, size;
    /// A piece of sky is upright however it lies, since nobody can see more.
    readonly bool isPlain;

    /// `index` counts along the rows of a grid with `size` columns, from the left top. Without `turnsToUpright` chance turns it.
    internal PictureTile(SceneObject piece, Sprite picture, int index, int size, int? turnsToUpright)
    {
        (Piece, this.size, column, row) = (piece, size, index % size, index / size);
        piece.Name = $"Piece {index}";
        var (sprite, box) = (piece.Need<SpriteRenderer>(), piece.Need<BoxCollider>());
        sprite.Sprite = picture;
        box.Size = picture.Size;
        (renderer, collider) = (sprite, box);
        isPlain = picture.LooksTheSameTurned();
        Direction = isPlain ? RotateDirection.Up
            : turnsToUpright is { } turns ? (RotateDirection)((4 - turns) % 4)
            : (RotateDirection)Dice.Range((int)RotateDirection.Right, (int)RotateDirection.Left + 1);
    }

    internal SceneObject Piece { get; }
    internal bool IsUpright => isPlain || Direction == RotateDirection.Up;

    RotateDirection Direction { get; set; }
    Transform Transform => Piece.Transform;
    float Angle => -QuarterTurn * (int)Direction;
    internal float Width => renderer.Bounds.Width;

    internal bool Covers(Vector2 point) => collider.Bounds.Contains(point);

    internal void Place(float spacing)
    {
        Transform.Position = At(spacing);
        Transform.LocalScale *= spacing / Width;
        Piece.SetActive(false);
    }

    /// It comes to light, and to lie as it has been turned.
    internal void Tear(float spacing, float seconds)
    {
        Piece.SetActive(true);
        Tween.Position(Transform, At(spacing), seconds);
        var turn = Direction == RotateDirection.Left ? QuarterTurn : Angle;           // the shorter way
        Tween.LocalEulerAngles(Transform, default, new(0, 0, turn), seconds);
    }

    /// A quarter further, with a few swings until it lies still.
    internal Sequence Turn(float seconds)
    {
        var from = new Vector3(0, 0, Angle);
        var end = Angle - QuarterTurn;
        Direction = (RotateDirection)(((int)Direction + 1) % 4);
        var turn = Sequence.Create();
        for (var swing = 0; swing <= Swings; swing++)
        {
            var (tilt, side) = swing % 2 == 0 ? (Tilt, 1) : (0, -1);
            var to = new Vector3(tilt, 0, end + side * Overshoot * (Swings - swing));
            turn.Chain(Tween.LocalEulerAngles(Transform, from, to, seconds / Swings));
            from = to;
        }
        return turn;
    }

    internal Tween Shrink(float share, float spacing, float seconds)
    {
        Transform.LocalEulerAngles = default;
        Tween.Scale(Transform, Transform.LocalScale.X * share, seconds);
        return Tween.Position(Transform, At(spacing), seconds);
    }

    Vector3 At(float spacing)
    {
        var middle = (size - 1) / 2f;
        return new(spacing * (column - middle), spacing * (middle - row), Transform.Position.Z);
    }
}

/// The quarter turns of a tile, clockwise.
public enum RotateDirection { Up, Right, Down, Left }
