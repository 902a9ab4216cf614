namespace Lavafall;

/// The stone walls of a board, built when it wakes from the lines along which they run. Where lines meet, the walls
/// grow together. A line that ends where it begins is a room, with a cave inside.
public sealed class Walls : GameComponent, IFieldHooks
{
    [Designer] List<Vector2>[] lines;
    [Designer] float thickness = 0.5f;
    /// The radius of the corners.
    [Designer] float corner = 0.5f;
    /// The look of one wall: its lines get the way of the wall.
    [Designer] SceneObject look;
    [Designer] SceneObject cave;

    /// Dyes the stone, and the cave.
    [Designer] Color color = Color.White;

    /// Stone and cave as in another place.
    internal void Resemble(Walls other) => (look, cave, color) = (other.look, other.cave, other.color);

    void IFieldHooks.AfterFieldsLoaded()
    {
        if (lines != null && Array.Exists(lines, line => line is not { Count: > 1 }))
            throw new ArgumentException("a line needs at least two points");
    }

    protected override void OnCreated()
    {
        for (var rank = 0; rank < lines.Length; rank++)
        {
            var line = lines[rank];
            var way = RoundedLine.Trace(line, corner);
            foreach (var picture in look.Copy(Transform).GetComponentsInChildren<LineRenderer>(includeInactive: true))
            {
                picture.SetPoints(picture.IsSoft && line[0] != line[^1] ? Shorten(way) : way);
                picture.Color *= color;
                picture.SortingOrder -= rank;             // a wall ends under the one that it leads to
            }
            if (line[0] == line[^1]) Fill(way);
            for (var i = 1; i < line.Count; i++) Build(line[i - 1], line[i]);
        }
    }

    /// The shadow of a wall ends before the wall that it leads to, or it would show on the other side.
    static Vector2[] Shorten(Vector2[] way)
    {
        const float most = 0.5f;
        var (first, last) = (Vector2.Distance(way[0], way[1]), Vector2.Distance(way[^1], way[^2]));
        var shorter = (Vector2[])way.Clone();
        shorter[0] = Vector2.Lerp(way[0], way[1], Math.Min(most / first, 0.4f));
        shorter[^1] = Vector2.Lerp(way[^1], way[^2], Math.Min(most / last, 0.4f));
        return shorter;
    }

    void Fill(ReadOnlySpan<Vector2> way)
    {
        var shape = cave.Copy(Transform).GetComponent<ShapeRenderer>()!;
        shape.Color *= Color.Lerp(Color.White, color, 0.5f);
        shape.PointCount = way.Length;
        for (var i = 0; i < way.Length; i++) shape.SetPoint(i, way[i]);
    }

    void Build(Vector2 from, Vector2 to)
    {
        var stone = new SceneObject("stone", Transform) { Layer = SceneObject.Layer, Tag = SceneObject.Tag };
        stone.Transform.LocalPosition = ((from + to) / 2).ToVector3();
        var way = to - from;
        stone.Transform.LocalEulerAngles = new(0, 0, MathF.Atan2(way.Y, way.X) * Angles.ToDegrees);
        var body = stone.AddComponent<CapsuleCollider>();
        body.Direction = CapsuleDirection.Horizontal;
        body.Size = new(way.Length() + thickness, thickness);
    }
}
